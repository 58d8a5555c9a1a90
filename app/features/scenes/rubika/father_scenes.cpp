#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/scenes/drawing/examples.h"
#include "features/scenes/rubika/rubika.h"
#include "features/scenes/rubika/rubika_kit.h"

namespace palindorvex::scenes {

using namespace rubika;

namespace {

constexpr auto token = "QMTWZNRPEKUYFLAOSBGJVCXHDIQTNWMRZPEYKFULBSAOGHJVXCDMTQNWZRPKEYFX";

Look fatherLook(bool dark)
{
    auto look = chats(dark);
    look.page = shade(dark, 0xFFF2F3F5, 0xFF1A1E21);
    return look;
}

/// The buttons below the chat; `pressed` is the number of the one that is pressed.
Piece keyboard(const Look& look, int pressed, qreal tap)
{
    const QColor fill = shade(look.dark, 0xFFE3E6EA, 0xFF2A3135);
    Pieces keys;
    for (const auto* label : { "بات جدید", "لیست بات ها", "دریافت مالکیت بات", "راهنمای ساخت بات" })
        keys.append(wide(button(look,
            { .label = label,
                .color = look.text,
                .fill = fill,
                .pressed = mixed(fill, look.accent, 0.43),
                .height = 20,
                .radius = 9,
                .size = 9,
                .weight = 500,
                .tap = keys.size() == pressed ? tap : 0,
                .finger = { .left = 40, .top = -12 } })));
    return padded({ 8, 6, 8, 6 }, column(keys, 3));
}

/// A button below a message. `done` runs from 0 to 1 while the button gets a frame and a tick.
Piece inlineKey(const Look& look, const QString& label, qreal tap = 0, qreal done = 0)
{
    const QColor mark(255, 255, 255, qRound(255 * done));
    const Piece key = button(look,
        { .label = label,
            .fill = shade(look.dark, 0xFF6F9B76, 0xFF34503D),
            .pressed = look.accent,
            .border = mark,
            .width = 200,
            .height = 21,
            .radius = 8,
            .size = 8.5,
            .weight = 700,
            .tap = tap,
            .finger = { .left = 12, .top = -12 } });
    return layers({ key, at({ .right = 7 }, icon("check_circle_rounded", 10, mark)) });
}

Piece tokenMessage(const Look& look, qreal tap)
{
    const TextStyle style { .font = "Poppins", .size = 8, .color = look.text, .lineHeight = 1.35 };
    return bubble(
        look, { .extra = words(token, style, Lines::Wrapped), .lit = lit(tap), .tap = tap });
}

Pieces made(const Look& look, qreal tap)
{
    return { received(look, "بات شما ساخته شد.\nتوکن:"), tokenMessage(look, tap) };
}

Piece botCard(const Look& look, const QString& bot, const QString& username)
{
    const QStringList lines { "با بات خود چکار می‌خواهید بکنید؟", {},
        "- نام: " + bot, "- نام کاربری: " + isolateLtr("@" + username), "- بیو:", "- دستورات:" };
    return received(look, lines.join('\n'));
}

/// The buttons with which the account that makes bots leads through its steps, once the list of
/// bots is open.
Pieces inlineKeys(const Look& look, const QString& username, int step, qreal tap)
{
    if (step == 1)
        return { inlineKey(look, "@" + username, tap) };
    if (step == 2) {
        return { inlineKey(look, "گرفتن توکن بات"), inlineKey(look, "تنظیمات بات", tap),
            inlineKey(look, "ویرایش بات"), inlineKey(look, "حذف بات"),
            inlineKey(look, "انتقال مالکیت بات"), inlineKey(look, "بازگشت") };
    }
    const Piece setting = step == 3
        ? inlineKey(look, "دریافت همه پیام های کانال و گروه", tap)
        : inlineKey(look, "عدم دریافت همه پیام های کانال و گروه", 0, lit(tap));
    return { inlineKey(look, "تغییر توکن"), setting, inlineKey(look, "بازگشت") };
}

}

SceneMoves rubikaFatherOpenMoves()
{
    const RubikaSearch search { .query = "BotFather",
        .name = fatherName,
        .avatar = fatherPicture(32),
        .decoy = "BotFather_bot",
        .isVerified = true };
    return {
        { text(
              "در روبیکا BotFather را جستجو کنید و همانی را بزنید که تیک آبی دارد: «مدیریت بات های روبیکا».",
              "Search for BotFather in Rubika and tap the one with the blue tick, «مدیریت بات های روبیکا»."),
            rubikaSearchScreen, search },
        { text("پایین صفحه روی شروع بزنید.", "Tap Start (شروع) at the bottom."),
            rubikaBotChatScreen, RubikaBotChat { .isFather = true } },
    };
}

SceneMoves rubikaFatherCreateMoves()
{
    const auto bot = exampleBot();
    return {
        { text("از دکمه های پایین، بات جدید را بزنید.",
              "Tap «بات جدید» (new bot) in the buttons at the bottom."),
            rubikaFatherCreateScreen, bot, 0 },
        { text("یک اسم برای ربات بفرستید؛ هر اسمی که دوست دارید. اعضا این اسم را می بینند.",
              "Send a name for the bot, any name you like. Members see this name."),
            rubikaFatherCreateScreen, bot, 1 },
        { text("یک نام کاربری انگلیسی بفرستید که آخرش bot باشد.",
              "Send an English username that ends in bot."),
            rubikaFatherCreateScreen, bot, 2 },
        { text("ربات ساخته شد. توکن همان کد طولانی پیام بعدی است. آن را کپی کنید.",
              "The bot is made. The token is the long code in the next message; copy it."),
            rubikaFatherCreateScreen, bot, 3 },
    };
}

SceneMoves rubikaReceiveMoves(const QString& given, const QString& username)
{
    const auto bot = given.isEmpty() ? exampleBot() : given;
    return {
        { text("از دکمه های پایین، لیست بات ها را بزنید.",
              "Tap «لیست بات ها» (bot list) in the buttons at the bottom."),
            rubikaFatherReceiveScreen, bot, username, 0 },
        { text("ربات خودتان را انتخاب کنید.", "Pick your bot."), rubikaFatherReceiveScreen, bot,
            username, 1 },
        { text("تنظیمات بات را بزنید.", "Tap «تنظیمات بات» (bot settings)."),
            rubikaFatherReceiveScreen, bot, username, 2 },
        { text("دریافت همه پیام های کانال و گروه را بزنید.",
              "Tap «دریافت همه پیام های کانال و گروه» (receive all channel and group messages)."),
            rubikaFatherReceiveScreen, bot, username, 3 },
        { text("حالا روی همان دکمه نوشته عدم دریافت همه پیام ها. یعنی روشن شد؛ دیگر آن را نزنید.",
              "The same button now says «عدم دریافت...». That means it is on; don't tap it again."),
            rubikaFatherReceiveScreen, bot, username, 4 },
    };
}

Piece rubikaFatherCreateScreen(const QString& bot, int step, bool dark, qreal tap)
{
    const auto look = fatherLook(dark);
    const QStringList answers { {}, bot, "myshopbot", {} };
    Pieces messages {
        dayPill(look, "امروز"),
        sent(look, "/start"),
        received(look, "به مدیریت بات های روبیکا خوش آمدید."),
        sent(look, "بات جدید"),
        received(look, "برای بات خود یک اسم انتخاب کنید."),
        sent(look, answers[1]),
        received(look, "برای بات خود یک نام کاربری انتخاب کنید.\n\nمثال:\nRubikaBot"),
        sent(look, answers[2]),
    };
    if (step == 3)
        messages += made(look, tap);
    else
        messages = messages.first(3 + 2 * step);
    return chat(look, fatherHeader(), messages, messageField(look, answers[step], tap),
        step == 0 ? keyboard(look, 0, tap) : Piece());
}

Piece rubikaFatherReceiveScreen(
    const QString& bot, const QString& username, int step, bool dark, qreal tap)
{
    const auto look = fatherLook(dark);
    auto messages = made(look, 0);
    if (step == 0)
        return chat(look, fatherHeader(), messages, messageField(look), keyboard(look, 1, tap));
    messages += { sent(look, "لیست بات ها"), received(look, "یکی از بات های زیر را انتخاب کنید.") };
    if (step > 1)
        messages += botCard(look, bot, username);
    messages += atEnd(padded({ 0, 0, 0, 3 }, column(inlineKeys(look, username, step, tap), 3)));
    return chat(look, fatherHeader(), messages, messageField(look));
}

}
