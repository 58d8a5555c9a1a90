#include "engine/services.h"
#include "runner/plugin_registrant.h"
#include "support/memory_store.h"
#include "watched_application.h"

#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTimer>

#include <cstdio>
#include <ctime>

using namespace palindorvex;

namespace {

void say(const QString& what, WatchedApplication::Time time)
{
    std::printf("%s\t%lld\n", qPrintable(what),
        (long long)std::chrono::duration_cast<std::chrono::microseconds>(time).count());
    std::fflush(stdout);
}

/// The visible items of the window that the test is true for, topmost first.
QList<QQuickItem*> itemsWhere(QQuickItem* item, const std::function<bool(QQuickItem*)>& test)
{
    QList<QQuickItem*> found;
    if (!item->isVisible())
        return found;
    const auto children = item->childItems();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        found += itemsWhere(*child, test);
    if (test(item))
        found += item;
    return found;
}

/// A person at the window.
static std::chrono::milliseconds envms() { return std::chrono::milliseconds(qEnvironmentVariableIntValue("QUIET") ? qEnvironmentVariableIntValue("QUIET") : 500); }
class Hand {
public:
    Hand(WatchedApplication& application, QQuickWindow& window)
        : m_application(application)
        , m_window(window)
    {
        QObject::connect(&m_window, &QQuickWindow::frameSwapped, &m_window, [this] { ++m_pictures; });
    }

    /// Waits until nothing is loading or moving any more; only a cursor may blink.
    void settle()
    {
        using namespace std::chrono_literals;
        do {
            m_pictures = 0;
            m_application.takeWork();
            QEventLoop loop;
            QTimer::singleShot(envms(), &loop, &QEventLoop::quit);
            loop.exec();
        } while (m_pictures > 2 || m_application.takeWork() > 15ms);
    }

    int rest() {
        m_window.requestActivate();
        for (auto* i : itemsWhere(m_window.contentItem(), [](const QQuickItem* item) { return item->objectName() == "editorText"; })) i->forceActiveFocus();
        settle();
        if (auto* f = m_window.activeFocusItem()) fprintf(stderr, "qrc focus %s\n", qPrintable(f->objectName()));
        m_pictures = 0;
        QEventLoop loop; QTimer::singleShot(4000, &loop, &QEventLoop::quit); loop.exec();
        return m_pictures;
    }
    void open(const QString& location)
    {
        auto* engine = qmlEngine(&m_window);
        auto* router
            = engine->singletonInstance<QObject*>(qmlTypeId("Palindorvex.Core", 1, 0, "Router"));
        // As an event, like a person's press.
        QMetaObject::invokeMethod(
            router, "go", Qt::QueuedConnection, Q_ARG(QString, location));
        settle();
    }

    /// Whether there was something of that name to press.
    bool press(const QString& name)
    {
        const auto items = itemsWhere(m_window.contentItem(),
            [&](const QQuickItem* item) { return item->objectName() == name; });
        return !items.isEmpty() && QMetaObject::invokeMethod(items.first(), "clicked");
    }

    /// Drags the longest list of the page to its end and back.
    void scroll()
    {
        auto* list = longestList();
        const auto height = list->property("contentHeight").toReal() - list->height();
        constexpr int steps = 200;
        for (int step = 1; step <= steps; ++step) {
            // As an event, like a person's drag.
            QTimer::singleShot(0, list, [=] {
                list->setProperty("contentY", height * (1 - std::abs(2.0 * step / steps - 1)));
            });
            awaitPicture();
        }
    }

private:
    QQuickItem* longestList()
    {
        const auto lists = itemsWhere(m_window.contentItem(),
            [](const QQuickItem* item) { return item->inherits("QQuickFlickable"); });
        return *std::ranges::max_element(lists, {},
            [](const QQuickItem* list) { return list->property("contentHeight").toReal(); });
    }
    void awaitPicture()
    {
        QEventLoop loop;
        QObject::connect(&m_window, &QQuickWindow::frameSwapped, &loop, &QEventLoop::quit);
        loop.exec();
    }

    WatchedApplication& m_application;
    QQuickWindow& m_window;
    int m_pictures = 0;
};

void take(const QString& step, WatchedApplication& application, Hand& hand)
{
    if (step == "rest") {
        say("/rest", std::chrono::microseconds(1000 * hand.rest()));
        return;
    }
    if (step == "scroll") {
        application.takeLongest();
        application.takeWork();
        hand.scroll();
        fprintf(stderr, "qrc work %lld ms\n", (long long)application.takeWork().count()/1000000);
        say(step, application.takeLongest());
    } else if (step.startsWith('/')) {
        application.takeLongest();
        hand.open(step);
        say(step, application.takeLongest());
    } else {
        const bool isRepeated = step.endsWith('*');
        while (hand.press(step.chopped(isRepeated)) && isRepeated)
            QCoreApplication::processEvents();
        hand.settle();
    }
}

}

/// The application in a window, as its host program starts it, with its event loop watched.
///
///     watched                        says when the window is there
///     watched ACCESS REFRESH STEP…   signed in, and says what each step costs
///
/// A step is a location to open, "scroll" for the longest list on the page, or the name of something
/// to press for as long as it is there.
int main(int argc, char** argv)
{
    WatchedApplication application(argc, argv);
    engine::ViewController controller(1280, 720, engine::Project("data"));
    if (!controller.engine())
        return 1;
    runner::registerPlugins(*controller.engine());
    const auto arguments = application.arguments().mid(1);
    const auto store = std::make_shared<MemoryStore>();
    if (!arguments.isEmpty())
        store->items = { { "access_token", arguments[0] }, { "refresh_token", arguments[1] } };
    controller.engine()->registrarForPlugin("Watched")->services.add<engine::SecureStore>(store);

    auto* window = qobject_cast<QQuickWindow*>(QGuiApplication::allWindows().first());
    QObject::connect(window, &QQuickWindow::frameSwapped, [] { say("shown", std::chrono::microseconds(std::clock())); });
    controller.engine()->setNextFrameCallback([window] { window->show(); });
    controller.forceRedraw();
    if (!arguments.isEmpty()) {
        Hand hand(application, *window);
        hand.settle();
        say("start", application.takeLongest());
        for (const auto& step : arguments.mid(2))
            take(step, application, hand);
    }
    return application.exec();
}
