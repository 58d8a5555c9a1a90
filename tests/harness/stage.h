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

/// How much longer everything takes in a sanitized build.
#if __has_feature(address_sanitizer)
constexpr int slowness = 6;
#else
constexpr int slowness = 1;
#endif

/// What the application does at its start, once a program. A stage does it before its first page.
void prepareViews();

/// What a test plays on: a container with native services in memory, and the stand-in of the
/// service to talk to. With `open`, a window with one screen in it.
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

    /// With the tokens of the shop's owner, or of the phone number's.
    void signIn(const QString& phone = StandIn::phone);
    /// Kills the program, whatever is under way, and starts it again with the same user. Only what
    /// it had stored by then is there. The test lets go of its own pages in between.
    void restart(const std::function<void()>& letGo = [] {});

    /// Shows one QML file of a module, such as "News/NewsScreen", in a window of that size.
    QQuickItem* open(
        const QString& page, const QVariantMap& properties = {}, QSize size = { 1280, 720 });
    /// Shows a dialog or sheet of a module over a page.
    QObject* popUp(const QString& dialog, QVariantMap properties = {}, QSize size = { 1280, 720 });
    QQuickWindow& window() { return *m_window; }
    /// The visible item of that objectName or Accessible name, popups included; null when there is
    /// none.
    QQuickItem* find(const QString& name);
    /// Waits until there is such an item; fails the test otherwise.
    QQuickItem* await(const QString& name, int milliseconds = 15'000);
    /// As somebody who has seen what lies there.
    void click(const QString& name);
    void click(QPoint place);
    /// Twice in the same place, as fast as a hand does: what the first press has led to is there by
    /// then.
    void doubleClick(const QString& name);
    void type(const QString& text);
    /// As somebody who waits for nothing; "\n" is Enter, and "\t" Tab.
    void typeAtOnce(const QString& text);
    /// Presses the mouse there, moves it that far and lets go.
    void drag(QPoint place, QPoint way);
    /// Towards the user, which scrolls down; away with a number below 0.
    void turnWheel(QPoint place, int notches = 1);
    void press(Qt::Key key, Qt::KeyboardModifiers modifiers = Qt::NoModifier);

    /// What the newest notice says; empty when there is none.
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
