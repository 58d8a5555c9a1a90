#include "harness/stage.h"

#include "core/access/popups.h"
#include "core/design/icon_provider.h"
#include "core/design/look.h"
#include "core/design/toasts.h"
#include "core/network/network_service.h"
#include "core/storage/preferences.h"
#include "core/storage/secure_storage.h"
#include "core/system/addresses.h"
#include "core/system/pictures.h"

#include <QAccessible>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QRegularExpression>
#include <QSettings>
#include <QStyleHints>

namespace palindorvex {

namespace {

bool isNamed(QQuickItem* item, const QString& name)
{
    if (item->objectName() == name)
        return true;
    auto* accessible = QAccessible::queryAccessibleInterface(item);
    if (!accessible)
        return false;
    const auto spoken = accessible->text(QAccessible::Name);
    // A control takes its text for its name, but only where a screen reader runs.
    return (spoken.isEmpty() ? item->property("text").toString() : spoken) == name;
}

/// The topmost item of that name that a person sees, because popups lie over the page. A page that
/// is still being made has an opacity of 0.
QQuickItem* findIn(QQuickItem* item, const QString& name)
{
    if (!item->isVisible() || item->opacity() == 0)
        return nullptr;
    const auto children = item->childItems();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        if (auto* found = findIn(*child, name))
            return found;
    }
    return isNamed(item, name) ? item : nullptr;
}

/// Waits until popups have opened and closed, as somebody does who sees them. A test in a hurry has
/// presses of its own.
void awaitPopups(const QQuickWindow& window)
{
    std::ignore = QTest::qWaitFor([&] { return !isAnyMoving(window); }, 2000);
}

}

void prepareViews()
{
    static const bool once = [] {
        applyLook();
        // A blinking cursor would never let settle() come to an end.
        QGuiApplication::styleHints()->setCursorFlashTime(0);
        return true;
    }();
    Q_UNUSED(once)
}

Stage::Stage(Pace pace)
    : service(pace)
{
    // QML only writes its errors to the log, such as a wrong name of an icon.
    QTest::failOnWarning(QRegularExpression("^qrc:/qt/qml/Palindorvex/"));
    // A press beside the window would do nothing.
    QTest::failOnWarning(QRegularExpression("outside target window"));
    QGuiApplication::setOrganizationName("Palindorvex");
    QGuiApplication::setApplicationName("palindorvex-test");
    QSettings().clear();
    provideServices();
}

void Stage::provideServices()
{
    container.replace<engine::SecureStore>(platformSecureStorageProvider, secureStore);
    container.replace<engine::UrlLauncher>(urlLauncherProvider, launcher);
    container.replace(serviceAddressProvider, std::make_shared<ServiceAddress>(service.url()));
}

Stage::~Stage() { close(); }

void Stage::close()
{
    if (QTest::currentTestFailed() && m_window) {
        // Not in the test's home, which the next run removes.
        const QDir folder(QCoreApplication::applicationDirPath());
        const auto file = folder.filePath(QTest::currentTestFunction() + QString(".png"));
        picture().save(file);
        qInfo("This is what the window showed: %s", qPrintable(file));
    }
    // Views hold controllers, and controllers hold services of the container. So the views go
    // first.
    m_page.reset();
    m_window.reset();
    // The rows of a list are deleted a turn later, and then look in the QML engine for the pictures
    // that they were loading.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    // A test that has ended early may leave a form that is still being saved. Its answer goes to
    // the QML engine, which therefore stays.
    if (QTest::currentTestFailed())
        m_engine.release();
    m_engine.reset();
}

void Stage::signIn(const QString& phone)
{
    const auto tokens = service.signIn(phone);
    secureStore->items["access_token"] = tokens.access;
    secureStore->items["refresh_token"] = tokens.refresh;
    container.read(authStateProvider)->setSignedIn();
}

