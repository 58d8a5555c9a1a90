#pragma once

#include "core/system/native_services.h"

#include <QTemporaryFile>

namespace palindorvex {

/// A microphone that always records the same sound. Like the system's
/// own, it answers each call only later.
class PreparedRecorder : public engine::AudioRecorder {
public:
    void start() override
    {
        if (m_file.open() && m_file.write("sound") == 5 && m_file.flush())
            later([this] { Q_EMIT started(); });
    }
    void stop() override
    {
        later([this] { Q_EMIT stopped(path()); });
    }
    QString path() const { return m_file.fileName(); }

private:
    void later(const std::function<void()>& function)
    {
        QMetaObject::invokeMethod(this, function, Qt::QueuedConnection);
    }

    QTemporaryFile m_file;
};

class PreparedRecording : public engine::AudioRecording {
public:
    /// The recorder that was made last; null once it is deleted.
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
        void start() override { Q_EMIT stopped({}); }
        void stop() override { }
    };
};

}
