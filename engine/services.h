#pragma once

#include "engine/embedding.h"

#include <QByteArray>
#include <QString>
#include <QUrl>

#include <functional>
#include <memory>
#include <typeindex>
#include <unordered_map>

class QQmlEngine;
class QQuickWindow;

// The application's side of the engine: the native services, behind interfaces.
namespace palindorvex::engine {

/// The operating system's store for secrets. Every answer comes later, on the main thread.
class SecureStore {
public:
    enum class Error { None, NotFound, AlreadyExists, Unavailable, Other };
    struct Outcome {
        Error error = Error::None;
        QString value;
        QString errorText;
    };
    using Callback = std::function<void(Outcome)>;

    virtual ~SecureStore() = default;
    virtual void read(const QString& key, Callback callback) = 0;
    virtual void write(const QString& key, const QString& value, Callback callback) = 0;
    virtual void remove(const QString& key, Callback callback) = 0;
};

/// Hands addresses to the operating system.
class UrlLauncher {
public:
    virtual ~UrlLauncher() = default;
    /// Whether a program took the address.
    virtual bool open(const QUrl& address) = 0;
};

/// The file dialogs of the operating system.
class FileSelector {
public:
    struct Filter {
        QString name;
        /// Without a dot: "png". Empty for every file.
        QStringList extensions;
    };
    using Callback = std::function<void(QStringList paths)>;

    virtual ~FileSelector() = default;
    /// Gives the chosen paths, or none when the user cancelled.
    virtual void open(const QString& title, const Filter& filter, bool several, Callback callback)
        = 0;
    virtual void save(const QString& title, const QString& fileName, Callback callback) = 0;
};

/// Links that opened the application.
class DeepLinks {
public:
    virtual ~DeepLinks() = default;
    virtual QUrl initialLink(const QStringList& arguments) const = 0;
};

/// Which emoji this system can draw.
class EmojiSupport {
public:
    virtual ~EmojiSupport() = default;
    virtual bool canShow(const QString& emoji) const = 0;
};

/// Messages that the service pushes to the device.
class PushCore {
public:
    struct Notification {
        int id = 0;
        QString title;
        QString body;
        /// An encoded picture, or nothing.
        QByteArray picture;
        /// Comes back when the user taps the notification.
        QByteArray payload;
    };

    virtual ~PushCore() = default;
    virtual bool isAvailable() const = 0;

    // Only asked for where it is available.
    /// Asks the user for leave to show notifications, and tells of each one that is tapped.
    virtual void start(std::function<void(QByteArray payload)>) { }
    /// Where messages reach this device; empty while there is no such place.
    virtual void token(std::function<void(QString)> callback) { callback({}); }
    virtual void show(const Notification&) { }
};

/// What the user allows this program.
class Permissions {
public:
    virtual ~Permissions() = default;
    virtual void microphone(std::function<void(bool allowed)> callback) = 0;
};

/// The native services that the host has registered, by their interface.
class PALINDORVEX_ENGINE Services {
public:
    template <class Interface> void add(std::shared_ptr<Interface> service)
    {
        m_services[typeid(Interface)] = std::move(service);
    }

    /// Null when the host registered none.
    template <class Interface> std::shared_ptr<Interface> get() const
    {
        const auto found = m_services.find(typeid(Interface));
        return found == m_services.end() ? nullptr
                                         : std::static_pointer_cast<Interface>(found->second);
    }

private:
    std::unordered_map<std::type_index, std::shared_ptr<void>> m_services;
};

/// What the application gets when it starts.
struct Context {
    QQmlEngine& qml;
    QQuickWindow& window;
    const Services& services;
    QStringList arguments;
};

/// The running application; the engine owns it until the view closes.
class Application {
public:
    virtual ~Application() = default;
    /// The user closes the window. False keeps it open, until the application calls `close`.
    virtual bool mayClose(std::function<void()>) { return true; }
};

/// The application library's entry, exported under the name "palindorvex_start".
using ApplicationEntry = Application* (*)(const Context&);

class PluginRegistrar {
public:
    explicit PluginRegistrar(Services& services)
        : services(services)
    {
    }
    Services& services;
};

}
