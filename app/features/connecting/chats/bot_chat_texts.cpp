#include "features/connecting/chats/bot_chat_texts.h"

#include "config/build_settings.h"
#include "core/text/text.h"

namespace palindorvex::connecting {

QString BotChatTexts::of(const Wordings& wordings) const
{
    const auto& own = m_messenger == "bale" ? wordings.bale
        : m_messenger == "rubika"           ? wordings.rubika
        : m_messenger == "soroush"          ? wordings.soroush
                                            : wordings.others;
    return own.isEmpty() ? wordings.others : own;
}

int BotChatTexts::searchStep(const QString& kind) const
{
    if (m_messenger == "bale")
        return 3;
    return m_messenger == "rubika" || kind == "channel" ? 2 : 1;
}

QString BotChatTexts::identifierHint() const
{
    const auto pages = m_messenger == "bale" || m_messenger == "soroush" ? m_messenger : "telegram";
    return "@my_channel / " + BuildSettings::publicPages(pages).toString() + "/my_channel";
}

QString BotChatTexts::lookupScope() const
{
    return text("کانال یا گروه خصوصی (بدون آیدی) یا یک فرد را از بخش %1 اضافه کنید.",
        "Add a private channel or group (no ID) or a person from %1.");
}

QString BotChatTexts::hearingHint() const
{
    return of({
        .bale = text("با فقط منشن ها بازو پیام های چت را نمی بیند؛ پس همه پیام ها را انتخاب کنید.",
            "With Mentions only the bot doesn't see the chat's messages, so choose All messages."),
        .rubika = switchWarning(),
    });
}

QString BotChatTexts::switchReason() const
{
    return of({
        .bale = text(
            "بدون این، بازو به هیچ کانال و گروهی اضافه نمی شود. بله معمولا بعد از ساخت بازو خودش آن را روشن می کند؛ فقط یک بار بررسی کنید.",
            "Without this the bot can't be added to any channel or group. Bale usually turns it on right after making the bot, so check it once."),
        .rubika = text(
            "بدون این، پیام های کانال و گروه به ربات نمی رسد. آن وقت پالیندورکس چت ها را پیدا نمی کند و نمی تواند از آن‌ها ارسال خودکار بگیرد.",
            "Without it, channel and group messages don't reach the bot, so Palindorvex can't find those chats or forward from them."),
    });
}

QString BotChatTexts::switchWarning() const
{
    return of({
        .bale = text(
            "این دکمه هم روشن می کند هم خاموش. اگر پیام گفت فعال نیست، یک بار دیگر دکمه را بزنید.",
            "The button turns it on and off. If the message says it isn't on, tap the button once more."),
        .rubika = text(
            "اگر دکمه «عدم دریافت همه پیام های کانال و گروه» را می بینید، یعنی روشن است. آن را نزنید، وگرنه خاموش می شود.",
            "If you see «عدم دریافت همه پیام های کانال و گروه», it is already on. Don't tap it, or it turns off."),
    });
}

QString BotChatTexts::startNotInBot() const
{
    return of({
        .others = text(
            "دقت کنید: /start را در خود کانال یا گروه بفرستید، نه در گفتگوی خصوصی با ربات. اگر برای ربات بفرستید، فقط حساب خودتان اضافه می‌شود.",
            "Send it in the channel or group itself, not in your private chat with the bot. Sent to the bot, it only adds your own account."),
        .bale = text(
            "دقت کنید: /start را در خود کانال یا گروه بفرستید، نه در گفتگوی خصوصی با بازو. اگر برای بازو بفرستید، فقط حساب خودتان اضافه می‌شود.",
            "Send it in the channel or group itself, not in your private chat with the bot. Sent to the bot, it only adds your own account."),
    });
}

QString BotChatTexts::startTrouble() const
{
    return of({
        .others = text(
            "چت نمایش داده نشد؟ این‌ها را بررسی کنید: ۱) ربات مدیر همان کانال یا گروه باشد. ۲) /start را داخل خود کانال یا گروه فرستاده باشید، نه در گفتگوی ربات. ۳) بعد «بررسی چت‌ها» را زده باشید. گاهی تلگرام دیر می‌رساند؛ یک بار دیگر /start بفرستید و دوباره بررسی کنید.",
            "Chat not showing? Check that: 1) the bot is an admin of that channel or group, 2) you sent /start inside the channel or group itself, not in the bot's chat, 3) you then tapped Check chats. Telegram is sometimes slow: send /start once more and check again."),
        .bale = text(
            "چت نمایش داده نشد؟ این‌ها را بررسی کنید: ۱) «عضویت بازو در گروه» در BotFather روشن باشد. ۲) بازو مدیر همان کانال یا گروه باشد. ۳) /start را داخل خود کانال یا گروه فرستاده باشید، نه در گفتگوی بازو. ۴) بعد «بررسی چت‌ها» را زده باشید. گاهی بله دیر می‌رساند؛ یک بار دیگر /start بفرستید. در چت‌های خیلی بزرگ، چت را با آیدی یا لینک اضافه کنید.",
            "Chat not showing? Check that: 1) “Join groups” is on in BotFather, 2) the bot is an admin of that channel or group, 3) you sent /start inside the channel or group itself, not in the bot's chat, 4) you then tapped Check chats. Bale is sometimes slow: send /start once more. In very large chats, add the chat by ID or link instead."),
        .rubika = text(
            "چت نمایش داده نشد؟ این‌ها را بررسی کنید: ۱) «دریافت همه پیام‌های کانال و گروه» در BotFather روشن باشد. ۲) ربات مدیر همان کانال یا گروه باشد. ۳) /start را داخل خود کانال یا گروه فرستاده باشید، نه در گفتگوی ربات. ۴) بعد «بررسی چت‌ها» را زده باشید. گاهی روبیکا دیر می‌رساند؛ /start را چند بار دیگر بفرستید.", "Chat not showing? Check that: 1) “Receive all channel and group messages” is on in BotFather, 2) the bot is an admin of that channel or group, 3) you sent /start inside the channel or group itself, not in the bot's chat, 4) you then tapped Check chats. Rubika is sometimes slow: send /start a few more times."),
        .soroush = text(
            "چت نمایش داده نشد؟ این‌ها را بررسی کنید: ۱) ربات مدیر همان کانال یا گروه باشد. ۲) /start را داخل خود کانال یا گروه فرستاده باشید، نه در گفتگوی ربات. ۳) بعد «بررسی چت‌ها» را زده باشید. گاهی سروش‌پلاس دیر می‌رساند؛ یک بار دیگر /start بفرستید و دوباره بررسی کنید.",
            "Chat not showing? Check that: 1) the bot is an admin of that channel or group, 2) you sent /start inside the channel or group itself, not in the bot's chat, 3) you then tapped Check chats. Soroush Plus is sometimes slow: send /start once more and check again."),
    });
}

QString BotChatTexts::addChatDescription() const
{
    return of({
        .others = text("اول ربات را به کانال یا گروهتان اضافه کنید، بعد آن را اینجا ثبت کنید.",
            "First add your bot to the channel or group, then register it here."),
        .bale = text("اول بازو را به کانال یا گروهتان اضافه کنید، بعد آن را اینجا ثبت کنید.",
            "First add your bot to the channel or group, then register it here."),
    });
}

QString BotChatTexts::noChannelsYet() const
{
    return of({
        .soroush = text(
            "افزودن کانال به‌زودی فعال می‌شود؛ سروش‌پلاس فعلاً اجازه نمی‌دهد ربات به کانال اضافه شود. فعلاً گروه و فرد اضافه کنید.",
            "Adding channels is coming soon: Soroush Plus doesn't let bots into channels yet. For now, add groups and people."),
    });
}

QString BotChatTexts::adminGroupTitle() const
{
    return of({
        .others = text(
            "ربات را به گروه اضافه و مدیر کنید", "Add the bot to your group and make it an admin"),
        .bale = text("اجازه عضویت بدهید و بازو را مدیر گروه کنید",
            "Let the bot join groups, then make it an admin"),
    });
}

QString BotChatTexts::adminChannelTitle() const
{
    return of({
        .others = text("ربات را مدیر کانال کنید", "Make the bot an admin of your channel"),
        .bale = text("بازو را مدیر کانال کنید", "Make the bot an admin of your channel"),
        .rubika = text("ربات را به کانال اضافه و مدیر کنید",
            "Add the bot to your channel and make it an admin"),
    });
}

QStringList BotChatTexts::adminGroupSteps() const
{
    if (m_messenger == "soroush") {
        return {
            text("گروه را باز کنید، روی نام گروه بزنید و «افزودن عضو» را بزنید.",
                "Open your group, tap its name at the top, then Add members."),
            text("آیدی ربات (پایین) را جستجو کنید و آن را اضافه کنید.",
                "Search for your bot's ID below and add it."),
            text(
                "دوباره در صفحه گروه روی «ویرایش» (آیکن مداد)، بعد «مدیران» › «افزودن مدیر» بزنید و ربات را انتخاب کنید.",
                "Back on the group info, tap Edit (the pencil), then Administrators › Add Admin, and pick the bot."),
            text(
                "دسترسی «حذف پیام‌ها» را روشن کنید و علامت تیک بالای صفحه را بزنید. ارسال و ویرایش پیام در گروه دسترسی جداگانه‌ای لازم ندارد.",
                "Turn on Delete messages, then tap the check mark at the top to save. Sending and editing need no extra right in a group."),
        };
    }
    if (m_messenger == "rubika") {
        return {
            text(
                "اول در BotFather: ربات خود را انتخاب کنید › «تنظیمات بات» › «دریافت همه پیام‌های کانال و گروه» را روشن کنید.",
                "First, in BotFather: pick your bot › “Bot settings” › turn on “Receive all channel and group messages”."),
            text("گروه را باز کنید، روی نام گروه بزنید و «افزودن عضو» را بزنید.",
                "Open your group, tap its name, then Add member."),
            text("آیدی ربات (پایین) را جستجو و اضافه کنید.",
                "Search for your bot's ID below and add it."),
            text("به «مدیران» › «افزودن مدیر» بروید و ربات را انتخاب کنید.",
                "Go to Admins › Add admin and pick the bot."),
            text(
                "دسترسی «حذف پیام‌ها» را روشن کنید و ذخیره کنید. ارسال و ویرایش پیام در گروه دسترسی جداگانه‌ای لازم ندارد.",
                "Turn on Delete messages and save. Sending and editing need no extra right in a group."),
        };
    }
    if (m_messenger == "bale") {
        return {
            text(
                "اول در BotFather: «بازوهای من» را بزنید، بازوی خود را انتخاب کنید و «عضویت بازو در گروه» را روشن کنید. حتی اگر بازو را فقط برای کانال می‌خواهید، این کار لازم است.",
                "First, in BotFather: tap My bots, pick your bot and turn on “Join groups”. You need this even if you only use the bot in a channel."),
            text("بازو را با حساب بله خودتان باز کنید و «شروع» را بزنید.",
                "Open the bot with your own Bale account and tap Start."),
            text(
                "راه اول: در گفتگوی بازو روی نام آن در بالای صفحه بزنید، «افزودن بازو به گروه یا کانال» را بزنید و گروهتان را انتخاب کنید.",
                "Option 1: in the bot's chat, tap its name at the top, tap “Add bot to group or channel” and pick your group."),
            text(
                "راه دوم: یا گروه را باز کنید، روی نام گروه بزنید و «مدیران» › «افزودن مدیر جدید» را بزنید. آیدی بازو را بدون @ جستجو و انتخاب کنید.",
                "Option 2: or open your group, tap its name, then Admins › Add new admin. Search for the bot's ID (without @) and select it."),
            text(
                "این دسترسی‌ها را روشن کنید: «ارسال پیام»، «ارسال رسانه»، «ارسال پیوند»، «ارسال استیکر و گیف» و «حذف پیام». بقیه را خاموش بگذارید و ذخیره کنید.",
                "Turn on: Send messages, Send media, Send links, Send stickers & GIFs and Delete messages. Leave the rest off and save."),
        };
    }
    return {
        text("گروه را باز کنید، روی نام گروه بزنید و «افزودن عضو» (Add Members) را بزنید.",
            "Open your group, tap its name at the top, then Add Members."),
        text("آیدی ربات (پایین) را جستجو کنید و آن را اضافه کنید.",
            "Search for your bot's ID below and add it."),
        text(
            "دوباره در صفحه گروه روی «ویرایش» (آیکن مداد)، بعد «مدیران» › «افزودن مدیر» بزنید و ربات را انتخاب کنید.",
            "Back on the group info, tap Edit (the pencil), then Administrators › Add Admin, and pick the bot."),
        text(
            "دسترسی «حذف پیام‌ها» (Delete Messages) را روشن کنید و علامت تیک بالای صفحه را بزنید. ارسال و ویرایش پیام در گروه دسترسی جداگانه‌ای لازم ندارد.",
            "Turn on Delete Messages, then tap the check mark at the top to save. Sending and editing need no extra right in a group."),
    };
}

QStringList BotChatTexts::adminChannelSteps() const
{
    if (m_messenger == "soroush") {
        return {
            text(
                "کانال را در سروش‌پلاس باز کنید و به تنظیمات کانال بروید.",
                "Open your channel in Soroush Plus and go to the channel's settings."),
            text("«مشترکین» و بعد «افزودن مشترک» را بزنید.",
                "Tap Subscribers, then Add subscriber."),
            text("نام کاربری ربات (پایین) را بدون @ جستجو کنید و ربات را اضافه کنید.",
                "Search for your bot's username below, without @, and add it."),
            text(
                "ربات را مدیر کانال کنید و «مدیریت پیام‌ها» را روشن کنید؛ هر سه گزینه زیر آن را فعال کنید: «ارسال پیام»، «ویرایش پیام‌های مشترکین» و «حذف پیام‌های مشترکین». بعد ذخیره کنید.",
                "Make the bot an admin and turn on Manage messages with all three options under it: Send messages, Edit subscribers' messages and Delete subscribers' messages. Then save."),
        };
    }
    if (m_messenger == "rubika") {
        return {
            text(
                "اول در BotFather: ربات خود را انتخاب کنید › «تنظیمات بات» › «دریافت همه پیام‌های کانال و گروه» را روشن کنید.",
                "First, in BotFather: pick your bot › “Bot settings” › turn on “Receive all channel and group messages”."),
            text(
                "کانال را در روبیکا باز کنید، روی نام کانال بزنید و «مشترکین» › «افزودن مشترک» را بزنید.",
                "Open your channel in Rubika, tap its name, then Subscribers › Add subscriber."),
            text("آیدی ربات (پایین) را جستجو و اضافه کنید.",
                "Search for your bot's ID below and add it."),
            text("به «مدیران» › «افزودن مدیر» بروید و ربات را انتخاب کنید.",
                "Go to Admins › Add admin and pick the bot."),
            text(
                "این دسترسی‌ها را روشن کنید: «ارسال پیام»، «ویرایش پیام‌های دیگران» و «حذف پیام‌های دیگران»، بعد ذخیره کنید.",
                "Turn on Send messages, Edit others' messages and Delete others' messages, then save."),
        };
    }
    if (m_messenger == "bale") {
        return {
            text(
                "اول در BotFather: «بازوهای من» را بزنید، بازوی خود را انتخاب کنید و «عضویت بازو در گروه» را روشن کنید. حتی اگر بازو را فقط برای کانال می‌خواهید، این کار لازم است.",
                "First, in BotFather: tap My bots, pick your bot and turn on “Join groups”. You need this even if you only use the bot in a channel."),
            text("بازو را با حساب بله خودتان باز کنید و «شروع» را بزنید.",
                "Open the bot with your own Bale account and tap Start."),
            text(
                "راه اول: در گفتگوی بازو روی نام آن در بالای صفحه بزنید، «افزودن بازو به گروه یا کانال» را بزنید و کانالتان را انتخاب کنید.",
                "Option 1: in the bot's chat, tap its name at the top, tap “Add bot to group or channel” and pick your channel."),
            text(
                "راه دوم: یا کانال را باز کنید، روی نام کانال بزنید و «مدیران» › «افزودن مدیر جدید» را بزنید. آیدی بازو را بدون @ جستجو و انتخاب کنید.",
                "Option 2: or open your channel, tap its name, then Admins › Add new admin. Search for the bot's ID (without @) and select it."),
            text(
                "این دسترسی‌ها را روشن کنید: «ارسال پیام»، «ارسال رسانه»، «ارسال پیوند»، «ارسال استیکر و گیف»، «ویرایش پیام‌های دیگران» و «حذف پیام‌های دیگران». بقیه را خاموش بگذارید و ذخیره کنید.",
                "Turn on: Send messages, Send media, Send links, Send stickers & GIFs, Edit others' messages and Delete others' messages. Leave the rest off and save."),
        };
    }
    return {
        text("کانال را در تلگرام باز کنید و بالای صفحه روی نام کانال بزنید.",
            "Open your channel in Telegram and tap its name at the top."),
        text("روی «ویرایش» (آیکن مداد) و بعد «مدیران» (Administrators) بزنید.",
            "Tap Edit (the pencil), then Administrators."),
        text("«افزودن مدیر» (Add Admin) را بزنید، آیدی ربات (پایین) را جستجو و انتخاب کنید.",
            "Tap Add Admin, search for your bot's ID below and select it."),
        text(
            "این سه دسترسی را روشن کنید: «ارسال پیام» (Post Messages)، «ویرایش پیام‌های دیگران» (Edit Messages of Others) و «حذف پیام‌های دیگران» (Delete Messages of Others). بعد علامت تیک بالای صفحه را بزنید تا ذخیره شود.",
            "Turn on all three: Post Messages, Edit Messages of Others and Delete Messages of Others. Then tap the check mark at the top to save."),
    };
}

QString BotChatTexts::adminGroupNote() const
{
    return of({
        .others = text(
            "ربات وقتی مدیر باشد، همه پیام‌های گروه را می‌بیند و می‌تواند پیام بفرستد، ویرایش و حذف کند.",
            "As an admin, the bot sees every group message and can send, edit and delete."),
        .bale = text(
            "بازو وقتی مدیر باشد، همه پیام‌های گروه را می‌بیند و می‌تواند پیام بفرستد، ویرایش و حذف کند.",
            "As an admin, the bot sees every group message and can send, edit and delete."),
    });
}

QString BotChatTexts::adminChannelNote() const
{
    return of({
        .others = text(
            "با این دسترسی‌ها پالیندورکس می‌تواند در کانال پیام بفرستد، ویرایش و حذف کند.",
            "With these rights Palindorvex can send, edit and delete messages in the channel."),
        .bale = text(
            "با این دسترسی‌ها پالیندورکس می‌تواند در کانال پیام و فایل بفرستد، ویرایش و حذف کند.",
            "With these rights Palindorvex can send messages and files, edit and delete in the channel."),
    });
}

QString BotChatTexts::adminAppNote() const
{
    return of({
        .bale = text(
            "برای افزودن بازو از نسخه اندروید بله استفاده کنید؛ نسخه وب گاهی بازو را هنگام افزودن نشان نمی‌دهد.",
            "Use the Bale Android app for this. The web version sometimes doesn't show the bot when you try to add it."),
    });
}

QString BotChatTexts::howToAdmin() const
{
    return of({
        .others = text("چطور ربات را مدیر کنم؟", "How do I make the bot an admin?"),
        .bale = text("چطور بازو را مدیر کنم؟", "How do I make the bot an admin?"),
    });
}

QString BotChatTexts::lookupAdminTitle() const
{
    return of({
        .others
        = text("ربات را مدیر کانال یا گروه کنید", "Make the bot an admin of the channel or group"),
        .bale
        = text("بازو را مدیر کانال یا گروه کنید", "Make the bot an admin of the channel or group"),
    });
}

QString BotChatTexts::lookupStepTwo() const
{
    return of({
        .others = text(
            "آیدی یا لینک کانال یا گروه را وارد کنید.", "Enter the channel or group ID or link."),
        .bale
        = text("آیدی، لینک یا شناسه وب چت را وارد کنید.", "Enter the chat's ID, link or web ID."),
    });
}

QString BotChatTexts::chatIdentifier() const
{
    return of({
        .others = text("نام کاربری، لینک چت یا شناسه عددی", "Username, chat link or numeric ID"),
        .bale = text("نام کاربری، لینک یا شناسه چت", "Username, link or chat ID"),
    });
}

QString BotChatTexts::groupRightsHint() const
{
    return of({
        .others = text(
            "در گروه، ربات را مدیر کنید و «حذف پیام‌ها» را روشن کنید تا بتواند پیام‌ها را حذف هم بکند. ارسال و ویرایش پیام دسترسی جداگانه‌ای لازم ندارد.",
            "In a group make the bot an admin and turn on Delete Messages so it can delete too. Sending and editing need no extra right."),
        .bale = text(
            "در گروه، بازو باید مدیر باشد و «ارسال پیام»، «ارسال رسانه»، «ارسال پیوند»، «ارسال استیکر و گیف» و «حذف پیام» را داشته باشد.",
            "In a group the bot must be an admin with Send messages, Send media, Send links, Send stickers & GIFs and Delete messages."),
        .rubika = text(
            "در گروه، ربات را مدیر کنید و «حذف پیام‌ها» را روشن کنید تا بتواند پیام‌ها را حذف هم بکند. ارسال و ویرایش پیام دسترسی جداگانه‌ای لازم ندارد.",
            "In a group make the bot an admin and turn on Delete messages so it can delete too. Sending and editing need no extra right."),
    });
}

QString BotChatTexts::channelReceiveHint() const
{
    return of({
        .others = text(
            "در کانال، ربات باید مدیر باشد و سه دسترسی «ارسال پیام»، «ویرایش پیام‌های دیگران» و «حذف پیام‌های دیگران» را داشته باشد تا پالیندورکس بتواند پیام بفرستد، ویرایش و حذف کند.",
            "In a channel the bot must be an admin with Post Messages, Edit Messages of Others and Delete Messages of Others, so Palindorvex can send, edit and delete."),
        .bale = text(
            "در کانال، بازو باید مدیر باشد و «ارسال پیام»، «ارسال رسانه»، «ارسال پیوند»، «ارسال استیکر و گیف»، «ویرایش پیام‌های دیگران» و «حذف پیام‌های دیگران» را داشته باشد.",
            "In a channel the bot must be an admin with Send messages, Send media, Send links, Send stickers & GIFs, Edit others' messages and Delete others' messages."),
        .rubika = text(
            "برای دریافت پیام‌های کانال و گروه: BotFather › ربات شما › «تنظیمات بات» › «دریافت همه پیام‌های کانال و گروه» را روشن کنید. این گزینه برای منبع ارسال خودکار لازم است.",
            "To receive channel and group messages: BotFather › your bot › Bot settings › turn on “Receive all channel and group messages”. It's needed for AutoSend sources."),
        .soroush = text(
            "در کانال، ربات باید مدیر باشد و «مدیریت پیام‌ها» با هر سه گزینه‌اش روشن باشد: «ارسال پیام»، «ویرایش پیام‌های مشترکین» و «حذف پیام‌های مشترکین».",
            "In a channel, the bot must be an admin with Manage messages on, and all three options under it: Send messages, Edit subscribers' messages and Delete subscribers' messages."),
    });
}

QString BotChatTexts::singleServiceHint() const
{
    return of({
        .others = text(
            "هر ربات پیام‌هایش را فقط به یک سرویس می‌رساند. اگر توکن همین ربات را جای دیگری (مثلاً یک ربات‌ساز دیگر) هم وارد کرده‌اید، پیام‌ها به پالیندورکس نمی‌رسد. برای پالیندورکس یک ربات جدا بسازید.",
            "A bot delivers its messages to one service only. If you also entered this bot's token somewhere else (another bot service), messages won't reach Palindorvex. Create a separate bot for Palindorvex."),
        .bale = text(
            "هر بازو پیام‌هایش را فقط به یک سرویس می‌رساند. اگر توکن همین بازو را جای دیگری هم وارد کرده‌اید، پیام‌ها به پالیندورکس نمی‌رسد. برای پالیندورکس یک بازوی جدا بسازید.",
            "A bot delivers its messages to one service only. If you also entered this bot's token somewhere else, messages won't reach Palindorvex. Create a separate bot for Palindorvex."),
    });
}

QString BotChatTexts::troubleOtherService() const
{
    return of({
        .others = text("از همین ربات جای دیگری هم استفاده می‌کنم",
            "I use this bot somewhere else too"),
        .bale = text("از همین بازو جای دیگری هم استفاده می‌کنم",
            "I use this bot somewhere else too"),
    });
}

QString BotChatTexts::troubleCantAdd() const
{
    return of({
        .others = text("ربات به گروه اضافه نمی‌شود",
            "Telegram won't let me add the bot to the group"),
        .bale = text("بازو به گروه اضافه نمی‌شود",
            "Bale won't let me add the bot to the group"),
    });
}

QString BotChatTexts::troubleRights() const
{
    return of({
        .others = text("ربات نمی‌تواند پیام را ویرایش یا حذف کند",
            "The bot can't edit or delete messages"),
        .bale = text(
            "بازو نمی‌تواند پیام بفرستد، ویرایش یا حذف کند",
            "The bot can't send, edit or delete"),
    });
}

QString BotChatTexts::troubleOwnAccountBody() const
{
    return of({
        .others = text(
            "یعنی /start را در گفتگوی خصوصی با ربات فرستاده‌اید. آن را داخل خود کانال یا گروه بفرستید. اگر حساب خودتان را در فهرست لازم ندارید، آن را از فهرست چت‌ها حذف کنید.",
            "That means /start was sent in your private chat with the bot. Send it inside the channel or group itself. If you don't need your own account in the list, delete it there."),
        .bale = text(
            "یعنی /start را در گفتگوی خصوصی با بازو فرستاده‌اید. آن را داخل خود کانال یا گروه بفرستید. اگر حساب خودتان را در فهرست لازم ندارید، آن را از فهرست چت‌ها حذف کنید.",
            "That means /start was sent in your private chat with the bot. Send it inside the channel or group itself. If you don't need your own account in the list, delete it there."),
    });
}

QString BotChatTexts::troublePrivateBody() const
{
    return of({
        .others = text(
            "مطمئن شوید او لینک همین ربات را باز کرده و «شروع» را زده است. اگر ربات را قبلاً مسدود (Block) کرده، اول باید آن را از مسدودی خارج کند.",
            "Make sure they opened this exact bot's link and tapped Start. If they had blocked the bot, they need to unblock it first."),
        .bale = text("مطمئن شوید او لینک همین بازو را باز کرده و «شروع» را زده است.",
            "Make sure they opened this exact bot's link and tapped Start."),
    });
}

QString BotChatTexts::privateStep1() const
{
    return of({
        .others = text("لینک ربات را برای آن فرد بفرستید", "Send your bot's link to the person"),
        .bale = text("لینک بازو را برای آن فرد بفرستید", "Send your bot's link to the person"),
    });
}

QString BotChatTexts::privateStep2Body() const
{
    return of({
        .others = text(
            "ربات نمی‌تواند اولین پیام را به کسی بدهد؛ وقتی او «شروع» را بزند، به چت‌های شما اضافه می‌شود.",
            "A bot can't message someone first; once they tap Start, they're added to your chats."),
        .bale = text(
            "بازو نمی‌تواند اولین پیام را به کسی بدهد؛ وقتی او «شروع» را بزند، به چت‌های شما اضافه می‌شود.",
            "A bot can't message someone first; once they tap Start, they're added to your chats."),
    });
}

QString BotChatTexts::copyBotLink() const
{
    return of({
        .others = text("کپی لینک ربات", "Copy the bot's link"),
        .bale = text("کپی لینک بازو", "Copy the bot's link"),
    });
}

QString BotChatTexts::copyBotId() const
{
    return of({
        .others = text("کپی نام کاربری ربات", "Copy bot username"),
        .bale = text("کپی آیدی بازو", "Copy the bot's ID"),
        .soroush = text("نام کاربری ربات (بدون @ جستجو کنید)", "Bot username (search without @)"),
    });
}

}
