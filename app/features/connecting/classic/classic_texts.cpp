/*
 * Builds the wording for adding chats by written steps, in Persian and English, for Telegram,
 * Bale, Rubika and Soroush Plus. classicTexts() fills in what they share, with the admin steps
 * from channelSteps() and groupSteps(), and then lets addOwnTexts() replace what differs.
 * chatFixes() joins the problems after /start, those of the messenger and one about a second
 * service into a list for the chat type. Nothing is kept between calls. A messenger name that no
 * branch knows gets Telegram's wording.
 */
#include "features/connecting/classic/classic_texts.h"

#include "core/text/text.h"
#include "features/connecting/bots/bot_texts.h"

namespace palindorvex::connecting {

namespace {

/// Bale has its own Persian word for a bot.
QString botText(const QString& messenger, const char* persian, const char* english)
{
    auto words = text(persian, english);
    // The replacement also hits the word inside longer ones, so a Persian sentence passed here
    // must still read well with it swapped: «ربات را مدیر کانال کنید» becomes «بازو را مدیر کانال
    // کنید» on Bale. English has no match and comes out unchanged. Sentences that differ in more
    // than this word are written out per messenger instead.
    return messenger == "bale" ? words.replace("ربات", "بازو") : words;
}

// The first step of both Rubika lists. missingChat() and rightsIn() name the same switch, so a
// renamed menu entry has to be changed there too.
QString receiveAll()
{
    return text(
        "اول در BotFather: ربات خود را انتخاب کنید › «تنظیمات بات» › «دریافت همه پیام‌های کانال و گروه» را "
        "روشن کنید.",
        "First, in BotFather: pick your bot › “Bot settings” › turn on “Receive all channel and group "
        "messages”.");
}

// Opens both Bale lists, which is why the text says that a channel needs it too. It already uses
// Bale's word for a bot and so goes through text(). missingChat() and baleFixes() refer to the
// same switch.
QString letJoinGroups()
{
    return text(
        "اول در BotFather: «بازوهای من» را بزنید، بازوی خود را انتخاب کنید و «عضویت بازو در گروه» را روشن "
        "کنید. حتی اگر بازو را فقط برای کانال می‌خواهید، این کار لازم است.",
        "First, in BotFather: tap My bots, pick your bot and turn on “Join groups”. You need this even if "
        "you only use the bot in a channel.");
}

// Comes before the two options in both Bale lists, because the first option starts from the bot's
// chat, which this step opens.
QString startBaleBot()
{
    return text("بازو را با حساب بله خودتان باز کنید و «شروع» را بزنید.",
        "Open the bot with your own Bale account and tap Start.");
}

// Shared by the group steps of Soroush Plus and Telegram. It stands at index 1 in both, which is
// the searchStep that groupSteps() gives for them.
QString searchBelow()
{
    return text("آیدی ربات (پایین) را جستجو کنید و آن را اضافه کنید.",
        "Search for your bot's ID below and add it.");
}

// Speaks of going back to the group info, so it has to follow the step that adds the bot as a
// member. The right to turn on is left to the step after it, where the wording differs between the
// two messengers.
QString promoteInGroup()
{
    return text(
        "دوباره در صفحه گروه روی «ویرایش» (آیکن مداد)، بعد «مدیران» › «افزودن مدیر» بزنید و ربات را انتخاب "
        "کنید.",
        "Back on the group info, tap Edit (the pencil), then Administrators › Add Admin, and pick the bot.");
}

// The search is at index 2, because receiveAll() takes the first place. Whoever adds or moves a
// step before it has to change searchStep in groupSteps() as well.
QStringList rubikaGroupSteps()
{
    return {
        receiveAll(),
        text("گروه را باز کنید، روی نام گروه بزنید و «افزودن عضو» را بزنید.",
            "Open your group, tap its name, then Add member."),
        text("آیدی ربات (پایین) را جستجو و اضافه کنید.",
            "Search for your bot's ID below and add it."),
        text("به «مدیران» › «افزودن مدیر» بروید و ربات را انتخاب کنید.",
            "Go to Admins › Add admin and pick the bot."),
        text(
            "دسترسی «حذف پیام‌ها» را روشن کنید و ذخیره کنید. ارسال و ویرایش پیام در گروه دسترسی جداگانه‌ای "
            "لازم ندارد.",
            "Turn on Delete messages and save. Sending and editing need no extra right in a group."),
    };
}

// The third and fourth steps are two ways to the same result, and the user needs only one. The
// search is in the second way, at index 3, which groupSteps() gives as searchStep. The five rights
// at the end are the ones that rightsIn() lists for a group on Bale.
QStringList baleGroupSteps()
{
    return {
        letJoinGroups(),
        startBaleBot(),
        text(
            "راه اول: در گفتگوی بازو روی نام آن در بالای صفحه بزنید، «افزودن بازو به گروه یا کانال» را بزنید "
            "و گروهتان را انتخاب کنید.",
            "Option 1: in the bot's chat, tap its name at the top, tap “Add bot to group or channel” and "
            "pick your group."),
        text(
            "راه دوم: یا گروه را باز کنید، روی نام گروه بزنید و «مدیران» › «افزودن مدیر جدید» را بزنید. آیدی "
            "بازو را بدون @ جستجو و انتخاب کنید.",
            "Option 2: or open your group, tap its name, then Admins › Add new admin. Search for the bot's "
            "ID (without @) and select it."),
        text(
            "این دسترسی‌ها را روشن کنید: «ارسال پیام»، «ارسال رسانه»، «ارسال پیوند»، «ارسال استیکر و گیف» و "
            "«حذف پیام». بقیه را خاموش بگذارید و ذخیره کنید.",
            "Turn on: Send messages, Send media, Send links, Send stickers & GIFs and Delete messages. Leave "
            "the rest off and save."),
    };
}

// Takes the same course as telegramGroupSteps() but with other labels. No BotFather step comes
// first, so the search is at index 1.
QStringList soroushGroupSteps()
{
    return {
        text("گروه را باز کنید، روی نام گروه بزنید و «افزودن عضو» را بزنید.",
            "Open your group, tap its name at the top, then Add members."),
        searchBelow(),
        promoteInGroup(),
        text(
            "دسترسی «حذف پیام‌ها» را روشن کنید و علامت تیک بالای صفحه را بزنید. ارسال و ویرایش پیام در گروه "
            "دسترسی جداگانه‌ای لازم ندارد.",
            "Turn on Delete messages, then tap the check mark at the top to save. Sending and editing need "
            "no extra right in a group."),
    };
}

// Also the list for a messenger name that groupSteps() doesn't know. The Persian text gives some
// menu names in English as well, so that it also fits an app set to English.
QStringList telegramGroupSteps()
{
    return {
        text("گروه را باز کنید، روی نام گروه بزنید و «افزودن عضو» (Add Members) را بزنید.",
            "Open your group, tap its name at the top, then Add Members."),
        searchBelow(),
        promoteInGroup(),
        text(
            "دسترسی «حذف پیام‌ها» (Delete Messages) را روشن کنید و علامت تیک بالای صفحه را بزنید. ارسال و "
            "ویرایش پیام در گروه دسترسی جداگانه‌ای لازم ندارد.",
            "Turn on Delete Messages, then tap the check mark at the top to save. Sending and editing need "
            "no extra right in a group."),
    };
}

// Has receiveAll() first and the search at index 2, like the group list, but needs three rights
// where a group needs one: in a channel, sending and editing have to be turned on too.
QStringList rubikaChannelSteps()
{
    return {
        receiveAll(),
        text(
            "کانال را در روبیکا باز کنید، روی نام کانال بزنید و «مشترکین» › «افزودن مشترک» را بزنید.",
            "Open your channel in Rubika, tap its name, then Subscribers › Add subscriber."),
        text("آیدی ربات (پایین) را جستجو و اضافه کنید.",
            "Search for your bot's ID below and add it."),
        text("به «مدیران» › «افزودن مدیر» بروید و ربات را انتخاب کنید.",
            "Go to Admins › Add admin and pick the bot."),
        text(
            "این دسترسی‌ها را روشن کنید: «ارسال پیام»، «ویرایش پیام‌های دیگران» و «حذف پیام‌های دیگران»، بعد "
            "ذخیره کنید.",
            "Turn on Send messages, Edit others' messages and Delete others' messages, then save."),
    };
}

// Differs from baleGroupSteps() mainly in the rights: six instead of five, with editing and
// deleting others' messages in place of the group's delete right. The search stays at index 3, and
// rightsIn() has to name the same six.
QStringList baleChannelSteps()
{
    return {
        letJoinGroups(),
        startBaleBot(),
        text(
            "راه اول: در گفتگوی بازو روی نام آن در بالای صفحه بزنید، «افزودن بازو به گروه یا کانال» را بزنید "
            "و کانالتان را انتخاب کنید.",
            "Option 1: in the bot's chat, tap its name at the top, tap “Add bot to group or channel” and "
            "pick your channel."),
        text(
            "راه دوم: یا کانال را باز کنید، روی نام کانال بزنید و «مدیران» › «افزودن مدیر جدید» را بزنید. "
            "آیدی بازو را بدون @ جستجو و انتخاب کنید.",
            "Option 2: or open your channel, tap its name, then Admins › Add new admin. Search for the bot's "
            "ID (without @) and select it."),
        text(
            "این دسترسی‌ها را روشن کنید: «ارسال پیام»، «ارسال رسانه»، «ارسال پیوند»، «ارسال استیکر و گیف»، "
            "«ویرایش پیام‌های دیگران» و «حذف پیام‌های دیگران». بقیه را خاموش بگذارید و ذخیره کنید.",
            "Turn on: Send messages, Send media, Send links, Send stickers & GIFs, Edit others' messages and "
            "Delete others' messages. Leave the rest off and save."),
    };
}

// The bot goes straight in as an admin here, without joining first, so adding and searching share
// one step at index 2. The three rights are the ones that rightsIn() names for a channel.
QStringList telegramChannelSteps()
{
    return {
        text("کانال را در تلگرام باز کنید و بالای صفحه روی نام کانال بزنید.",
            "Open your channel in Telegram and tap its name at the top."),
        text("روی «ویرایش» (آیکن مداد) و بعد «مدیران» (Administrators) بزنید.",
            "Tap Edit (the pencil), then Administrators."),
        text("«افزودن مدیر» (Add Admin) را بزنید، آیدی ربات (پایین) را جستجو و انتخاب کنید.",
            "Tap Add Admin, search for your bot's ID below and select it."),
        text(
            "این سه دسترسی را روشن کنید: «ارسال پیام» (Post Messages)، «ویرایش پیام‌های دیگران» (Edit "
            "Messages of Others) و «حذف پیام‌های دیگران» (Delete Messages of Others). بعد علامت تیک بالای "
            "صفحه را بزنید تا ذخیره شود.",
            "Turn on all three: Post Messages, Edit Messages of Others and Delete Messages of Others. Then "
            "tap the check mark at the top to save."),
    };
}

/// What a bot of Soroush Plus never gets into needs no steps.
AdminSteps channelSteps(const QString& messenger)
{
    // Belongs together with noChannels in addOwnTexts(), which tells the user why. Without that
    // text, ClassicChatAdding would accept the type "channel" and there would be no steps to show
    // for it.
    if (messenger == "soroush")
        return {};
    const bool isRubika = messenger == "rubika";
    const bool isBale = messenger == "bale";
    // searchStep counts from 0 and points at the step in which the bot's ID is searched for. On
    // Bale the join switch, Start and the first option come before it, which gives 3; on Rubika
    // and Telegram two steps do, which gives 2. It is not worked out from the list, so a step put
    // in before the search calls for a new number here. Rubika has its own title because its steps
    // add the bot as a subscriber before making it an admin.
    return {
        .title = isRubika ? text("ربات را به کانال اضافه و مدیر کنید",
                     "Add the bot to your channel and make it an admin")
                          : botText(messenger, "ربات را مدیر کانال کنید",
                              "Make the bot an admin of your channel"),
        .steps = isRubika ? rubikaChannelSteps()
            : isBale      ? baleChannelSteps()
                          : telegramChannelSteps(),
        .searchStep = isBale ? 3 : 2,
        .note = isBale
            ? text(
                "با این دسترسی‌ها پالیندورکس می‌تواند در کانال پیام و فایل بفرستد، ویرایش و حذف کند.",
                "With these rights Palindorvex can send messages and files, edit and delete in the channel.")
            : text(
                "با این دسترسی‌ها پالیندورکس می‌تواند در کانال پیام بفرستد، ویرایش و حذف کند.",
                "With these rights Palindorvex can send, edit and delete messages in the channel."),
    };
}

AdminSteps groupSteps(const QString& messenger)
{
    const bool isBale = messenger == "bale";
    // searchStep counts from 0 here too. Rubika has receiveAll() and opening the group before the
    // search, which gives 2; Soroush Plus and Telegram only open the group, which gives 1; on Bale
    // the search is in the second option, at 3. The steps and the number are chosen by separate
    // conditions, so a messenger that gets its own list has to be considered in both.
    return {
        .title = isBale ? text("اجازه عضویت بدهید و بازو را مدیر گروه کنید",
                     "Let the bot join groups, then make it an admin")
                        : text("ربات را به گروه اضافه و مدیر کنید",
                            "Add the bot to your group and make it an admin"),
        .steps = messenger == "rubika" ? rubikaGroupSteps()
            : isBale                   ? baleGroupSteps()
            : messenger == "soroush"   ? soroushGroupSteps()
                                       : telegramGroupSteps(),
        .searchStep = isBale        ? 3
            : messenger == "rubika" ? 2
                                    : 1,
        .note = botText(messenger,
            "ربات وقتی مدیر باشد، همه پیام‌های گروه را می‌بیند و می‌تواند پیام بفرستد، ویرایش و حذف کند.",
            "As an admin, the bot sees every group message and can send, edit and delete."),
    };
}

/// What only one or two of the messengers need.
void addOwnTexts(ClassicTexts& texts, const QString& messenger)
{
    // Works on texts that classicTexts() has already filled, so an assignment here either replaces
    // a shared wording or fills a field left out there. Telegram has no branch and keeps the
    // shared texts.
    if (messenger == "soroush") {
        // This text is also a switch. While it isn't empty, ClassicChatAdding turns the type
        // "channel" into "group", refuses a channel found by its address and lists this sentence
        // among the obstacles.
        texts.noChannels = text(
            "افزودن کانال به‌زودی فعال می‌شود؛ سروش‌پلاس فعلاً اجازه نمی‌دهد ربات به کانال اضافه شود. فعلاً "
            "گروه و فرد اضافه کنید.",
            "Adding channels is coming soon: Soroush Plus doesn't let bots into channels yet. For now, add "
            "groups and people.");
        texts.nameLabel
            = text("نام کاربری ربات (بدون @ جستجو کنید)", "Bot username (search without @)");
        // The message stays behind when the bot may not delete; soroushFixes() has an entry for
        // that case.
        texts.lookupNote = text(
            "برای بررسی دسترسی، ربات یک پیام کوتاه در چت می‌فرستد و فوراً پاکش می‌کند.",
            "To check access, the bot posts a short message in the chat and deletes it right away.");
    } else if (messenger == "rubika") {
        // Leaves /start as the only way: ClassicChatAdding::open() begins with ByStart, and
        // setWay() then changes nothing.
        texts.findsChats = false;
        texts.openCreator = text("باز کردن BotFather در روبیکا", "Open BotFather in Rubika");
    } else if (messenger == "bale") {
        texts.nameLabel = text("کپی آیدی بازو", "Copy the bot's ID");
        texts.appNote = text(
            "برای افزودن بازو از نسخه اندروید بله استفاده کنید؛ نسخه وب گاهی بازو را هنگام افزودن نشان "
            "نمی‌دهد.",
            "Use the Bale Android app for this. The web version sometimes doesn't show the bot when you try "
            "to add it.");
        texts.openCreator = text("باز کردن BotFather در بله", "Open BotFather in Bale");
        texts.openBot = text("باز کردن بازو در بله", "Open the bot in Bale");
        texts.video = "assets/videos/bale-add-bot-admin-20261031.mp4";
        // Bale's web ID is accepted too, so both the title and the label name it. baleFixes()
        // sends users with a very large chat here and says what to check when a web ID isn't
        // found.
        texts.addressTitle = text(
            "آیدی، لینک یا شناسه وب چت را وارد کنید.", "Enter the chat's ID, link or web ID.");
        texts.addressLabel = text("نام کاربری، لینک یا شناسه چت", "Username, link or chat ID");
    }
}

// The questions go from narrow to wide: a group on Bale, then a group on the others, then
// channels. With the plain isGroup test on top, a group on Bale would get the text with a single
// right instead of its five.
QString rightsIn(const QString& messenger, bool isGroup)
{
    if (messenger == "bale" && isGroup)
        return text(
            "در گروه، بازو باید مدیر باشد و «ارسال پیام»، «ارسال رسانه»، «ارسال پیوند»، «ارسال استیکر و گیف» "
            "و «حذف پیام» را داشته باشد.",
            "In a group the bot must be an admin with Send messages, Send media, Send links, Send stickers & "
            "GIFs and Delete messages.");
    if (isGroup)
        return text(
            "در گروه، ربات را مدیر کنید و «حذف پیام‌ها» را روشن کنید تا بتواند پیام‌ها را حذف هم بکند. ارسال "
            "و ویرایش پیام دسترسی جداگانه‌ای لازم ندارد.",
            "In a group make the bot an admin and turn on Delete Messages so it can delete too. Sending and "
            "editing need no extra right.");
    if (messenger == "bale")
        return text(
            "در کانال، بازو باید مدیر باشد و «ارسال پیام»، «ارسال رسانه»، «ارسال پیوند»، «ارسال استیکر و "
            "گیف»، «ویرایش پیام‌های دیگران» و «حذف پیام‌های دیگران» را داشته باشد.",
            "In a channel the bot must be an admin with Send messages, Send media, Send links, Send stickers "
            "& GIFs, Edit others' messages and Delete others' messages.");
    // This one is about receiving and covers channels and groups together, which rubikaFixes()
    // relies on.
    if (messenger == "rubika")
        return text(
            "برای دریافت پیام‌های کانال و گروه: BotFather › ربات شما › «تنظیمات بات» › «دریافت همه پیام‌های "
            "کانال و گروه» را روشن کنید. این گزینه برای منبع ارسال خودکار لازم است.",
            "To receive channel and group messages: BotFather › your bot › Bot settings › turn on “Receive "
            "all channel and group messages”. It's needed for AutoSend sources.");
    return text(
        "در کانال، ربات باید مدیر باشد و سه دسترسی «ارسال پیام»، «ویرایش پیام‌های دیگران» و «حذف پیام‌های "
        "دیگران» را داشته باشد تا پالیندورکس بتواند پیام بفرستد، ویرایش و حذف کند.",
        "In a channel the bot must be an admin with Post Messages, Edit Messages of Others and Delete "
        "Messages of Others, so Palindorvex can send, edit and delete.");
}

// A checklist for when /start was sent but the chat isn't in the list. Rubika and Bale get four
// points, because a switch in BotFather comes first; the rest get three. The points follow the
// order of the user's own steps: being an admin, /start inside the chat, then the check.
QString missingChat(const QString& messenger)
{
    if (messenger == "rubika")
        return text(
            "چت نمایش داده نشد؟ این‌ها را بررسی کنید: ۱) «دریافت همه پیام‌های کانال و گروه» در BotFather "
            "روشن باشد. ۲) ربات مدیر همان کانال یا گروه باشد. ۳) /start را داخل خود کانال یا گروه فرستاده "
            "باشید، نه در گفتگوی ربات. ۴) بعد «بررسی چت‌ها» را زده باشید. گاهی روبیکا دیر می‌رساند؛ /start "
            "را چند بار دیگر بفرستید.",
            "Chat not showing? Check that: 1) “Receive all channel and group messages” is on in BotFather, "
            "2) the bot is an admin of that channel or group, 3) you sent /start inside the channel or group "
            "itself, not in the bot's chat, 4) you then tapped Check chats. Rubika is sometimes slow: send "
            "/start a few more times.");
    // Only this text offers the address as a way out. Rubika's can't, because findsChats is off
    // there.
    if (messenger == "bale")
        return text(
            "چت نمایش داده نشد؟ این‌ها را بررسی کنید: ۱) «عضویت بازو در گروه» در BotFather روشن باشد. ۲) "
            "بازو مدیر همان کانال یا گروه باشد. ۳) /start را داخل خود کانال یا گروه فرستاده باشید، نه در "
            "گفتگوی بازو. ۴) بعد «بررسی چت‌ها» را زده باشید. گاهی بله دیر می‌رساند؛ یک بار دیگر /start "
            "بفرستید. در چت‌های خیلی بزرگ، چت را با آیدی یا لینک اضافه کنید.",
            "Chat not showing? Check that: 1) “Join groups” is on in BotFather, 2) the bot is an admin of "
            "that channel or group, 3) you sent /start inside the channel or group itself, not in the bot's "
            "chat, 4) you then tapped Check chats. Bale is sometimes slow: send /start once more. In very "
            "large chats, add the chat by ID or link instead.");
    // The name for %1 goes through text() too, so it comes in the same language as the sentence
    // around it. Whatever gets this far and isn't "soroush" is called Telegram, so a new messenger
    // needs its own name here.
    return text(
        "چت نمایش داده نشد؟ این‌ها را بررسی کنید: ۱) ربات مدیر همان کانال یا گروه باشد. ۲) /start را داخل "
        "خود کانال یا گروه فرستاده باشید، نه در گفتگوی ربات. ۳) بعد «بررسی چت‌ها» را زده باشید. گاهی %1 دیر "
        "می‌رساند؛ یک بار دیگر /start بفرستید و دوباره بررسی کنید.",
        "Chat not showing? Check that: 1) the bot is an admin of that channel or group, 2) you sent /start "
        "inside the channel or group itself, not in the bot's chat, 3) you then tapped Check chats. %1 is "
        "sometimes slow: send /start once more and check again.")
        .arg(messenger == "soroush" ? text("سروش‌پلاس", "Soroush Plus")
                                    : text("تلگرام", "Telegram"));
}

// Meant for Bale and Rubika. The Persian sentence names no messenger and only has the word for a
// bot swapped; the English one names it and so comes in two versions. Anything but "bale" gets
// Rubika's name, so a further caller needs a further case.
ChatFix memberLimit(const QString& messenger)
{
    return {
        .title = text("خطای «محدودیت افزودن عضو»", "“Member add limit” error"),
        .text = botText(messenger,
            "حساب شما در این چت به سقف افزودن عضو رسیده است. از یک مدیر دیگر بخواهید ربات را اضافه کند.",
            messenger == "bale"
                ? "Your account reached Bale's limit for adding members to this chat. Ask another admin to "
                  "add the bot."
                : "Your account reached Rubika's limit for adding members to this chat. Ask another admin to "
                  "add the bot."),
    };
}

// Its one entry is about the message that lookupNote announces. It takes no isGroup, because
// channels can't be added on Soroush Plus.
QList<ChatFix> soroushFixes()
{
    return { {
        .title
        = text("پیام «بررسی دسترسی» در چت باقی ماند", "An access-check message stayed in the chat"),
        .text = text(
            "ربات نتوانست آن را پاک کند؛ یعنی دسترسی حذف پیام ندارد. پیام را خودتان پاک کنید و ربات را با "
            "دسترسی «حذف پیام‌ها» مدیر کنید.",
            "The bot couldn't delete it, so it lacks the delete permission. Delete the message yourself and "
            "make the bot an admin with Delete messages on."),
    } };
}

// Gives three entries for a channel and four for a group. The group's own entry comes second, next
// to the member limit, which is also about a bot that can't be added.
QList<ChatFix> baleFixes(bool isGroup)
{
    QList<ChatFix> fixes { {
        .title = text("/start در کانال یا گروه پرمخاطب کار نمی‌کند",
            "/start doesn't work in a large channel or group"),
        .text = text(
            "بله ممکن است در چت‌های خیلی بزرگ /start را نرساند. چت را از بخش «با آیدی یا لینک» با آیدی، لینک "
            "یا شناسه وب اضافه کنید.",
            "Bale may not deliver /start in very large chats. Add the chat by its ID, link or web ID from "
            "“By ID or link” instead."),
    } };
    if (isGroup)
        fixes.append({
            .title = text("بازو به گروه اضافه نمی‌شود",
                "Bale won't let me add the bot to the group"),
            .text = text(
                "در BotFather «بازوهای من» را بزنید، بازو را انتخاب کنید و «عضویت بازو در گروه» را روشن "
                "کنید؛ بعد دوباره امتحان کنید.",
                "In BotFather tap My bots, pick your bot and turn on “Join groups”, then try again."),
        });
    fixes.append(memberLimit("bale"));
    fixes.append({
        .title = text("شناسه وب پیدا نمی‌شود", "The web ID isn't found"),
        .text = text(
            "مطمئن شوید بازو مدیر همان کانال یا گروه است؛ بدون آن، پالیندورکس نمی‌تواند اطلاعات چت را از بله "
            "بگیرد.",
            "Make sure the bot is an admin of that channel or group; without it Palindorvex can't read the "
            "chat from Bale."),
    });
    return fixes;
}

// Takes no isGroup, as the three entries hold for channels and groups alike. The first borrows its
// text from rightsIn() and has to pass false: with true it would get the sentence on admin rights
// in a group, which doesn't explain missing messages.
QList<ChatFix> rubikaFixes()
{
    return {
        {
            .title = text("پیام‌های کانال یا گروه دریافت نمی‌شود",
                "Channel or group messages don't arrive"),
            .text = rightsIn("rubika", false),
        },
        memberLimit("rubika"),
        {
            .title = text("خطای «استفاده بیش از حد» هنگام افزودن ربات",
                "“Too many requests” error while adding the bot"),
            .text = text(
                "این یک محدودیت موقت از سمت روبیکاست. مدتی صبر کنید و پشت‌سرهم تلاش نکنید؛ بعد دوباره ربات "
                "را اضافه کنید و «بررسی چت‌ها» را بزنید.",
                "It's a temporary Rubika limit. Wait a while without retrying, then add the bot again and "
                "tap Check chats."),
        },
    };
}

// A group gets three entries and a channel only the last, since both BotFather settings concern
// groups. Those two are also the only fixes here that set .command, as they are solved by sending
// one to BotFather.
QList<ChatFix> telegramFixes(bool isGroup)
{
    QList<ChatFix> fixes;
    if (isGroup) {
        fixes.append({
            .title = text("ربات به گروه اضافه نمی‌شود",
                "Telegram won't let me add the bot to the group"),
            .text = text(
                "تلگرام اجازه نمی‌دهد ربات را به گروه اضافه کنید؟ برای BotFather دستور /setjoingroups را "
                "بفرستید، رباتتان را انتخاب کنید و Enable را بزنید.",
                "Telegram won't let you add the bot to a group? Send /setjoingroups to BotFather, pick your "
                "bot and choose Enable."),
            .command = "/setjoingroups",
        });
        // In privacy mode, a bot that is no admin sees only some of the group's messages. Removing
        // and adding it again is part of the advice because Telegram applies the changed setting
        // to a group only when the bot joins anew.
        fixes.append({
            .title = text("نمی‌خواهم ربات مدیر گروه باشد",
                "I don't want the bot to be a group admin"),
            .text = text(
                "نمی‌خواهید ربات مدیر باشد؟ برای اینکه همه پیام‌های گروه را ببیند، برای BotFather دستور "
                "/setprivacy را بفرستید، ربات را انتخاب کنید و Disable را بزنید؛ بعد ربات را از گروه حذف و "
                "دوباره اضافه کنید.",
                "Don't want the bot as an admin? It can still see every group message if you send "
                "/setprivacy to BotFather, pick your bot, choose Disable, then remove the bot from the group "
                "and add it again."),
            .command = "/setprivacy",
        });
    }
    fixes.append({
        .title = text("پیام ربات‌های دیگر دریافت نمی‌شود",
            "Messages from other bots don't arrive"),
        .text = text(
            "تلگرام پیام‌های ربات‌های دیگر را به این ربات نمی‌رساند. برای آزمایش دریافت، یک شخص پیام معمولی "
            "بفرستد.",
            "Telegram does not deliver other bots' messages to this bot. To test receiving, have a person "
            "send a normal message."),
    });
    return fixes;
}

// These three entries begin the list for a channel or group on each messenger. missingChat() goes
// by the messenger alone, rightsIn() by the type as well. Bale's last title also speaks of
// sending, because there sending is a right to turn on even in a group.
QList<ChatFix> fixesAfterStart(const QString& messenger, bool isGroup)
{
    return {
        {
            .title
            = text("چت بعد از /start نمایش داده نشد", "The chat didn't show up after /start"),
            .text = missingChat(messenger),
        },
        {
            .title
            = text("به‌جای کانال یا گروه، حساب خودم اضافه شد",
                "My own account was added instead of the channel"),
            .text = botText(messenger,
                "یعنی /start را در گفتگوی خصوصی با ربات فرستاده‌اید. آن را داخل خود کانال یا گروه بفرستید. "
                "اگر حساب خودتان را در فهرست لازم ندارید، آن را از فهرست چت‌ها حذف کنید.",
                "That means /start was sent in your private chat with the bot. Send it inside the channel or "
                "group itself. If you don't need your own account in the list, delete it there."),
        },
        {
            .title = messenger == "bale"
                ? text(
                    "بازو نمی‌تواند پیام بفرستد، ویرایش یا حذف کند",
                    "The bot can't send, edit or delete")
                : text("ربات نمی‌تواند پیام را ویرایش یا حذف کند",
                    "The bot can't edit or delete messages"),
            .text = rightsIn(messenger, isGroup),
        },
    };
}

// Used for the type "private" only. People are added by tapping Start themselves, so the advice is
// about the link and Start. The texts are separate because Bale's leaves out the part about a
// blocked bot, which swapping a word can't do.
ChatFix missingPerson(const QString& messenger)
{
    return {
        .title = text("فرد موردنظر اضافه نشد", "The person wasn't added"),
        .text = messenger == "bale"
            ? text("مطمئن شوید او لینک همین بازو را باز کرده و «شروع» را زده است.",
                "Make sure they opened this exact bot's link and tapped Start.")
            : text(
                "مطمئن شوید او لینک همین ربات را باز کرده و «شروع» را زده است. اگر ربات را قبلاً مسدود "
                "(Block) کرده، اول باید آن را از مسدودی خارج کند.",
                "Make sure they opened this exact bot's link and tapped Start. If they had blocked the bot, "
                "they need to unblock it first."),
    };
}

// Closes the list for each type, "private" included. Checking rights or sending /start again
// doesn't help when another service takes the bot's messages. The title only needs the word
// swapped, but Bale's text also drops the example of another bot service and is written out.
ChatFix otherService(const QString& messenger)
{
    return {
        .title = botText(messenger,
            "از همین ربات جای دیگری هم استفاده می‌کنم",
            "I use this bot somewhere else too"),
        .text = messenger == "bale"
            ? text(
                "هر بازو پیام‌هایش را فقط به یک سرویس می‌رساند. اگر توکن همین بازو را جای دیگری هم وارد "
                "کرده‌اید، پیام‌ها به پالیندورکس نمی‌رسد. برای پالیندورکس یک بازوی جدا بسازید.",
                "A bot delivers its messages to one service only. If you also entered this bot's token "
                "somewhere else, messages won't reach Palindorvex. Create a separate bot for Palindorvex.")
            : text(
                "هر ربات پیام‌هایش را فقط به یک سرویس می‌رساند. اگر توکن همین ربات را جای دیگری (مثلاً یک "
                "ربات‌ساز دیگر) هم وارد کرده‌اید، پیام‌ها به پالیندورکس نمی‌رسد. برای پالیندورکس یک ربات جدا "
                "بسازید.",
                "A bot delivers its messages to one service only. If you also entered this bot's token "
                "somewhere else (another bot service), messages won't reach Palindorvex. Create a separate "
                "bot for Palindorvex."),
    };
}

}

ClassicTexts classicTexts(const QString& messenger)
{
    // Fields have to be named in the order in which ClassicTexts declares them. Those left out,
    // such as noChannels, lookupNote and video, keep their defaults unless addOwnTexts() sets
    // them. nameLabel goes without the swap of words, because Bale gets a label of its own there.
    ClassicTexts texts {
        .subtitle = botText(messenger,
            "اول ربات را به کانال یا گروهتان اضافه کنید، بعد آن را اینجا ثبت کنید.",
            "First add your bot to the channel or group, then register it here."),
        .nameLabel = text("کپی نام کاربری ربات", "Copy bot username"),
        .linkLabel = botText(messenger, "کپی لینک ربات", "Copy the bot's link"),
        .channel = channelSteps(messenger),
        .group = groupSteps(messenger),
        .adminTitle = botText(messenger, "ربات را مدیر کانال یا گروه کنید",
            "Make the bot an admin of the channel or group"),
        .adminQuestion
        = botText(messenger, "چطور ربات را مدیر کنم؟", "How do I make the bot an admin?"),
        .addressTitle = text(
            "آیدی یا لینک کانال یا گروه را وارد کنید.", "Enter the channel or group ID or link."),
        .addressLabel
        = text("نام کاربری، لینک چت یا شناسه عددی", "Username, chat link or numeric ID"),
        .addressExample = "@my_channel / " + botLink(messenger, "my_channel"),
        .linkTitle = botText(
            messenger, "لینک ربات را برای آن فرد بفرستید", "Send your bot's link to the person"),
        .personNote = botText(messenger,
            "ربات نمی‌تواند اولین پیام را به کسی بدهد؛ وقتی او «شروع» را بزند، به چت‌های شما اضافه می‌شود.",
            "A bot can't message someone first; once they tap Start, they're added to your chats."),
        .startWarning = botText(messenger,
            "دقت کنید: /start را در خود کانال یا گروه بفرستید، نه در گفتگوی خصوصی با ربات. اگر برای ربات "
            "بفرستید، فقط حساب خودتان اضافه می‌شود.",
            "Send it in the channel or group itself, not in your private chat with the bot. Sent to the bot, "
            "it only adds your own account."),
    };
    addOwnTexts(texts, messenger);
    return texts;
}

QList<ChatFix> chatFixes(const QString& messenger, const QString& type)
{
    // The messenger's own fixes are left out for a person. Below this, a type other than "group"
    // is treated as a channel.
    if (type == "private")
        return { missingPerson(messenger), otherService(messenger) };
    const bool isGroup = type == "group";
    const auto own = messenger == "soroush" ? soroushFixes()
        : messenger == "bale"               ? baleFixes(isGroup)
        : messenger == "rubika"             ? rubikaFixes()
                                            : telegramFixes(isGroup);
    // The last entry is wrapped in a QList because + joins lists. A group on Bale gets 3 + 4 + 1 =
    // 8 entries, a channel on Telegram 3 + 1 + 1 = 5.
    return fixesAfterStart(messenger, isGroup) + own + QList { otherService(messenger) };
}

}
