#include "support/screens.h"

#include "core/design/theme.h"
#include "support/screen_reader.h"

#include <QDir>
#include <QGuiApplication>
#include <QStyleHints>

namespace palindorvex {

Screens::Screens(QString folder, QString pattern)
    : m_folder(std::move(folder))
    , m_pattern(std::move(pattern))
{
    QDir().mkpath(m_folder);
}

void Screens::paint(const QString& name, const std::function<void(Stage&, QSize)>& show)
{
    if (!name.contains(m_pattern))
        return;
    struct Look {
        const char* suffix;
        Theme::Mode mode;
        QSize size;
    };
    static const Look looks[] = {
        { "wide-light", Theme::Mode::Light, { 1280, 720 } },
        { "wide-dark", Theme::Mode::Dark, { 1280, 720 } },
        { "narrow-light", Theme::Mode::Light, { 420, 800 } },
        { "narrow-dark", Theme::Mode::Dark, { 420, 800 } },
    };
    const ScreenReader reader;
    for (const auto& look : looks) {
        Stage stage;
        const auto theme = stage.container.read(themeProvider);
        theme->setMode(look.mode);
        theme->setReducedMotion(true);
        show(stage, look.size);
        // Nothing moves that would tell what still loads.
        stage.settle(400);
        save(name + "-" + look.suffix, stage.picture());
        const auto missing = &look == looks ? reader.missing(stage.window()) : QStringList();
        for (const auto& part : missing)
            qWarning("    %s", qPrintable(part));
    }
}

void Screens::draw(const QString& name, const std::function<QImage()>& draw)
{
    if (name.contains(m_pattern))
        save(name, draw());
}

void Screens::save(const QString& name, const QImage& picture)
{
    const auto file = m_folder + "/" + name + ".png";
    if (!picture.save(file))
        qFatal("%s could not be written", qPrintable(file));
    qInfo("%s", qPrintable(file));
}

}

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    // A picture is done when nothing moves any more.
    QGuiApplication::styleHints()->setCursorFlashTime(0);
    const auto arguments = application.arguments();
    palindorvex::Screens screens(arguments.value(1, "."), arguments.value(2));
    palindorvex::paintScreens(screens);
}
