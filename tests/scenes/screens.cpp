#include "harness/screens.h"
#include "scenes/all_scenes.h"

#include "core/design/fonts.h"

using namespace palindorvex;
using namespace palindorvex::scenes;

namespace {

/// A picture of a whole scene: a column for each move, which shows it before, during and after its
/// tap.
QImage sheet(const SceneMoves& moves, int width, bool dark)
{
    constexpr int gap = 12;
    constexpr qreal taps[] = { 0, 0.5, 1 };
    const QSize size(width, qRound(width * phone.height() / phone.width()));
    QImage sheet((size.width() + gap) * int(moves.size()) + gap, (size.height() + gap) * 3 + gap,
        QImage::Format_RGB32);
    sheet.fill(Qt::gray);
    QPainter painter(&sheet);
    for (int move = 0; move < moves.size(); ++move) {
        for (int moment = 0; moment < 3; ++moment) {
            painter.drawImage(gap + move * (size.width() + gap),
                gap + moment * (size.height() + gap),
                moves[move].picture(size, dark, taps[moment]));
        }
    }
    return sheet;
}

}

void palindorvex::paintScreens(Screens& screens)
{
    loadFonts();
    for (const auto& scene : allScenes()) {
        // In a player of 300 the phone is 256 wide, and in one of 560 it is 340 wide.
        for (const auto& [player, phone] : { std::pair(300, 256), std::pair(560, 340) }) {
            for (const bool dark : { false, true }) {
                const auto name
                    = QString("%1-%2-%3").arg(scene.name).arg(player).arg(dark ? "dark" : "light");
                screens.draw(name, [&, phone = phone] { return sheet(scene.moves, phone, dark); });
            }
        }
    }
    const auto moves = QVariant::fromValue(tgAdminMoves("@ketab_bot", "فروشگاه کتاب", true));
    screens.paint("player", [&](Stage& stage, QSize size) {
        stage.open("ScenesGallery/PlayerPage", { { "moves", moves } }, size);
    });
    screens.paint("player-still", [&](Stage& stage, QSize size) {
        stage.open("ScenesGallery/PlayerPage", { { "moves", moves }, { "still", true } }, size);
    });
}
