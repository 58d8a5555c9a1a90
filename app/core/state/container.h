#pragma once

#include <QHash>
#include <QObject>

#include <functional>
#include <memory>

namespace palindorvex {

class Container;

enum class Lifetime {
    Run, ///< Made on first use, kept until the program ends.
    Session, ///< Kept as with Run, but reset at each sign-out: it belongs to one user.
    Watched, ///< Kept for as long as somebody holds what `read` gave.
    Own, ///< Each reader gets one of its own: what a page shows and sends is nobody else's.
};

/// Tells how one service or controller is made. Define it `inline const` beside its class.
///
/// QML reaches a controller by its provider's name: App.watch(page, "newsControllerProvider").
template <class T> struct Provider {
    using Create = std::function<std::shared_ptr<T>(Container&)>;

    Provider(const char* name, Lifetime lifetime, Create create);
    Provider(const Provider&) = delete;

    const char* name;
    Lifetime lifetime;
    Create create;
};

/// An object that wants to know when its last user has let go of it.
class Disposable {
public:
    virtual ~Disposable() = default;
    /// Closes streams and timers, since nobody watches the object any more.
    virtual void dispose() = 0;
    /// Returns to the first state, since the user has signed out.
    virtual void reset() = 0;
};

/// Makes and keeps services and controllers by their providers. The only global of the application.
class Container {
public:
    Container();
    ~Container();
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;

    /// The container of the running application, or of the running test.
    static Container& current();

    /// The object of this provider; its `lifetime` says whether others get the same one. Holding
    /// the object counts as watching it.
    template <class T> std::shared_ptr<T> read(const Provider<T>& provider)
    {
        const auto held = hold(provider.name, provider.lifetime, [&] {
            const auto made = provider.create(*this);
            return Made { made, made.get(), asDisposable(made.get()) };
        });
        return { held, static_cast<T*>(held->object) };
    }

    /// Puts a test's own object in place. Call it before the first read.
    template <class T> void replace(const Provider<T>& provider, std::shared_ptr<T> object)
    {
        putInPlace(
            provider.name, provider.lifetime, { object, object.get(), asDisposable(object.get()) });
    }

    /// The object of this provider if there is one now. Unlike `read`, this makes none.
    template <class T> std::shared_ptr<T> existing(const Provider<T>& provider) const
    {
        const auto held = find(provider.name);
        return held ? std::shared_ptr<T>(held, static_cast<T*>(held->object)) : nullptr;
    }

    /// Resets all objects that belong to the session.
    void endSession();

    /// The controller of that name, for QML.
    std::shared_ptr<QObject> readObject(const QString& name);

private:
    template <class T> friend struct Provider;

    struct Made {
        std::shared_ptr<void> owner;
        void* object = nullptr;
        Disposable* disposable = nullptr;
    };
    /// Lives as long as anybody holds the object; its end disposes the object.
    struct Hold;
    using Reader = std::function<std::shared_ptr<QObject>(Container&)>;

    template <class T> static Disposable* asDisposable(T* object)
    {
        if constexpr (std::is_base_of_v<Disposable, T>)
            return object;
        else
            return nullptr;
    }
    std::shared_ptr<Hold> hold(
        const char* name, Lifetime lifetime, const std::function<Made()>& make);
    std::shared_ptr<Hold> find(const char* name) const;
    void keep(const std::shared_ptr<Hold>& held, Lifetime lifetime);
    void putInPlace(const char* name, Lifetime lifetime, Made made);
    static QHash<QString, Reader>& readers();
    /// Whether no provider had this name until now. An object is found by its provider's name, and
    /// cast to that provider's type.
    static bool isNewName(const char* name);

    QHash<QString, std::weak_ptr<Hold>> m_holds;
    QList<std::shared_ptr<Hold>> m_kept;
    QList<std::weak_ptr<Hold>> m_ofSession;
};

struct Container::Hold {
    explicit Hold(Made made)
        : owner(std::move(made.owner))
        , object(made.object)
        , disposable(made.disposable)
    {
    }
    ~Hold()
    {
        if (disposable)
            disposable->dispose();
    }
    std::shared_ptr<void> owner;
    void* object;
    Disposable* disposable;
};

template <class T>
Provider<T>::Provider(const char* name, Lifetime lifetime, Create create)
    : name(name)
    , lifetime(lifetime)
    , create(std::move(create))
{
    Q_ASSERT_X(Container::isNewName(name), "Provider", name);
    if constexpr (std::is_base_of_v<QObject, T>) {
        Container::readers().insert(name, [this](Container& container) {
            const auto object = container.read(*this);
            return std::shared_ptr<QObject>(object, static_cast<QObject*>(object.get()));
        });
    }
}

}