void Stage::restart(const std::function<void()>& letGo)
{
    QHash<QString, QVariant> stored;
    for (const auto& key : QSettings().allKeys())
        stored.insert(key, QSettings().value(key));
    // Without this, requests that still wait for an answer would go on.
    container.read(authStateProvider)->endSession();
    letGo();
    close();
    std::destroy_at(&container);
    QSettings settings;
    settings.clear();
    for (auto item = stored.cbegin(); item != stored.cend(); ++item)
        settings.setValue(item.key(), item.value());
    std::construct_at(&container);
    provideServices();
    container.read(authStateProvider)->setSignedIn();
}

QQuickItem* Stage::open(const QString& page, const QVariantMap& properties, QSize size)
{
    prepareViews();
    m_page.reset();
    if (!m_engine) {
        m_engine = std::make_unique<QQmlEngine>();
        m_engine->addImportPath("qrc:/qt/qml");
        m_engine->addImageProvider("icon", new IconProvider);
        Pictures::serve(*m_engine);
        QQmlComponent component(m_engine.get());
        component.setData("import QtQuick\nimport Palindorvex.Core\n"
                          "Window { color: Theme.surface; LayoutMirroring.enabled: true; "
                          "LayoutMirroring.childrenInherit: true }",
            QUrl());
        m_window.reset(qobject_cast<QQuickWindow*>(component.create()));
        if (!m_window)
            qFatal("%s", qPrintable(component.errorString()));
        m_engine->setIncubationController(m_window->incubationController());
    }
    m_window->resize(size);
    m_window->show();

    QQmlComponent component(m_engine.get(), QUrl("qrc:/qt/qml/Palindorvex/" + page + ".qml"));
    if (!component.isReady())
        qFatal("%s", qPrintable(component.errorString()));
    m_page.reset(qobject_cast<QQuickItem*>(component.createWithInitialProperties(properties)));
    if (!m_page)
        qFatal("%s", qPrintable(component.errorString()));
    m_page->setParentItem(m_window->contentItem());
    auto* room = m_window->contentItem();
    const auto fill = [this, room] { m_page->setSize(room->size()); };
    QObject::connect(room, &QQuickItem::widthChanged, m_page.get(), fill);
    QObject::connect(room, &QQuickItem::heightChanged, m_page.get(), fill);
    fill();
    // Without a window manager, nobody else gives the window the keyboard.
    m_window->requestActivate();
    if (!QTest::qWaitForWindowActive(m_window.get()))
        qFatal("the window did not show");
    return m_page.get();
}

QObject* Stage::popUp(const QString& dialog, QVariantMap properties, QSize size)
{
    auto* page = open("Core/Error404", {}, size);
    properties.insert({ { "parent", QVariant::fromValue(page) }, { "visible", true } });
    QQmlComponent component(m_engine.get(), QUrl("qrc:/qt/qml/Palindorvex/" + dialog + ".qml"));
    auto* popup = component.createWithInitialProperties(properties);
    if (!popup)
        qFatal("%s", qPrintable(component.errorString()));
    popup->setParent(page);
    return popup;
}

QQuickItem* Stage::find(const QString& name)
{
    // Only after this do controls have their names for a screen reader.
    QAccessible::setActive(true);
    return findIn(m_window->contentItem(), name);
}

QQuickItem* Stage::await(const QString& name, int milliseconds)
{
    QQuickItem* found = nullptr;
    if (!QTest::qWaitFor([&] { return (found = find(name)) != nullptr; }, slowness * milliseconds))
        QTest::qFail(qPrintable("nothing on screen is named " + name), __FILE__, __LINE__);
    return found;
}

