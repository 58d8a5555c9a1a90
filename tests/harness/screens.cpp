#include "harness/screens.h"

#include "core/design/theme.h"
#include "harness/screen_reader.h"

#include <QDir>
#include <QGuiApplication>

namespace palindorvex {

namespace {

struct Look {
    QString name;
    Theme::Mode mode;
    QSize size;
};

const QList<Look>& looks()
{
    static const QList<Look> looks {
        { "wide-light", Theme::Mode::Light, { 1280, 720 } },
        { "wide-dark", Theme::Mode::Dark, { 1280, 720 } },
        { "narrow-light", Theme::Mode::Light, { 420, 800 } },
        { "narrow-dark", Theme::Mode::Dark, { 420, 800 } },
    };
    return looks;
}

}

Screens::Screens(QString folder, QString pattern, QString look)
    : m_folder(std::move(folder))
    , m_pattern(std::move(pattern))
    , m_look(std::move(look))
{
    QDir().mkpath(m_folder);
}

void Screens::paint(const QString& name, const std::function<void(Stage&, QSize)>& show)
{
    if (!name.contains(m_pattern))
        return;
    const ScreenReader reader;
    for (const auto& look : looks()) {
        if (!look.name.contains(m_look))
            continue;
        Stage stage;
        const auto theme = stage.container.read(themeProvider);
        theme->setMode(look.mode);
        theme->setReducedMotion(true);
        show(stage, look.size);
        // Nothing moves that would tell what still loads.
        stage.settle(400);
        save(name + "-" + look.name, stage.picture());
        const auto missing
            = &look == &looks().first() ? reader.missing(stage.window()) : QStringList();
        for (const auto& part : missing)
            qWarning("    %s", qPrintable(part));
    }
}

void Screens::draw(const QString& name, const std::function<QImage()>& draw)
{
    // It has but one look.
    if (name.contains(m_pattern) && looks().first().name.contains(m_look))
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
    const auto arguments = application.arguments();
    palindorvex::Screens screens(arguments.value(1, "."), arguments.value(2), arguments.value(3));
    palindorvex::paintScreens(screens);
    // What the last page has left to be deleted later can't outlive the application.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}
