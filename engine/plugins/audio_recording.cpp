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
constexpr int silentTicksOfOneTry = 8;
constexpr int mostSilentTicks = 10 * silentTicksOfOneTry;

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
};

/// The recorder in its own thread. It opens the devices only when it starts, and thus in that
/// thread.
class Recorder : public engine::AudioRecorder {
public:
    Recorder() { m_levels.callOnTimeout(this, &Recorder::follow); }
    ~Recorder() override { letGo(); }

    void start() override
    {
        letGo();
        const auto device = QMediaDevices::defaultAudioInput();
        m_capture.emplace();
        if (device.isNull() || !m_capture->folder.isValid()) {
            finish();
            return;
        }
        auto& recorder = m_capture->recorder;
        connect(&recorder, &QMediaRecorder::recorderStateChanged, this, [this](auto state) {
            if (state == QMediaRecorder::StoppedState)
                finish();
        });
        m_capture->input.setDevice(device);
        recorder.record();
        if (recorder.error() != QMediaRecorder::NoError) {
            finish();
            return;
        }
        m_levels.start(levelInterval);
#if QT_VERSION >= QT_VERSION_CHECK(6, 8, 0)
        begin();
#endif
    }
    void stop() override
    {
        if (m_capture)
            m_capture->recorder.stop();
    }

private:
    /// Without this, a recorder that is deleted would still hear of the end of its recording.
    void letGo()
    {
        if (m_capture)
            m_capture->recorder.disconnect(this);
    }

    void begin()
    {
        Q_EMIT started();
        m_capture->meter.emplace(m_capture->input.device());
    }

    /// Qt 6.4 connects the running microphone to an encoder that isn't ready yet. Sound that
    /// arrives at that moment stops the microphone, and the file would stay empty. The recording
    /// has therefore only begun once there is sound in it, and is otherwise started again.
    void follow()
    {
        if (m_capture->meter)
            Q_EMIT level(m_capture->meter->take());
        else if (m_capture->recorder.duration() > 0)
            begin();
        else if (++m_silentTicks == mostSilentTicks)
            finish();
        else if (m_silentTicks % silentTicksOfOneTry == 0)
            start();
    }

    void finish()
    {
        auto& recorder = m_capture->recorder;
        recorder.disconnect(this);
        m_levels.stop();
        m_capture->meter.reset();
        // When Windows keeps the microphone from the program, Qt reports no error and writes a file
        // without any sound.
        const bool hasSound
            = recorder.error() == QMediaRecorder::NoError && recorder.duration() > 0;
        Q_EMIT stopped(hasSound ? recorder.actualLocation().toLocalFile() : QString());
    }

    std::optional<Capture> m_capture;
    QTimer m_levels { this };
    int m_silentTicks = 0;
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
