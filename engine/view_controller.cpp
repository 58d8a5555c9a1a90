#include "engine/running_program.h"
#include "engine/services.h"

#include <QDeadlineTimer>
#include <QDir>
#include <QFontDatabase>
#include <QGuiApplication>
#include <QLibrary>
#include <QLoggingCategory>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QScreen>

#include <map>

#ifdef Q_OS_WIN
#include <qt_windows.h>
#endif

namespace palindorvex::engine {

namespace {

Q_LOGGING_CATEGORY(log, "palindorvex.engine")

/// Makes the window, in which everything is mirrored, popups too: the application reads from right
/// to left. To ask Qt for its direction in JavaScript would delay the first frame.
QQuickWindow* createWindow(QQmlEngine& qml)
{
    QQmlComponent component(&qml);
    component.setData("import QtQuick\n"
                      "Window {\n"
                      "    LayoutMirroring.enabled: true\n"
                      "    LayoutMirroring.childrenInherit: true\n"
                      "}",
        QUrl());
    auto* window = qobject_cast<QQuickWindow*>(component.create());
    if (!window)
        qCWarning(log) << "no window:" << component.errorString();
    return window;
}

#ifdef Q_OS_WIN
/// Lets the host put this window into its own: without a frame, and seen as soon as the host's
/// window is.
void makeEmbeddable(QQuickWindow& window)
{
    window.setFlag(Qt::FramelessWindowHint);
    SetWindowLongPtrW(
        HWND(window.winId()), GWL_STYLE, WS_CHILD | WS_CLIPCHILDREN | WS_CLIPSIBLINGS);
}
#endif

}

class ViewController::Private : public QObject, public Engine, public View {
public:
    Private(int width, int height, const Project& project)
        : m_project(project)
    {
        m_window.reset(createWindow(m_qml));
        m_library.setFileName(QDir(QCoreApplication::applicationDirPath())
                .filePath(QString::fromStdString((project.folder / "app").string())));
        m_library.setLoadHints(QLibrary::PreventUnloadHint);
        if (!m_window)
            return;
        m_window->resize(width, height);
        m_window->installEventFilter(this);
        connect(qGuiApp, &QGuiApplication::commitDataRequest, this, &Private::letClose);
        connect(&m_laterStarts, &LaterStarts::arrived, this, &Private::comeForward);
        // Without this, QML makes nothing asynchronously.
        m_qml.setIncubationController(m_window->incubationController());
#ifdef Q_OS_WIN
        makeEmbeddable(*m_window);
#endif
        m_entry = ApplicationEntry(m_library.resolve("palindorvex_start"));
        if (!m_entry)
            qCWarning(log) << m_library.errorString();
    }

    ~Private() override { m_application.reset(); }

    bool isRunnable() const { return m_window && m_entry; }

    PluginRegistrar* registrarForPlugin(const std::string& registrationName) override
    {
        return &m_registrars.try_emplace(registrationName, m_services).first->second;
    }

    void setNextFrameCallback(std::function<void()> callback) override
    {
        m_nextFrame = std::move(callback);
    }

    void reloadSystemFonts() override { Q_EMIT qGuiApp->fontDatabaseChanged(); }

    NativeWindow nativeWindow() const override { return NativeWindow(m_window->winId()); }

    /// Draws a frame. The application starts with the first one, when the host has registered its
    /// plug-ins.
    void redraw()
    {
        if (!m_application)
            m_application.reset(m_entry({ m_qml, *m_window, m_services, arguments() }));
#ifdef Q_OS_WIN
        // The window lies in that of the host, which is still hidden. What it will show is drawn
        // now.
        m_window->show();
        if (!m_window->isExposed())
            m_window->grabWindow();
#endif
        m_window->requestUpdate();
        if (const auto callback = std::exchange(m_nextFrame, {}))
            callback();
    }

    /// Whether the window may close now. The application may have to ask the user first.
    bool mayClose()
    {
        const bool isAsked = m_application && m_closing.hasExpired();
        const auto closeLater = [this] {
            letClose();
            close();
        };
        if (isAsked && !m_application->mayClose(closeLater)) {
            // The user may have closed the window from the task bar, and would not see the
            // question.
            comeForward();
            return false;
        }
        m_laterStarts.ignore();
        return true;
    }

    /// Lets the window close within the next minute without a question: the user has answered it,
    /// or the system ends and waits for nobody.
    void letClose() { m_closing.setRemainingTime(std::chrono::minutes(1)); }

    bool eventFilter(QObject*, QEvent* event) override
    {
        if (event->type() != QEvent::Close || mayClose())
            return false;
        event->ignore();
        return true;
    }

private:
#ifdef Q_OS_WIN
    HWND hostWindow() const { return GetAncestor(HWND(m_window->winId()), GA_ROOT); }
    void close() { PostMessageW(hostWindow(), WM_CLOSE, 0, 0); }
    void comeForward()
    {
        if (IsIconic(hostWindow()))
            ShowWindow(hostWindow(), SW_RESTORE);
        SetForegroundWindow(hostWindow());
    }
#else
    void close() { m_window->close(); }
    void comeForward()
    {
        if (m_window->windowStates() & Qt::WindowMinimized)
            m_window->showNormal();
        m_window->raise();
        m_window->requestActivate();
    }
#endif

    QStringList arguments() const
    {
        QStringList arguments;
        for (const auto& argument : m_project.entryArguments)
            arguments.append(QString::fromStdString(argument));
        return arguments;
    }

    Project m_project;
    Services m_services;
    std::map<std::string, PluginRegistrar> m_registrars;
    QQmlEngine m_qml;
    std::unique_ptr<QQuickWindow> m_window;
    QLibrary m_library;
    ApplicationEntry m_entry = nullptr;
    std::unique_ptr<Application> m_application;
    std::function<void()> m_nextFrame;
    /// Until this time, the window closes without asking the user; see letClose().
    QDeadlineTimer m_closing;
    LaterStarts m_laterStarts;
};

ViewController::ViewController(int width, int height, const Project& project)
{
    ensureApplication();
    m_private = std::make_unique<Private>(width, height, project);
}

ViewController::~ViewController()
{
    m_private.reset();
    // All that is still under way has to end with the view, and not in the host's own event loop,
    // which goes on for a while.
    delete qApp;
}

Engine* ViewController::engine() const
{
    return m_private->isRunnable() ? m_private.get() : nullptr;
}

View* ViewController::view() const { return m_private->isRunnable() ? m_private.get() : nullptr; }

void ViewController::forceRedraw() { m_private->redraw(); }

std::optional<std::intptr_t> ViewController::handleTopLevelWindowProc(
    NativeWindow, unsigned message, std::uintptr_t word, std::intptr_t)
{
    // Windows sends these messages only to the host's window, and Qt sees only those of its own
    // child window.
    constexpr unsigned close = 0x0010;
    constexpr unsigned endSession = 0x0016;
    constexpr unsigned settingChange = 0x001A;
    if (message == close && !m_private->mayClose())
        return 0;
    if (message == endSession && word)
        m_private->letClose();
    if (message == settingChange) {
        QEvent change(QEvent::ThemeChange);
        QCoreApplication::sendEvent(qApp, &change);
    }
    return std::nullopt;
}

unsigned dpiForMonitor(void*)
{
    ensureApplication();
    return unsigned(96 * QGuiApplication::primaryScreen()->devicePixelRatio());
}

void resyncOutputStreams() { std::fflush(nullptr); }

}
