// Paints the clip that shows how a bot becomes an administrator in Bale. After a change of its
// scenes, make it again with Debian's ffmpeg:
//
//     ninja -C build/dev scenes_clip
//     QT_QPA_PLATFORM=offscreen build/dev/screens/programs/scenes_clip \
//         assets/videos/bale-add-bot-admin-20261031.mp4

#include "core/design/fonts.h"
#include "features/scenes/bale/bale.h"

#include <QEasingCurve>
#include <QGuiApplication>
#include <QProcess>

using namespace palindorvex;
using namespace palindorvex::scenes;

namespace {

constexpr QSize size(520, 680);
constexpr int rate = 25;

// The times of one move, in seconds. The next screen comes in at the end of the move, so that the
// clip can run in a circle.
constexpr qreal length = 3.2;
constexpr qreal change = 0.4;
constexpr qreal tapStart = 0.5;
constexpr qreal tapLength = 1.7;

QImage frame(const SceneMove& move, const SceneMove& next, qreal moment)
{
    const qreal tap = std::clamp((moment - tapStart) / tapLength, 0.0, 1.0);
    auto frame = move.picture(size, false, tap);
    if (const qreal progress = (moment - length + change) / change; progress > 0) {
        const qreal arrived = QEasingCurve(QEasingCurve::OutCubic).valueForProgress(progress);
        QPainter painter(&frame);
        painter.setOpacity(arrived);
        painter.drawImage(
            QPointF((1 - arrived) * 0.35 * size.width(), 0), next.picture(size, false, 0));
    }
    return frame;
}

QStringList encoding(const QString& file)
{
    return QString("-y -loglevel error -f rawvideo -pix_fmt bgra -s %1x%2 -r %3 -i - -an "
                   "-c:v libx264 -preset veryslow -tune animation -crf 25 -pix_fmt yuv420p "
                   "-movflags +faststart")
               .arg(size.width())
               .arg(size.height())
               .arg(rate)
               .split(' ')
        + QStringList { file };
}

}

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    loadFonts();
    const QString bot = "فروشگاه من";
    const auto moves = baleAdminMoves("myshop_bot", bot, true) + baleRightsMoves(bot, true);

    QProcess ffmpeg;
    ffmpeg.setProcessChannelMode(QProcess::ForwardedChannels);
    ffmpeg.start("ffmpeg", encoding(application.arguments().value(1, "clip.mp4")));
    if (!ffmpeg.waitForStarted())
        qFatal("ffmpeg is missing");
    for (qsizetype i = 0; i < moves.size(); ++i) {
        for (int number = 0; number < qRound(length * rate); ++number) {
            const auto picture
                = frame(moves[i], moves[(i + 1) % moves.size()], qreal(number) / rate);
            ffmpeg.write(reinterpret_cast<const char*>(picture.constBits()), picture.sizeInBytes());
            ffmpeg.waitForBytesWritten(-1);
        }
    }
    ffmpeg.closeWriteChannel();
    return ffmpeg.waitForFinished(-1) && ffmpeg.exitStatus() == QProcess::NormalExit
        ? ffmpeg.exitCode()
        : 1;
}
