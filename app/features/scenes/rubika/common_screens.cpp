#include "features/scenes/rubika/rubika.h"
#include "features/scenes/rubika/rubika_kit.h"

namespace palindorvex::scenes {

using namespace rubika;

namespace {

Piece startButton(const Look& look, qreal tap)
{
    const QColor plain = 0x4FA3E6;
    return padded({ 8, 4, 8, 8 },
        wide(button(look,
            { .label = "شروع",
                .fill = plain,
                .pressed = mixed(plain, 0x2F86CF, 0.6),
                .border = QColor(255, 255, 255, 210),
                .tap = tap,
                .finger = { .left = 70 } })));
}

Piece startedNote(const Look& look, qreal tap)
{
    const Piece note = box({ .padding = { 10, 3, 10, 3 }, .fill = look.row, .radius = 12 },
        row({ icon("check_circle_rounded", 14, green),
                words("شروع شد", look.style(9.5, 700, green)) },
            4));
    return faded(lit(tap), padded({ 0, 4, 0, 0 }, centred(note)));
}

/// The text that is typed into a search, with the cursor behind it.
Piece query(const Look& look, const QString& text)
{
    return row({ box({ .width = 1.2, .height = 15, .fill = look.accent }),
                   words(text, look.style(11.5)), space() },
        1);
}

Piece searchHead(const Look& look, const QString& title, const Piece& query)
{
    if (title.isEmpty()) {
        return box({ .height = look.barHeight, .padding = { 12, 0, 12, 0 }, .fill = look.bar },
            row({ back(look), query.growing(), icon("close_rounded", 14, look.muted) }, 12));
    }
    return column({ bar(look, { .title = title, .lead = back(look) }),
        box({ .height = 38, .padding = { 12, 0, 12, 0 }, .fill = look.row }, query) });
}

}

Piece rubikaBotChatScreen(const RubikaBotChat& given, bool dark, qreal tap)
{
    const auto look = chats(dark);
    const ChatHeader header = given.isFather ? fatherHeader()
                                             : ChatHeader { .avatar = botPicture(given.name, 30),
                                                   .title = given.name,
                                                   .sub = "ربات",
                                                   .tap = given.tapsName ? tap : 0 };
    if (!given.isStarted)
        return chat(look, header, {}, startButton(look, tap));
    const Piece note = given.tapsName ? Piece() : startedNote(look, tap);
    return chat(look, header, { sent(look, "/start"), note }, messageField(look));
}

Piece rubikaSearchScreen(const RubikaSearch& search, bool dark, qreal tap)
{
    const auto look = pages(dark);
    const qreal found = 2.4 * tap;
    const Piece result = tappedRow(look,
        { .lead = search.avatar,
            .title = search.name,
            .sub = "@" + search.query,
            .trailing = search.isVerified ? verified(look, 12) : Piece(),
            .subColor = look.accent,
            .height = 44,
            .tap = tap,
            .finger = { .left = 40 } });
    const Piece wrongOne = search.decoy.isEmpty() ? Piece()
                                                  : listRow(look,
                                                        { .lead = decoyAvatar(32),
                                                            .title = search.decoy,
                                                            .sub = "@" + search.decoy,
                                                            .height = 42 });
    const Piece results = column({ result, faded(0.45, wrongOne) });
    return screen(look, searchHead(look, search.title, query(look, typed(search.query, found))),
        layers({ box({ .fill = look.row }),
            column({ strip(look, "جستجوی سراسری"), faded(found, results) }) }));
}

}
