#pragma once

#include "engine/services.h"

#include <QMap>
#include <QTimer>

namespace palindorvex {

/// A secure store in memory that answers in the next turn, as a real one does.
class MemoryStore : public engine::SecureStore {
public:
    QMap<QString, QString> items;
    /// The error with which every operation fails, until it is set back.
    Error error = Error::None;

    void read(const QString& key, Callback callback) override
    {
        later(callback, [this, key]() -> Outcome {
            return items.contains(key) ? Outcome { Error::None, items[key], {} }
                                       : Outcome { Error::NotFound, {}, {} };
        });
    }
    void write(const QString& key, const QString& value, Callback callback) override
    {
        later(callback, [this, key, value]() -> Outcome {
            items[key] = value;
            return {};
        });
    }
    void remove(const QString& key, Callback callback) override
    {
        later(callback, [this, key]() -> Outcome {
            return { items.remove(key) ? Error::None : Error::NotFound, {}, {} };
        });
    }

private:
    void later(Callback callback, std::function<Outcome()> operation)
    {
        QTimer::singleShot(0, [this, callback, operation] {
            callback(
                error == Error::None ? operation() : Outcome { error, {}, "the store is locked" });
        });
    }
};

/// Opens nothing, and remembers the addresses that the program wanted to open.
class RecordingLauncher : public engine::UrlLauncher {
public:
    QList<QUrl> opened;
    bool accepts = true;

    bool open(const QUrl& address) override
    {
        opened.append(address);
        return accepts;
    }
};

}
