#pragma once

#include "core/system/native_services.h"

#include <QFile>

namespace palindorvex {

/// A microphone that always hears the same.
class PreparedRecorder : public engine::AudioRecorder {
public:
    bool start(const QString& path) override
    {
        m_path = path;
        QFile file(path);
        return file.open(QIODevice::WriteOnly) && file.write("sound") == 5;
    }
    /// As the system's own, later.
    void stop() override
    {
        QMetaObject::invokeMethod(
            this, [this] { Q_EMIT stopped(m_path); }, Qt::QueuedConnection);
    }
    const QString& path() const { return m_path; }

private:
    QString m_path;
};

class PreparedRecording : public engine::AudioRecording {
public:
    /// Null once its note has gone.
    QPointer<PreparedRecorder> newest;
    bool hasMicrophone = true;

    std::unique_ptr<engine::AudioRecorder> createRecorder() override
    {
        if (!hasMicrophone)
            return std::make_unique<Silence>();
        auto recorder = std::make_unique<PreparedRecorder>();
        newest = recorder.get();
        return recorder;
    }

private:
    struct Silence : engine::AudioRecorder {
        bool start(const QString&) override { return false; }
        void stop() override { }
    };
};

}
