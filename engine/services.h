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

// The interfaces of the native services, which the application gets from the engine.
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
    /// Opens an address; false when no program takes it.
    virtual bool open(const QUrl& address) = 0;
};

/// The file dialogs of the operating system.
class FileSelector {
public:
    struct Filter {
        QString name;
        /// Endings without a dot, such as "png". Empty for every file.
        QStringList extensions;
    };
    using Callback = std::function<void(QStringList paths)>;

    virtual ~FileSelector() = default;
    /// Lets the user choose one file, or several. The callback gets their paths, and none when the
    /// user cancelled.
    virtual void open(const QString& title, const Filter& filter, bool several, Callback callback)
        = 0;
    virtual void save(const QString& title, const QString& fileName, Callback callback) = 0;
};

/// Links with which the application was opened.
class DeepLinks {
public:
    virtual ~DeepLinks() = default;
    virtual QUrl initialLink(const QStringList& arguments) const = 0;
};

/// Tells which emoji this system can draw.
class EmojiSupport {
public:
    virtual ~EmojiSupport() = default;
    virtual bool canShow(const QString& emoji) const = 0;
};

/// Push messages, and the notifications of the system that show them.
class PushCore {
public:
    struct Notification {
        int id = 0;
        QString title;
        QString body;
        /// The bytes of a picture file; empty for none.
        QByteArray picture;
        /// Data that the application gets back when the user taps the notification.
        QByteArray payload;
    };

    virtual ~PushCore() = default;
    virtual bool isAvailable() const = 0;

    // These are called only where isAvailable() is true.
    /// Asks the user to allow notifications, and calls the function with the payload of each one
    /// that is tapped.
    virtual void start(std::function<void(QByteArray payload)>) { }
    /// Gives the token by which the service reaches this device; empty when there is none.
    virtual void token(std::function<void(QString)> callback) { callback({}); }
    virtual void show(const Notification&) { }
};

/// Asks for what the user has to allow this program.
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

    /// The registered service; null when the host registered none.
    template <class Interface> std::shared_ptr<Interface> get() const
    {
        const auto found = m_services.find(typeid(Interface));
        return found == m_services.end() ? nullptr
                                         : std::static_pointer_cast<Interface>(found->second);
    }

private:
    std::unordered_map<std::type_index, std::shared_ptr<void>> m_services;
};

/// What the engine gives to the application when it starts.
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
    /// Called when the user closes the window. False keeps it open until the application calls
    /// `close`.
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
