// The emoji of the picker with their names and search words, English and Persian. One line each:
//
//   emoji ⇥ version ⇥ the five skin tones, if it has them ⇥ English name|word|… ⇥ Persian name|word|…
//
// A line with "=" and the name of a category stands before its emoji.
import { readFileSync } from "node:fs";
import { join } from "node:path";

const categories = {
    smileys: [0, 1],
    animals: [3],
    food: [4],
    activities: [6],
    travel: [5],
    objects: [7],
    symbols: [8],
    flags: [9],
};
const countryFlag = /^[\u{1F1E6}-\u{1F1FF}]{2}$/u;
const regions = new Intl.DisplayNames("fa", { type: "region" });
const textStyle = /\u{FE0F}/gu;

function regionOf(flag) {
    const letters = [...flag].map((letter) => String.fromCharCode(letter.codePointAt(0) - 0x1f1e6 + 65));
    return regions.of(letters.join(""));
}

// One that is drawn in colour anyway needs no request for it.
function textOf(emoji) {
    const isPlain = emoji.type === 1 && [...emoji.emoji].length === 2;
    return isPlain ? emoji.emoji.replace(textStyle, "") : emoji.emoji;
}

// The names that stand for emoji in texts, ":tada:", one line each: name ⇥ emoji.
export function emojiNames(packages) {
    const read = (file) => JSON.parse(readFileSync(join(packages, "emojibase-data/en", file), "utf8"));
    const names = read("shortcodes/github.json");
    return read("data.json")
        .flatMap((emoji) => [names[emoji.hexcode] ?? []].flat().map((name) => `${name}\t${textOf(emoji)}`))
        .join("\n");
}

export function emojiTable(packages) {
    const read = (file) => JSON.parse(readFileSync(join(packages, file), "utf8"));
    const all = read("emojibase-data/en/data.json");
    const persian = read("cldr-annotations-full/annotations/fa/annotations.json").annotations.annotations;

    // Composed emoji that have no words of their own get those of their parts.
    function persianWords(emoji) {
        if (countryFlag.test(emoji.emoji))
            return [regionOf(emoji.emoji), "پرچم"];
        const plain = emoji.emoji.replace(textStyle, "");
        return (persian[plain] ? [plain] : plain.split("\u200D")).flatMap((part) => [
            ...(persian[part]?.tts ?? []),
            ...(persian[part]?.default ?? []),
        ]);
    }

    function line(emoji) {
        const tones = (emoji.skins ?? []).filter((skin) => typeof skin.tone === "number");
        return [
            textOf(emoji),
            emoji.version,
            tones.map((tone) => tone.emoji).join(" "),
            [...new Set([emoji.label, ...(emoji.tags ?? [])])].join("|"),
            [...new Set(persianWords(emoji))].join("|"),
        ].join("\t");
    }

    return Object.entries(categories)
        .map(([name, groups]) => [
            `=${name}`,
            ...all
                .filter((emoji) => groups.includes(emoji.group))
                .sort((a, b) => a.order - b.order)
                .map(line),
        ])
        .flat()
        .join("\n");
}
