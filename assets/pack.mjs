// Collects the fonts, icons, images and emoji that the application uses and lists them for the resource
// compiler:
//
//   node pack.mjs OUT_FOLDER
//
// Besides the fonts, these are packed:
//   - every file in icons/, images/ and videos/;
//   - the line icons of the table appIcons: "calendarCheck" becomes icons/ui_calendar_check.svg;
//   - every glyph that a string literal below app/ names: "image_rounded", "edit_outlined", "add_filled".
//     The ending is never left out: it tells a glyph from an ordinary word.
import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { emojiNames, emojiTable } from "./emoji.mjs";

const assets = dirname(fileURLToPath(import.meta.url));
const app = join(assets, "../app");
const out = process.argv[2];
const packages = join(assets, "node_modules");

const fonts = {
    vazirmatn: ["400Regular", "500Medium", "600SemiBold", "700Bold", "800ExtraBold", "900Black"],
    poppins: ["400Regular", "500Medium", "600SemiBold", "700Bold", "800ExtraBold"],
};

// The line icons by the names that the application gives them.
const appIcons = {
    search: "search",
    close: "x",
    paperclip: "paperclip",
    reply: "reply",
    clock: "clock",
    calendarCheck: "calendar-check",
    send: "send",
    chevronDown: "chevron-down",
    chevronUp: "chevron-up",
    lock: "lock",
    bookmark: "bookmark",
    bookmarkPlus: "bookmark-plus",
    bookmarkX: "bookmark-x",
    more: "ellipsis",
    info: "info",
    channel: "megaphone",
    user: "user",
    check: "check",
    sparkles: "sparkles",
    refresh: "refresh-cw",
    plus: "plus",
    cloudOff: "cloud-off",
    listChecks: "list-checks",
    trash: "trash-2",
    file: "file",
    image: "image",
    video: "video",
    music: "music",
    alert: "circle-alert",
    chats: "messages-square",
    checkCircle: "circle-check",
    warning: "triangle-alert",
    help: "circle-question-mark",
    sliders: "sliders-horizontal",
    tag: "tag",
    minusCircle: "circle-minus",
    smile: "smile",
    target: "target",
    bold: "bold",
    mail: "mail",
    history: "history",
    edit: "pencil",
    gift: "gift",
    star: "star",
    bell: "bell",
    rocket: "rocket",
    heart: "heart",
    gauge: "gauge",
    activity: "activity",
    lifeBuoy: "life-buoy",
    plug: "plug",
    autosend: "repeat",
    calendarClock: "calendar-clock",
    newspaper: "newspaper",
    rss: "rss",
    moon: "moon",
    link: "link",
    zap: "zap",
    autoReply: "message-square-reply",
    comment: "message-square-text",
    story: "circle-fading-plus",
    arrowUpRight: "arrow-up-right",
};

// Drawings of the same family that fill their frame, so that the navigation can align them.
const framedIcons = {
    dashboard: ["house", "1.7 0.5 20.6 22"],
    "new-message": ["message-square-plus", "0.1 2 23.8 21"],
    "send-message": ["send", "0 0 24 24"],
    chatroom: ["messages-square", "1 1 22 22"],
    "scheduled-messages": ["calendar-clock", "1.5 1 22 22"],
    history: ["history", "1.5 1.5 21 21"],
    "auto-send": ["repeat", "0 0 24 24"],
    "auto-reply": ["message-square-reply", "-1.9 -1.5 27.8 27.8"],
    notification: ["bell", "0 0 24 24"],
    support: ["headset", "1.7 1 20.6 22"],
};

const logos = {
    telegram: "#2AABEE",
    whatsapp: "#00C455",
    instagram: "#E1306C",
    discord: "#5865F2",
    x: "#6B7280",
    youtube: "#FF3D00",
    aparat: "#E91E63",
};

const glyphFolders = { rounded: "round", outlined: "outlined", filled: "filled" };

const problems = [];
const icons = new Map();

for (const file of readdirSync(join(assets, "icons")))
    icons.set(file, readFileSync(join(assets, "icons", file), "utf8"));

