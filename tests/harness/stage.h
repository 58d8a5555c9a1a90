#pragma once

#include "core/state/container.h"
#include "harness/memory_store.h"
#include "service/stand_in.h"

#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTest>

#include <QCoroTask>

namespace palindorvex {

/// How many times longer everything takes in a sanitized build.
#if __has_feature(address_sanitizer)
constexpr int slowness = 6;
#else
constexpr int slowness = 1;
#endif

/// Sets up fonts and style, as the application does at its start. A stage does this before its
/// first page.
void prepareViews();

/// The surroundings of a test: a container with native services in memory, and the stand-in of the
/// service. After `open`, also a window with a page in it.
///
///     Stage stage;
///     stage.signIn();
///     auto news = stage.container.read(newsControllerProvider);
///     stage.open("News/NewsScreen");
///     stage.click("addWatch");
///     stage.type("کتاب");
class Stage {
public:
    explicit Stage(Pace pace = Pace::Fast);
    ~Stage();

    StandIn service;
    Container container;
    std::shared_ptr<MemoryStore> secureStore = std::make_shared<MemoryStore>();
    std::shared_ptr<RecordingLauncher> launcher = std::make_shared<RecordingLauncher>();

    /// Signs in the bookshop's owner, or the user with that phone number.
    void signIn(const QString& phone = StandIn::phone);
    /// Ends the program, whatever is under way, and starts it again with the same user. Only what
    /// it had stored by then is still there. In `letGo`, the test lets go of its own pages.
    void restart(const std::function<void()>& letGo = [] { });

    /// Shows one QML file of a module, such as "News/NewsScreen", in a window of that size.
    QQuickItem* open(
        const QString& page, const QVariantMap& properties = {}, QSize size = { 1280, 720 });
    /// Shows a dialog or sheet of a module over a page.
    QObject* popUp(const QString& dialog, QVariantMap properties = {}, QSize size = { 1280, 720 });
    QQuickWindow& window() { return *m_window; }
    /// The visible item with that `objectName` or name for a screen reader, in popups too; null
    /// when there is none.
    QQuickItem* find(const QString& name);
    /// Waits until find() gives such an item, and fails the test when none comes.
    QQuickItem* await(const QString& name, int milliseconds = 15'000);
    /// Clicks on an item once it stands still and can be pressed, as somebody does who looks first.
    void click(const QString& name);
    void click(QPoint place);
    /// Clicks twice in the same place, as fast as a hand does. What the first click leads to may be
    /// there by the second.
    void doubleClick(const QString& name);
    void type(const QString& text);
    /// Types without waiting for anything. "\n" is Enter, and "\t" is Tab.
    void typeAtOnce(const QString& text);
    /// Presses the mouse at a place, moves it by `way` and lets go.
    void drag(QPoint place, QPoint way);
    /// Turns the mouse wheel towards the user, which scrolls down; a number below 0 scrolls up.
    void turnWheel(QPoint place, int notches = 1);
    void press(Qt::Key key, Qt::KeyboardModifiers modifiers = Qt::NoModifier);

    /// The text of the newest notice; empty when there is none.
    QString notice();
    /// Runs the event loop until nothing is loading or moving any more.
    void settle(int quietMilliseconds = 150);
    QImage picture();

private:
    void provideServices();
    void close();
    std::optional<QPoint> placeToPress(const QString& name);

    std::unique_ptr<QQmlEngine> m_engine;
    std::unique_ptr<QQuickWindow> m_window;
    std::unique_ptr<QQuickItem> m_page;
};

/// Runs the event loop until the operation has ended, and gives its result.
template <class T> T await(QCoro::Task<T>&& task)
{
    std::optional<T> result;
    QCoro::waitFor([](QCoro::Task<T> task, std::optional<T>& result) -> QCoro::Task<> {
        result.emplace(co_await std::move(task));
    }(std::move(task), result));
    return std::move(*result);
}

inline void await(QCoro::Task<>&& task) { QCoro::waitFor(std::move(task)); }

}
