#pragma once

#include <QTimer>

#include <coroutine>
#include <memory>

namespace palindorvex {

/// Lets a coroutine wait for a signal, for the time `most` at the longest; -1 stands for ever:
///
///     co_await NextSignal { this, &Controller::changed };
///
/// qCoro() goes on once more for each further signal of the same turn of the event loop, and the
/// program crashes there.
template <class Object, class Signal> struct NextSignal {
    Object* object;
    Signal signal;
    std::chrono::milliseconds most { -1 };

    bool await_ready() const noexcept { return false; }
    void await_suspend(std::coroutine_handle<> waiting) const
    {
        const auto goOn = [waiting, isOver = std::make_shared<bool>()] {
            if (!std::exchange(*isOver, true))
                waiting.resume();
        };
        QObject::connect(object, signal, object, goOn,
            Qt::ConnectionType(Qt::QueuedConnection | Qt::SingleShotConnection));
        if (most.count() >= 0)
            QTimer::singleShot(most, object, goOn);
    }
    void await_resume() const noexcept { }
};
template <class Object, class Signal, class... Most>
NextSignal(Object*, Signal, Most...) -> NextSignal<Object, Signal>;

}
