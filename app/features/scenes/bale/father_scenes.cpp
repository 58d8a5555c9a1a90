#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/scenes/bale/bale.h"
#include "features/scenes/bale/bale_kit.h"
#include "features/scenes/drawing/examples.h"

namespace palindorvex::scenes {

using namespace bale;

namespace {

Header father()
{
    return { .title = "BotFather",
        .sub = "۶۲.۴K کاربر ماهانه",
        .avatar = fatherAvatar(28),
        .after = icon("verified_rounded", 12, Qt::white) };
}

Piece key(const Look& look, const QString& label, qreal tap = 0, const QString& icon = {})
{
    return button(look,
        { .label = label,
            .icon = icon,
            .fill = shade(look.dark, 0xFFB4B9BF, 0xFF2E3D45),
            .pressed = look.accent,
            .height = 24,
            .radius = 7,
            .size = 9,
            .weight = 700,
            .tap = tap,
            .finger = { .left = -10 } })
        .growing();
}

/// The keys that stand below a message and belong to it.
Piece keyboard(const QList<Pieces>& rows, qreal indent = 40)
{
    Pieces lines;
    for (const auto& keys : rows)
        lines.append(row(keys, 4));
    return padded({ 0, 0, indent, 0 }, column(lines, 4));
}

/// The first messages in the chat with BotFather. `tapped` is the number of the key that is tapped.
Pieces welcome(const Look& look, int tapped = -1, qreal tap = 0)
{
    const auto keyAt = [&](int number, const QString& label) {
        return key(look, label, number == tapped ? tap : 0);
    };
    return {
        sent(look, "/start"),
        received(look,
            "سلام\nدر بات فادر می توانید بازوی جدید بسازید و آن را به سادگی مدیریت کنید.\nگزینه مورد نظر را انتخاب کنید."),
        keyboard({ { keyAt(0, "ساخت بازوی جدید"), keyAt(1, "بازوهای من") },
            { keyAt(2, "ارتقا بازوها به سطح ۲"), key(look, "گروه و بازو") } }),
    };
}

Piece madeBot(const Look& look)
{
    auto style = look.style(8.5, 500, blue);
    style.font = "Poppins";
    const Piece details = column(
        { words("نام بازو: " + isolateLtr("@myshop_bot"), look.style(9.5)),
            words("توکن دسترسی:", look.style(9.5)), words(exampleToken, style, Lines::Wrapped) },
        2);
    return bubble(look, { .text = "بازوی شما با موفقیت ساخته شد!", .extra = details });
}

Piece botMenu(const Look& look, qreal tap)
{
    const auto pair = [&](const QString& right, const QString& left, qreal tap = 0) {
        return Pieces { key(look, right), key(look, left, tap) };
    };
    return keyboard(
        { { key(look, "ویرایش بازو") }, pair("مدیریت کامندها", "عضویت بازو در گروه", tap),
            pair("تنظیمات مینی اپ", "پرداخت در بازو"), pair("دریافت نظرات", "تکمیل پروفایل بازو"),
            pair("حذف بازو", "بازیابی توکن"), { key(look, "لیست بازوها") } });
}

QString chosenDate(const SolarDate& date)
{
    return persianDigits(QString("%1/%2/%3")
            .arg(date.year)
            .arg(date.month, 2, 10, QChar('0'))
            .arg(date.day, 2, 10, QChar('0')));
}

/// The wheels for the birth date. `turn` runs from 0 to 1 while they turn to it.
Piece dateWheels(const Look& look, qreal turn)
{
    const auto number = [](int value) { return persianDigits(QString::number(value)); };
    const auto day = [&](int day) { return day >= 1 && day <= 31 ? number(day) : QString(); };
    const Piece year = touched(wheel(look, 1405 - 35 * turn, number), turn < 1 ? 0.44 : 0,
        { .left = 10, .top = (1.6 - 0.9 * turn) * 30 });
    return box(
        { .padding = { 2, 0, 2, 0 }, .radius = 12, .border = look.divider, .borderWidth = 1.2 },
        row({ space(), wheel(look, 18 + 2 * turn, day), space(),
            wheel(look, 9 - 3 * turn, solarMonthName), space(), year, space() }));
}

Piece sheetBar(const Look& look)
{
    const auto sign = [&](const QString& name) { return icon(name, 17, look.muted); };
    return box({ .height = 44, .padding = { look.side, 0, look.side, 0 } },
        row({ sign("more_vert_rounded"), sign("keyboard_arrow_down_rounded"),
                centred(words("BotFather", look.style(look.titleSize, 700))).growing(),
                sign("close_rounded") },
            8));
}

/// The sheet for the birth date: the wheels turn to it, then it is confirmed.
Piece birthDateSheet(const Look& look, qreal tap)
{
    const qreal turn = eased(std::min(1.0, tap / 0.62), { 0.42, 0 }, { 0.58, 1 });
    const SolarDate date { qRound(1405 - 35 * turn), qRound(9 - 3 * turn), qRound(18 + 2 * turn) };
    const auto bold = look.style(11, 700);
    const Piece confirm = button(look,
        { .label = "تایید تاریخ",
            .fill = look.accent,
            .pressed = mixed(look.accent, QColor(0x00, 0x91, 0x6F), 0.5),
            .size = 12,
            .weight = 700,
            .tap = std::max(0.0, (tap - 0.62) / 0.38),
            .finger = { .left = 40 } });
    const Piece sheet = column(
        { row({ words("تاریخ انتخاب شده:", bold), space(), words(chosenDate(date), bold) }),
            dateWheels(look, turn), wide(confirm) },
        12);
    return screen(look, sheetBar(look),
        column({ space(), padded({ 14, 0, 14, 0 }, sheet), gap(0).growing(2) }));
}

}

SceneMoves baleFatherOpenMoves()
{
    return {
        { text("در بله BotFather را جستجو کنید و همانی را بزنید که تیک آبی دارد.",
              "In Bale, search for BotFather and tap the one with the blue tick."),
            baleFatherSearchScreen },
        { text("پایین صفحه روی شروع بزنید.", "Tap Start at the bottom."), baleFatherStartScreen },
    };
}

SceneMoves baleFatherLevelMoves()
{
    return {
        { text("روی ارتقا بازوها به سطح ۲ بزنید.", "Tap Upgrade bots to level 2."),
            baleFatherLevelScreen, 0 },
        { text("کد ملی کسی را بفرستید که شماره حساب بله شما به نام اوست.",
              "Send the national ID of the person your Bale phone number is registered to."),
            baleFatherLevelScreen, 1 },
        { text("\u2066BotFather\u2069 تاریخ تولد را می خواهد. زیر پیامش روی دکمه تاریخ تولد بزنید.",
              "BotFather asks for the birth date. Tap the Birth date button under its message."),
            baleFatherLevelScreen, 2 },
        { text(
              "روز، ماه و سال را بکشید تا تاریخ تولد همان شخص انتخاب شود، بعد تایید تاریخ را بزنید.",
              "Scroll the day, month and year to the birth date of the same person, then tap Confirm date."),
            baleFatherLevelScreen, 3 },
        { text("بازوهای شما سطح ۲ شدند. حالا BotFather نام بازو را می خواهد؛ به قدم بعد بروید.",
              "Your bots are level 2. BotFather now asks for the bot's name; go to the next step."),
            baleFatherLevelScreen, 4 },
    };
}

SceneMoves baleFatherCreateMoves()
{
    const auto bot = exampleBot();
    return {
        { text("روی ساخت بازوی جدید بزنید.", "Tap Create a new bot."), baleFatherCreateScreen, bot,
            0 },
        { text("یک نام برای بازو بفرستید؛ هر نامی که دوست دارید. اعضا این نام را می بینند.",
              "Send a name for the bot, any name you like. Members see this name."),
            baleFatherCreateScreen, bot, 1 },
        { text("یک آیدی انگلیسی بفرستید که آخرش bot باشد.", "Send an English ID that ends in bot."),
            baleFatherCreateScreen, bot, 2 },
        { text("بازو ساخته شد. روی رونوشت توکن بزنید تا توکن کپی شود.",
              "The bot is made. Tap Copy token to copy it."),
            baleFatherCreateScreen, bot, 3 },
    };
}

SceneMoves baleGroupsMoves(const QString& username)
{
    return {
        { text("در بات فادر «بازوهای من» را بزنید.", "In BotFather, tap My bots."),
            baleFatherGroupsScreen, username, 0 },
        { text("بازوی خودتان را انتخاب کنید.", "Pick your bot."), baleFatherGroupsScreen, username,
            1 },
        { text("«عضویت بازو در گروه» را بزنید.", "Tap Bot joins groups."), baleFatherGroupsScreen,
            username, 2 },
        { text("بات فادر می نویسد امکان عضویت در گروه ها فعال است. تمام شد؛ دیگر آن را نزنید.",
              "BotFather says joining groups is on. That's it; don't tap it again."),
            baleFatherGroupsScreen, username, 3 },
    };
}

Piece baleFatherSearchScreen(bool dark, qreal tap)
{
    const auto look = palette(dark);
    const Piece realOne = listRow(look,
        { .lead = fatherAvatar(32),
            .title = "BotFather",
            .sub = "بازو",
            .trailing = icon("verified_rounded", 16, blue),
            .height = 46,
            .tap = tap,
            .finger = { .left = 30 } });
    const Piece wrongOne = listRow(
        look, { .lead = decoyAvatar(32), .title = "BotFather_Help", .sub = "بازو", .height = 44 });
    return search(
        look, "BotFather", "نتایج جستجو", column({ realOne, faded(0.45, wrongOne) }), tap);
}

Piece baleFatherStartScreen(bool dark, qreal tap) { return newChat(palette(dark), father(), tap); }

Piece baleFatherWelcomeScreen(int key, bool dark, qreal tap)
{
    const auto look = palette(dark);
    return chat(look, father(), welcome(look, key, tap));
}

Piece baleFatherLevelScreen(int step, bool dark, qreal tap)
{
    if (step == 0)
        return baleFatherWelcomeScreen(2, dark, tap);
    const auto look = palette(dark);
    if (step == 3)
        return birthDateSheet(look, tap);
    const QString nationalId = "۰۰۱۲۳۴۵۶۷۸";
    const Pieces asked = welcome(look)
        + Pieces {
              sent(look, "ارتقا بازوها به سطح ۲"),
              received(look,
                  "کد ملی خود را وارد کنید.\n(کد ملی باید متعلق به دارنده شماره همراه ثبت شده در بله باشد.)")
          };
    if (step == 1)
        return chat(look, father(), asked, nationalId, tap);
    const Pieces answered = asked
        + Pieces { sent(look, nationalId), received(look, "تاریخ تولد خود را وارد کنید."),
              keyboard(
                  { { key(look, "تاریخ تولد", step == 2 ? tap : 0, "calendar_month_rounded") } },
                  60) };
    if (step == 2)
        return chat(look, father(), answered);
    return chat(look, father(),
        answered
            + Pieces { pill(look, "اطلاعات برای بازو ارسال شد.", QColor(0, 0, 0, dark ? 90 : 40)),
                received(look,
                    "تبریک!\nهمه بازوهای شما به سطح ۲ ارتقا پیدا کرد. از این پس هر بازویی که توسعه دهید در سطح ۲ خواهد بود.",
                    lit(tap)),
                received(look, "نام بازو را وارد کنید.") });
}

Piece baleFatherCreateScreen(const QString& bot, int step, bool dark, qreal tap)
{
    if (step == 0)
        return baleFatherWelcomeScreen(0, dark, tap);
    const auto look = palette(dark);
    const QStringList answers { "ساخت بازوی جدید", bot, "myshop_bot" };
    const Pieces messages = welcome(look)
        + Pieces { sent(look, answers[0]), received(look, "نام بازو را وارد کنید."),
              sent(look, answers[1]),
              received(look, "شناسه بازو را وارد کنید. باید با bot تمام شود."),
              sent(look, answers[2]), madeBot(look),
              keyboard({ { key(look, "رونوشت توکن", tap, "content_copy_rounded") } }) };
    if (step < 3)
        return chat(look, father(), messages.first(3 + 2 * step), answers[step], tap);
    return layers({ chat(look, father(), messages),
        at({ .left = 60, .top = 58, .right = 60 }, notice(look, "کپی شد", tap)) });
}

Piece baleFatherGroupsScreen(const QString& username, int step, bool dark, qreal tap)
{
    if (step == 0)
        return baleFatherWelcomeScreen(1, dark, tap);
    const auto look = palette(dark);
    const auto tapIn = [&](int moment) { return moment == step ? tap : 0; };
    const auto bot = isolateLtr("@" + username);
    const Pieces messages = welcome(look)
        + Pieces { sent(look, "بازوهای من"), received(look, "یکی از بازوهای خود را انتخاب کنید."),
              keyboard({ { key(look, bot, tapIn(1)) } }),
              received(look, "یک گزینه را برای بازوی " + bot + " انتخاب کنید."),
              botMenu(look, tapIn(2)),
              received(look, "در حال حاضر امکان عضویت در گروه ها برای بازو " + bot + " فعال است.",
                  lit(tapIn(3))) };
    constexpr int shown[] = { 3, 6, 8, 9 };
    return chat(look, father(), messages.first(shown[step]));
}

}
