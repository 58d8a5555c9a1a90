#include "engine/services.h"
#include "harness/memory_store.h"
#include "runner/plugin_registrant.h"
#include "watched_application.h"

#include <QElapsedTimer>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTimer>

#include <cstdio>
#include <ctime>

using namespace palindorvex;
using namespace std::chrono_literals;

namespace {

void say(const QString& what, double figure)
{
    std::printf("%s\t%.3f\n", qPrintable(what), figure);
    std::fflush(stdout);
}

/// The visible items for which the test is true, topmost first.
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

/// Whether a part of the page is still loading. On a busy machine the service's answers come late,
/// and nothing moves until then.
bool isLoading(const QQuickItem* item)
{
    constexpr int loading = 2;
    // A Loader that is still creating its item is invisible, so it is tested before visibility.
    return (item->inherits("QQuickLoader") && item->property("status").toInt() == loading)
        || (item->isVisible()
            && (item->inherits("palindorvex::Skeleton")
                || std::ranges::any_of(item->childItems(), isLoading)));
}

void wait(std::chrono::milliseconds time)
{
    QEventLoop loop;
    QTimer::singleShot(time, &loop, &QEventLoop::quit);
    loop.exec();
}

/// Uses the window as a person does.
class Hand {
public:
    Hand(WatchedApplication& application, QQuickWindow& window)
        : m_application(application)
        , m_window(window)
    {
        QObject::connect(
            &m_window, &QQuickWindow::frameSwapped, &m_window, [this] { ++m_pictures; });
    }

    /// Waits until nothing loads or moves any more, except for a blinking cursor. Gives up after
    /// ten tries, because some pages never stand still.
    void settle()
    {
        for (int tries = 0; tries < 10; ++tries) {
            m_pictures = 0;
            m_application.takeWork();
            wait(500ms);
            if (m_pictures <= 2 && m_application.takeWork() <= 15
                && !isLoading(m_window.contentItem()))
                return;
        }
    }

    /// The number of frames that are drawn in two seconds while nobody does anything.
    int rest()
    {
        m_pictures = 0;
        wait(std::chrono::seconds(2));
        return m_pictures;
    }

    /// Opens a location, and returns the milliseconds until the whole page is there.
    double open(const QString& location)
    {
        QElapsedTimer clock;
        clock.start();
        // The page is opened by an event, as a person's press would do it.
        QMetaObject::invokeMethod(
            core("Router"), "go", Qt::QueuedConnection, Q_ARG(QString, location));
        do {
            // Looking through all items slows the page down, so it is done only every 5 ms.
            wait(5ms);
        } while (isLoading(m_window.contentItem()) && !clock.hasExpired(5000));
        const auto whole = double(clock.elapsed());
        settle();
        return whole;
    }
    /// Presses the topmost item with this name. Returns false if there is none.
    bool press(const QString& name)
    {
        const auto items = itemsWhere(m_window.contentItem(),
            [&](const QQuickItem* item) { return item->objectName() == name; });
        return !items.isEmpty() && QMetaObject::invokeMethod(items.first(), "clicked");
    }

    /// Drags the scroll bar of the page's longest list to its end and back.
    void drag()
    {
        auto* list = longestList();
        constexpr int steps = 100;
        for (int step = 1; step <= steps; ++step) {
            // The list is moved by an event, as a person's drag would do it.
            QTimer::singleShot(0, list, [=] {
                // The list's height changes while it scrolls, because it is estimated from the rows
                // in sight.
                const auto height = list->property("contentHeight").toReal() - list->height();
                list->setProperty("contentY", height * (1 - std::abs(2.0 * step / steps - 1)));
            });
            awaitPicture();
        }
    }
    /// Turns the mouse wheel over the longest list, by one notch in each frame.
    void turnWheel()
    {
        auto* list = longestList();
        const auto place = list->mapToScene(list->boundingRect().center());
        for (int notch = 0; notch < 100; ++notch) {
            QCoreApplication::postEvent(&m_window,
                new QWheelEvent(place, m_window.mapToGlobal(place), {}, { 0, -120 }, Qt::NoButton,
                    Qt::NoModifier, Qt::NoScrollPhase, false));
            awaitPicture();
        }
    }
    /// Scrolls up in a conversation, whose older messages are loaded on the way.
    void goBack()
    {
        auto* list = longestList();
        for (int picture = 0; picture < 300; ++picture) {
            // The list is moved by an event, as a person's drag would do it.
            QTimer::singleShot(0, list, [list] {
                const auto top = list->property("originY").toReal();
                const auto place = list->property("contentY").toReal();
                list->setProperty("contentY", std::max(top, place - 160));
            });
            awaitPicture();
        }
    }

private:
    QObject* core(const char* singleton)
    {
        return qmlEngine(&m_window)->singletonInstance<QObject*>(
            qmlTypeId("Palindorvex.Core", 1, 0, singleton));
    }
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
        // The update makes sure that a frame is drawn even if nothing has moved.
        m_window.update();
        loop.exec();
    }

    WatchedApplication& m_application;
    QQuickWindow& m_window;
    int m_pictures = 0;
};

void take(const QString& step, WatchedApplication& application, Hand& hand)
{
    if (step == "pause") {
        wait(25s);
    } else if (step == "rest") {
        say(step, hand.rest());
    } else if (step == "drag" || step == "wheel" || step == "back") {
        application.takeLate();
        step == "drag" ? hand.drag() : step == "wheel" ? hand.turnWheel() : hand.goBack();
        say(step, application.takeLate());
    } else if (step.startsWith('/')) {
        application.takeLongest();
        const auto whole = hand.open(step);
        say(step, application.takeLongest());
        say("whole " + step, whole);
    } else {
        const bool isRepeated = step.endsWith('*');
        while (hand.press(step.chopped(isRepeated)) && isRepeated) { }
        hand.settle();
    }
}

}

/// Runs the application in a window, as its host program does, and measures its event loop.
///
///     watched                        says when the window is there
///     watched ACCESS REFRESH STEP…   signed in, and says what each step costs
///
/// A step is a location to open; "drag" or "wheel" to scroll the longest list of the page; "back"
/// to scroll up in a conversation; "pause" to wait for 25 seconds; "rest" to count the frames that
/// are drawn while nobody does anything; or the name of an item to press, with a "*" to press it
/// for as long as it is there.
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
    QObject::connect(
        window, &QQuickWindow::frameSwapped, window,
        [] { say("shown", 1000.0 * double(std::clock()) / CLOCKS_PER_SEC); },
        // The time is taken when the frame is shown, as in the empty window, and not when the event
        // loop gets to it.
        Qt::ConnectionType(Qt::DirectConnection | Qt::SingleShotConnection));
    controller.engine()->setNextFrameCallback([window] {
        window->show();
        // In a display without a window manager, the window has to ask for the keyboard itself.
        window->requestActivate();
    });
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
