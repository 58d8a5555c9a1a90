#include "harness/screens.h"

#include "core/design/theme.h"
#include "core/text/text.h"
#include "harness/screen_reader.h"

#include <QCursor>
#include <QDir>
#include <QGuiApplication>
#include <QPainter>
#include <QScreen>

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

/// Whether two pictures differ by more than the text cursor and the minutes of a clock.
bool differ(const QImage& one, const QImage& other)
{
    constexpr int tile = 24;
    constexpr int most = 120;
    if (one.size() != other.size())
        return true;
    const auto isOther = [&](int x, int y) {
        const auto before = one.pixel(x, y);
        const auto now = other.pixel(x, y);
        return qAbs(qRed(before) - qRed(now)) + qAbs(qGreen(before) - qGreen(now))
            + qAbs(qBlue(before) - qBlue(now))
            > 24;
    };
    for (int top = 0; top < one.height(); top += tile) {
        QHash<int, int> changed;
        for (int y = top; y < qMin(top + tile, one.height()); ++y) {
            for (int x = 0; x < one.width(); ++x) {
                if (isOther(x, y) && ++changed[x / tile] > most)
                    return true;
            }
        }
    }
    return false;
}

/// Both pictures in one: how a page looks when it opens in a size, and how it looks after its
/// window was resized.
QImage sideBySide(const QImage& expected, const QImage& picture)
{
    QImage both(expected.width() + 8 + picture.width(), expected.height(), QImage::Format_RGB32);
    both.fill(Qt::magenta);
    QPainter painter(&both);
    painter.drawImage(0, 0, expected);
    painter.drawImage(expected.width() + 8, 0, picture);
    return both;
}

void show(Stage& stage, const Look& look, const Screens::Show& show)
{
    const auto theme = stage.container.read(themeProvider);
    theme->setMode(look.mode);
    theme->setReducedMotion(true);
    if (qEnvironmentVariableIsSet("PALINDORVEX_ENGLISH"))
        setLanguage(Language::English);
    show(stage, look.size);
    // With reduced motion, nothing moves that would tell that something still loads. So this waits
    // longer.
    stage.settle(400);
}

/// Stops the scenes that play by themselves, and shows the end of their first move.
void hold(Stage& stage)
{
    for (const auto* button : { "tg-scene-pause", "tg-scene-replay" }) {
        if (auto* found = stage.find(button))
            QMetaObject::invokeMethod(found, "clicked");
    }
}

/// Scrolls everything back to its beginning, except wheels and the like, where the place is a
/// choice.
void scrollBack(QQuickItem& item)
{
    if (item.property("snapMode").toInt() == 0) {
        if (item.inherits("QQuickItemView"))
            QMetaObject::invokeMethod(&item, "positionViewAtBeginning");
        else if (item.inherits("QQuickFlickable"))
            item.setProperty("contentY", 0);
    }
    for (auto* child : item.childItems())
        scrollBack(*child);
}

/// A picture of the page that doesn't depend on where the pointer is, what it has pressed, and how
/// far somebody has scrolled.
QImage shape(Stage& stage)
{
    QEvent leave(QEvent::Leave);
    QCoreApplication::sendEvent(&stage.window(), &leave);
    QResizeEvent resize(stage.window().size(), stage.window().size());
    QCoreApplication::sendEvent(&stage.window(), &resize);
    scrollBack(*stage.window().contentItem());
    stage.settle(400);
    return stage.picture();
}

QImage shape(Stage& stage, const Look& look, const Screens::Show& show)
{
    palindorvex::show(stage, look, show);
    hold(stage);
    return shape(stage);
}

QImage shape(Stage& stage, QSize size)
{
    stage.window().resize(size);
    std::ignore = QTest::qWaitFor([&] { return stage.picture().size() == size; });
    stage.settle(400);
    return shape(stage);
}

/// The pictures of a page that was opened wide, then narrowed, then widened again: those that
/// differ from how it opens in that size.
QList<std::pair<QString, QImage>> otherShapes(const Screens::Show& show)
{
    const auto narrow = shape(*std::make_unique<Stage>(), looks().at(2), show);
    Stage stage;
    const auto wide = shape(stage, looks().first(), show);
    // An item that the test has placed by itself stays there when the window is resized.
    const bool isPlaced = stage.window().contentItem()->childItems().first()->x() != 0;
    if (isPlaced || wide.size() == narrow.size())
        return {};
    const std::pair<QString, QImage> shapes[] = { { "narrowed", narrow }, { "widened", wide } };
    QList<std::pair<QString, QImage>> others;
    for (const auto& [way, expected] : shapes) {
        const auto picture = shape(stage, expected.size());
        if (differ(expected, picture))
            others.append({ way, sideBySide(expected, picture) });
    }
    return others;
}

}

Screens::Screens(QString folder, QString pattern, QString look)
    : m_folder(std::move(folder))
    , m_pattern(std::move(pattern))
    , m_look(std::move(look))
{
    QDir().mkpath(m_folder);
}

void Screens::paint(const QString& name, const Show& show)
{
    if (!name.contains(m_pattern))
        return;
    const ScreenReader reader;
    for (const auto& look : looks()) {
        if (!look.name.contains(m_look))
            continue;
        Stage stage;
        palindorvex::show(stage, look, show);
        save(name + "-" + look.name, stage.picture());
        const auto missing
            = &look == &looks().first() ? reader.missing(stage.window()) : QStringList();
        for (const auto& part : missing)
            qWarning("    %s", qPrintable(part));
    }
    if (QString("narrow-light").contains(m_look))
        reshape(name, show);
}

void Screens::reshape(const QString& name, const Show& show)
{
    auto others = otherShapes(show);
    // A clock that has gone on or a busy machine makes a difference, too. So it counts only when it
    // is there twice.
    if (!others.isEmpty())
        others = otherShapes(show);
    for (const auto* way : { "-narrowed", "-widened" })
        QFile::remove(pathOf(name + way));
    for (const auto& [way, picture] : others) {
        qWarning("    has another shape when it is %s:", qPrintable(way));
        save(name + "-" + way, picture);
    }
}

void Screens::draw(const QString& name, const std::function<QImage()>& draw)
{
    // A drawing has no looks, and is painted once.
    if (name.contains(m_pattern) && looks().first().name.contains(m_look))
        save(name, draw());
}

QString Screens::pathOf(const QString& name) const { return m_folder + "/" + name + ".png"; }

void Screens::save(const QString& name, const QImage& picture)
{
    const auto file = pathOf(name);
    if (!picture.save(file))
        qFatal("%s could not be written", qPrintable(file));
    qInfo("%s", qPrintable(file));
}

}

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    // The pointer would rest on something in the middle of a page.
    QCursor::setPos(application.primaryScreen()->geometry().bottomRight());
    const auto arguments = application.arguments();
    palindorvex::Screens screens(arguments.value(1, "."), arguments.value(2), arguments.value(3));
    palindorvex::paintScreens(screens);
    // Objects that the last page has left to be deleted later can't outlive the application.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}