for (const [name, colour] of Object.entries(logos)) {
    const drawing = readFileSync(join(packages, "simple-icons/icons", `${name}.svg`), "utf8");
    icons.set(`${name}.svg`, drawing.replace("<svg ", `<svg fill="${colour}" `));
}

function lineIcon(name, frame) {
    return readFileSync(join(packages, "lucide-static/icons", `${name}.svg`), "utf8")
        .replace("currentColor", "#000")
        .replace(/width="24"\s+height="24"\s+viewBox="0 0 24 24"/, `viewBox="${frame}"`);
}

for (const [name, drawing] of Object.entries(appIcons)) {
    const file = `ui_${name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`)}.svg`;
    icons.set(file, lineIcon(drawing, "0 0 24 24"));
}

for (const [name, [drawing, frame]] of Object.entries(framedIcons))
    icons.set(`${name}.svg`, lineIcon(drawing, frame));

function glyph(name) {
    const [, stem, style] = name.match(/^(.*)_(\w+)$/);
    const candidates = [join(glyphFolders[style], stem)];
    if (stem.endsWith("_outline"))
        candidates.push(join("outlined", stem.slice(0, -"_outline".length)));
    return candidates
        .map((candidate) => join(packages, "@material-design-icons/svg", `${candidate}.svg`))
        .find(existsSync);
}

for (const file of readdirSync(app, { recursive: true })) {
    if (!/\.(qml|cpp|h)$/.test(file))
        continue;
    const source = readFileSync(join(app, file), "utf8");
    for (const [, name] of source.matchAll(/"([a-z0-9_]+_(?:rounded|outlined|filled))"/g)) {
        if (icons.has(`${name}.svg`))
            continue;
        const drawing = glyph(name);
        if (drawing)
            icons.set(`${name}.svg`, readFileSync(drawing, "utf8"));
        else
            problems.push(`app/${file}: no glyph is called "${name}"`);
    }
    for (const [, path] of source.matchAll(/"assets\/((?:icons|images|videos)\/[\w-]+\.(?:svg|png|mp4))"/g)) {
        const [folder, name] = path.split("/");
        if (folder === "icons" ? !icons.has(name) : !existsSync(join(assets, path)))
            problems.push(`app/${file}: there is no file "assets/${path}"`);
    }
}

if (problems.length > 0) {
    console.error(problems.join("\n"));
    process.exit(1);
}

// The digest lets the list change with its files, so that they are compiled again exactly then.
function writeList(name, files) {
    const digest = createHash("sha1");
    let entries = "";
    for (const [alias, path] of files) {
        digest.update(readFileSync(path));
        entries += `<file alias="${alias}">${path}</file>\n`;
    }
    const list = `<RCC><qresource prefix="/assets">\n${entries}</qresource></RCC>\n`
        + `<!-- ${digest.digest("hex")} -->\n`;
    const file = join(out, name);
    if (!existsSync(file) || readFileSync(file, "utf8") !== list)
        writeFileSync(file, list);
}

mkdirSync(join(out, "icons"), { recursive: true });
const drawings = new Map();
for (const [file, drawing] of [...icons].sort()) {
    writeFileSync(join(out, "icons", file), drawing);
    drawings.set(`icons/${file}`, join(out, "icons", file));
}
for (const folder of ["images", "videos"]) {
    for (const file of readdirSync(join(assets, folder)))
        drawings.set(`${folder}/${file}`, join(assets, folder, file));
}
writeList("drawings.qrc", drawings);

const typefaces = new Map();
for (const [family, weights] of Object.entries(fonts)) {
    for (const weight of weights) {
        const file = `${family[0].toUpperCase()}${family.slice(1)}_${weight}.ttf`;
        typefaces.set(`fonts/${file}`, join(packages, "@expo-google-fonts", family, weight, file));
    }
}
writeList("fonts.qrc", typefaces);

const emoji = join(out, "emoji.txt");
writeFileSync(emoji, emojiTable(packages));
const namedEmoji = join(out, "emoji_names.txt");
writeFileSync(namedEmoji, emojiNames(packages));
writeList("emoji.qrc", new Map([["emoji.txt", emoji], ["emoji_names.txt", namedEmoji]]));
