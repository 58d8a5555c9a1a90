#include "engine/media.h"
#include "engine/plugins.h"
#include "engine/services.h"

#include <QAudioDevice>
#include <QAudioInput>
#include <QAudioSource>
#include <QIODevice>
#include <QMediaCaptureSession>
#include <QMediaDevices>
#include <QMediaFormat>
#include <QMediaRecorder>
#include <QTemporaryDir>
#include <QThread>
#include <QTimer>

#include <cmath>
#include <optional>

namespace palindorvex::plugins {

namespace {

constexpr int levelInterval = 120;
constexpr double silence = -160;

/// Gives the loudest sample since the last call, in dBFS. QMediaRecorder tells no level.
class LevelMeter {
public:
    explicit LevelMeter(const QAudioDevice& device)
        : m_source(device, format())
        , m_samples(m_source.start())
    {
    }

    double take()
    {
        const auto bytes = m_samples ? m_samples->readAll() : QByteArray();
        const auto* samples = reinterpret_cast<const qint16*>(bytes.constData());
        int peak = 0;
        for (qsizetype i = 0; i < bytes.size() / 2; ++i)
            peak = std::max(peak, std::abs(int(samples[i])));
        return peak == 0 ? silence : 20 * std::log10(peak / 32768.0);
    }

private:
    static QAudioFormat format()
    {
        QAudioFormat format;
        format.setSampleRate(44100);
        format.setChannelCount(1);
        format.setSampleFormat(QAudioFormat::Int16);
        return format;
    }

    QAudioSource m_source;
    QIODevice* m_samples;
};

/// All that a recording needs: the microphone, the recorder and the folder of its file.
struct Capture {
    Capture()
    {
        session.setAudioInput(&input);
        session.setRecorder(&recorder);
        QMediaFormat format(QMediaFormat::Mpeg4Audio);
        format.setAudioCodec(QMediaFormat::AudioCodec::AAC);
        recorder.setMediaFormat(format);
        recorder.setEncodingMode(QMediaRecorder::ConstantBitRateEncoding);
        recorder.setAudioBitRate(64000);
        recorder.setAudioSampleRate(44100);
        recorder.setAudioChannelCount(1);
        recorder.setOutputLocation(QUrl::fromLocalFile(folder.filePath("voice.m4a")));
    }

    QTemporaryDir folder;
    QMediaCaptureSession session;
    QAudioInput input;
    QMediaRecorder recorder;
    std::optional<LevelMeter> meter;
    QTimer levels;
};

/// The recorder in its own thread. It opens the devices only when it starts, and thus in that
/// thread.
class Recorder : public engine::AudioRecorder {
public:
    /// Without this, a recorder that is deleted would still hear of the end of its recording.
    ~Recorder() override
    {
        if (m_capture)
            m_capture->recorder.disconnect(this);
    }

    void start() override
    {
        const auto device = QMediaDevices::defaultAudioInput();
        m_capture.emplace();
        if (device.isNull() || !m_capture->folder.isValid()) {
            Q_EMIT stopped({});
            return;
        }
        auto& recorder = m_capture->recorder;
        connect(&recorder, &QMediaRecorder::recorderStateChanged, this, [this](auto state) {
            if (state == QMediaRecorder::StoppedState)
                finish();
        });
        m_capture->input.setDevice(device);
#ifdef Q_OS_LINUX
        // When GStreamer is told to record before the microphone runs, the file often stays empty.
        QThread::msleep(300);
#endif
        recorder.record();
        if (recorder.error() != QMediaRecorder::NoError) {
            finish();
            return;
        }
        Q_EMIT started();
        m_capture->meter.emplace(device);
        m_capture->levels.callOnTimeout(this, [this] { Q_EMIT level(m_capture->meter->take()); });
        m_capture->levels.start(levelInterval);
    }
    void stop() override
    {
        if (m_capture)
            m_capture->recorder.stop();
    }

private:
    void finish()
    {
        auto& recorder = m_capture->recorder;
        recorder.disconnect(this);
        m_capture->levels.stop();
        m_capture->meter.reset();
        // When Windows keeps the microphone from the program, Qt reports no error and writes a file
        // without any sound.
        const bool hasSound
            = recorder.error() == QMediaRecorder::NoError && recorder.duration() > 0;
        Q_EMIT stopped(hasSound ? recorder.actualLocation().toLocalFile() : QString());
    }

    std::optional<Capture> m_capture;
};

/// Passes calls and signals between the UI thread and a recorder in another thread.
class DistantRecorder : public engine::AudioRecorder {
public:
    explicit DistantRecorder(QThread& thread)
        : m_recorder(new Recorder)
    {
        m_recorder->moveToThread(&thread);
        connect(m_recorder, &AudioRecorder::started, this, &AudioRecorder::started);
        connect(m_recorder, &AudioRecorder::level, this, &AudioRecorder::level);
        connect(m_recorder, &AudioRecorder::stopped, this, &AudioRecorder::stopped);
    }
    ~DistantRecorder() override { m_recorder->deleteLater(); }

    void start() override { QMetaObject::invokeMethod(m_recorder, &AudioRecorder::start); }
    void stop() override { QMetaObject::invokeMethod(m_recorder, &AudioRecorder::stop); }

private:
    AudioRecorder* m_recorder;
};

class SystemRecording : public engine::AudioRecording {
public:
    ~SystemRecording() override
    {
        m_thread.quit();
        m_thread.wait();
    }

    std::unique_ptr<engine::AudioRecorder> createRecorder() override
    {
        m_thread.start();
        return std::make_unique<DistantRecorder>(m_thread);
    }

private:
    QThread m_thread;
};

}

void registerAudioRecording(engine::PluginRegistrar* registrar)
{
#ifdef Q_OS_LINUX
    // Otherwise Qt doesn't see the usual AAC encoder of GStreamer, and records MP3.
    if (!qEnvironmentVariableIsSet("GST_PLUGIN_FEATURE_RANK"))
        qputenv("GST_PLUGIN_FEATURE_RANK", "avenc_aac:SECONDARY");
#endif
    registrar->services.add<engine::AudioRecording>(std::make_shared<SystemRecording>());
}

}