std::optional<QPoint> Stage::placeToPress(const QString& name)
{
    if (!await(name))
        return {};
    // A popup that is closing over the item would take the press, even where a busy machine doesn't
    // paint that.
    awaitPopups(*m_window);
    // The item is looked for once it has stopped moving, and may have been replaced by what has
    // loaded meanwhile.
    settle(30);
    const QQuickItem* item = nullptr;
    const auto place = [&] {
        return item->mapToScene(QPointF(item->width() / 2, item->height() / 2)).toPoint();
    };
    // An item that is being laid out may lie outside the window for a moment.
    const QRect sight({}, m_window->size());
    const auto takesPresses
        = [&] { return (item = find(name)) && item->isEnabled() && sight.contains(place()); };
    if (!QTest::qWaitFor(takesPresses, 1000) && !item) {
        QTest::qFail(qPrintable(name + " went before it was pressed"), __FILE__, __LINE__);
        return {};
    }
    return place();
}

void Stage::click(const QString& name)
{
    if (const auto place = placeToPress(name))
        click(*place);
}

void Stage::click(QPoint place) { QTest::mouseClick(m_window.get(), Qt::LeftButton, {}, place); }

void Stage::doubleClick(const QString& name)
{
    const auto place = placeToPress(name);
    if (!place)
        return;
    // The clicks of QTest are too far apart in time for a double click, or nothing happens between
    // them.
    static quint64 time = 0;
    time += 10'000;
    const auto send = [&](QEvent::Type type, Qt::MouseButtons held) {
        QMouseEvent event(
            type, *place, m_window->mapToGlobal(*place), Qt::LeftButton, held, Qt::NoModifier);
        event.setTimestamp(time);
        QCoreApplication::sendEvent(m_window.get(), &event);
    };
    for (const bool isSecond : { false, true }) {
        send(QEvent::MouseButtonPress, Qt::LeftButton);
        if (isSecond)
            send(QEvent::MouseButtonDblClick, Qt::LeftButton);
        send(QEvent::MouseButtonRelease, Qt::NoButton);
        QTest::qWait(80);
        time += 80;
    }
}

void Stage::type(const QString& text)
{
    awaitPopups(*m_window);
    typeAtOnce(text);
}

void Stage::typeAtOnce(const QString& text)
{
    for (const auto character : text) {
        // QTest's keys know only Latin letters, so all others are sent as an input method does. A
        // blank is a key of its own, because it also presses the button that has the keyboard.
        const int key = character == '\n' ? int(Qt::Key_Return)
            : character == '\t'           ? int(Qt::Key_Tab)
            : character == ' '            ? int(Qt::Key_Space)
                                          : 0;
        // The system announces each key press by a ShortcutOverride.
        for (const auto type : { QEvent::ShortcutOverride, QEvent::KeyPress, QEvent::KeyRelease }) {
            QKeyEvent event(type, key, Qt::NoModifier, QString(character));
            QCoreApplication::sendEvent(m_window.get(), &event);
        }
    }
}

void Stage::press(Qt::Key key, Qt::KeyboardModifiers modifiers)
{
    awaitPopups(*m_window);
    QTest::keyClick(m_window.get(), key, modifiers);
}

void Stage::drag(QPoint place, QPoint way)
{
    constexpr int steps = 10;
    QTest::mousePress(m_window.get(), Qt::LeftButton, {}, place);
    for (int step = 1; step <= steps; ++step)
        QTest::mouseMove(m_window.get(), place + way * step / steps, 8);
    QTest::mouseRelease(m_window.get(), Qt::LeftButton, {}, place + way, 8);
}

void Stage::turnWheel(QPoint place, int notches)
{
    for (int notch = 0; notch < std::abs(notches); ++notch) {
        QWheelEvent wheel(place, m_window->mapToGlobal(place), {}, { 0, notches > 0 ? -120 : 120 },
            Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(m_window.get(), &wheel);
        QTest::qWait(20);
    }
}

QString Stage::notice()
{
    const auto toasts = container.read(toastsProvider);
    return toasts->index(0).data(Toasts::MessageRole).toString();
}

void Stage::settle(int quietMilliseconds)
{
    auto last = picture();
    for (int tries = 0; tries < 40; ++tries) {
        QTest::qWait(quietMilliseconds);
        auto now = picture();
        if (now == last)
            break;
        last = std::move(now);
    }
}

QImage Stage::picture() { return m_window->grabWindow(); }

}
