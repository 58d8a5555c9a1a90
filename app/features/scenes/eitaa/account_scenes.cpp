/*
 * Builds the phone screens for signing up and signing in on the gateway's site, and the captions
 * that go with them. Each entry of a moves list pairs a caption with a screen function and the
 * arguments that come before `dark` and `tap`. The screens keep no state: the step and the
 * progress of one tap decide what is typed, lit or pressed. The two site screens fill a Form and
 * hand it to form(), while the Eitaa screen shows either the chat list or the message with the
 * username and password.
 */
#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/scenes/eitaa/eitaa.h"
#include "features/scenes/eitaa/site_kit.h"

// The screens on which the user signs up and signs in on the gateway's site.
namespace palindorvex::scenes {

using namespace eitaa;

namespace {

constexpr auto mobile = "09121234567";
// The mobile number above with its leading 0 replaced by 98. The message shows this value and the
// sign-in screen types it, so both must keep using the one constant.
constexpr auto username = "989121234567";
constexpr auto password = "730561";

Piece rememberMe(const Look& look)
{
    return centred(row({ box({ .width = 10, .height = 10, .radius = 2, .border = look.muted }),
                           words("مرا به خاطر بسپار", look.style(8.5, 500, look.muted)) },
        5));
}

struct Form {
    QString title;
    /// The fields that are filled in at the first step.
    Pieces fields;
    /// The digits that are typed at the second step, before the button is pressed.
    QString digits;
    // Stands between the picture and the button. The sign-up form leaves it at its default, an
    // empty Piece.
    Piece choice;
    QString button;
    /// The text of the link to the other form: signing in or signing up.
    QString other;
};

// Draws the card that both forms share. `secondTap` is 0 during the first step, which leaves the
// digits untyped and the button at rest; the fields of the first step arrive ready-made in
// `form.fields`.
Piece form(const Look& look, const Form& form, qreal secondTap)
{
    // The factor 2.2 ends the typing at 1 / 2.2, about 0.45 of the tap, which leaves the rest for
    // the button. The picture below gets the full digits, so it shows the number before it is
    // typed.
    const Field digits { .label = "عدد تصویر", .text = typed(form.digits, 2.2 * secondTap) };
    const auto link
        = [&](const QString& text) { return words(text, look.style(8.5, 500, linkBlue)); };
    return card(look,
        Pieces { centred(words(form.title, look.style(11.5, 700))) } + form.fields
            + Pieces { field(look, digits), captcha(form.digits), form.choice,
                siteButton(look, form.button, afterTyping(secondTap)), separator(look),
                row({ link("فراموشی کلمه عبور"), space(), link(form.other) }) });
}

// The two numbers are the widths of the bars that stand for a chat's title and its last message.
Piece placeholderChat(const Look& look, qreal title, qreal text)
{
    return otherRow(look, 46, column({ lines(look, { title }, 7), lines(look, { text }) }, 6));
}

Piece chatList(bool dark, qreal tap)
{
    const auto look = messenger(dark);
    const Piece unread = disc(16, look.accent, words("۱", look.style(8.5, 700, Qt::white)));
    const Piece gateway = insetRow(look,
        { .lead = gatewayLogo(32),
            .title = gatewayName,
            .sub = "کاربر گرامی، ثبت نام شما در توومیرل انجام شد",
            .trailing = unread,
            .height = 46,
            .tap = tap,
            .finger = { .left = 60 } },
        4);
    const QString channel = "کانال من";
    const Piece other = listRow(look,
        { .lead = channelAvatar(channel, 32),
            .title = channel,
            .sub = "سلام به همه!",
            .height = 46 });
    // The button is a layer over the page, so it takes no room from the list.
    return layers({ page(look,
                        { .title = "ایتا",
                            .lead = "menu_rounded",
                            .actions = { action(look, "search_rounded", 17) } },
                        column({ gap(4), gateway, other, placeholderChat(look, 90, 130),
                            placeholderChat(look, 70, 110), placeholderChat(look, 90, 130) })),
        floatingButton(look, "edit_rounded", 38) });
}

Piece signUpMessage(const Look& look, qreal tap)
{
    // Both values get the same `tap`, so the username and the password light up together.
    const auto secret = [&](const QString& label, const QString& value) {
        return row({ words(label, look.style(9.5)), litValue(look, value, 9.5, tap) }, 4);
    };
    const Piece address
        = row({ words("آدرس ورود:", look.style(9.5)),
                  fitted(words(siteAddress() + "/login", latin(look, 9, 500, linkBlue))) },
            4);
    return atEnd(
        box({ .width = 214, .padding = { 10, 8, 10, 6 }, .fill = look.incoming, .radius = 11 },
            column({ words("کاربر گرامی، وقت بخیر", look.style(9.5, 700)),
                       words("ثبت نام شما در توومیرل انجام شد. اطلاعات ورود شما:", look.style(9.5),
                           Lines::Wrapped),
                       secret("نام کاربری:", username), secret("کلمه عبور:", password), address,
                       atEnd(words("۱۰:۵۰", look.style(7.5, 500, look.muted))) },
                5)));
}

}

SceneMoves eitaaRegisterMoves()
{
    // Isolation keeps the address in its left-to-right order inside the Persian sentence.
    const auto address = isolateLtr(siteAddress());
    return {
        { text("سایت " + address + " را باز کنید و شماره موبایل حساب ایتای خود را بنویسید.",
              "Open " + address + " and enter the mobile number of your Eitaa account."),
            tovmirelRegisterScreen, 0 },
        { text("عدد داخل تصویر را بنویسید و «ثبت نام» را بزنید.",
              "Type the numbers in the picture and tap “ثبت نام”."),
            tovmirelRegisterScreen, 1 },
        { text("در ایتا، پیام توومیرل را باز کنید.", "In Eitaa, open the message from Tovmirel."),
            eitaaMessageScreen, 0 },
        { text("نام کاربری و کلمه عبور شما در این پیام است.",
              "Your username and password are in this message."),
            eitaaMessageScreen, 1 },
    };
}

SceneMoves eitaaLoginMoves()
{
    return {
        { text("در صفحه ورود، نام کاربری و کلمه عبور را بنویسید.",
              "On the sign-in page, enter the username and password."),
            tovmirelLoginScreen, 0 },
        { text("عدد داخل تصویر را بنویسید و «ورود» را بزنید.",
              "Type the numbers in the picture and tap “ورود”."),
            tovmirelLoginScreen, 1 },
    };
}

Piece tovmirelRegisterScreen(int step, bool dark, qreal tap)
{
    const auto look = site(dark);
    const bool isFirst = step == 0;
    // Typing ends at 1 / 1.6 = 0.625 of the first tap. On the second step the number stands
    // complete and untouched, as the tap then belongs to form().
    const Field number { .label = "شماره موبایل",
        .text = isFirst ? typed(mobile, 1.6 * tap) : mobile,
        .tap = isFirst ? tap : 0 };
    const Form content { .title = "ثبت نام در سامانه",
        .fields = { field(look, number) },
        .digits = "8461",
        .button = "ثبت نام",
        .other = "ورود" };
    return browser(look, "/register", column({ gap(10), form(look, content, isFirst ? 0 : tap) }));
}

Piece tovmirelLoginScreen(int step, bool dark, qreal tap)
{
    const auto look = site(dark);
    const bool isFirst = step == 0;
    const Field name { .label = "نام کاربری",
        .text = isFirst ? typed(username, 1.6 * tap) : username,
        .tap = isFirst ? tap : 0 };
    // Starts together with the username but ends sooner: at 1 / 1.92, about 0.52 of the tap,
    // against 0.625. Of the two fields, the username's alone gets the tap.
    const Field secret { .label = "کلمه عبور",
        .text = isFirst ? typed(password, 1.92 * tap) : password,
        .isSecret = true };
    const Form content { .title = "ورود به سامانه",
        .fields = { field(look, name), field(look, secret) },
        .digits = "4168",
        .choice = rememberMe(look),
        .button = "ورود",
        .other = "ثبت نام" };
    return browser(look, "/login", column({ form(look, content, isFirst ? 0 : tap) }));
}

Piece eitaaMessageScreen(int step, bool dark, qreal tap)
{
    if (step == 0)
        return chatList(dark, tap);
    auto look = messenger(dark);
    // Changes this screen's own copy of the look, so the header's muted text takes the accent
    // colour here, while the channel's chat keeps the grey of messenger().
    look.barMuted = look.accent;
    return chat(look,
        { .title = gatewayName,
            .sub = "آنلاین",
            .avatar = gatewayLogo(28),
            .actions = { action(look, "search_rounded"), action(look, "more_vert_rounded") } },
        { date(look, "امروز"), signUpMessage(look, tap) }, "پیام");
}

}
