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
#include <QTimer>

#include <cmath>

namespace palindorvex::plugins {

namespace {

constexpr int levelInterval = 120;
constexpr double silence = -160;

/// The loudest sample since it was last asked, in dBFS. The recorder itself reports none.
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

class SystemRecorder : public engine::AudioRecorder {
public:
    SystemRecorder()
    {
        m_session.setAudioInput(&m_input);
        m_session.setRecorder(&m_recorder);
        QMediaFormat format(QMediaFormat::Mpeg4Audio);
        format.setAudioCodec(QMediaFormat::AudioCodec::AAC);
        m_recorder.setMediaFormat(format);
        m_recorder.setEncodingMode(QMediaRecorder::ConstantBitRateEncoding);
        m_recorder.setAudioBitRate(64000);
        m_recorder.setAudioSampleRate(44100);
        m_recorder.setAudioChannelCount(1);
        connect(&m_recorder, &QMediaRecorder::recorderStateChanged, this, [this](auto state) {
            if (state == QMediaRecorder::StoppedState)
                finish();
        });
        connect(&m_levels, &QTimer::timeout, this, [this] { Q_EMIT level(m_meter->take()); });
    }
    /// A recording that nobody wants any more ends by itself, and has nobody to tell.
    ~SystemRecorder() override { m_recorder.disconnect(this); }

    bool start(const QString& path) override
    {
        const auto device = QMediaDevices::defaultAudioInput();
        if (device.isNull())
            return false;
        m_input.setDevice(device);
        m_recorder.setOutputLocation(QUrl::fromLocalFile(path));
        m_recorder.record();
        if (m_recorder.error() != QMediaRecorder::NoError)
            return false;
        m_meter = std::make_unique<LevelMeter>(device);
        m_levels.start(levelInterval);
        return true;
    }

    void stop() override { m_recorder.stop(); }

private:
    void finish()
    {
        m_levels.stop();
        m_meter.reset();
        const bool isWhole = m_recorder.error() == QMediaRecorder::NoError;
        Q_EMIT stopped(isWhole ? m_recorder.actualLocation().toLocalFile() : QString());
    }

    QMediaCaptureSession m_session;
    QAudioInput m_input;
    QMediaRecorder m_recorder;
    std::unique_ptr<LevelMeter> m_meter;
    QTimer m_levels;
};

class SystemRecording : public engine::AudioRecording {
public:
    std::unique_ptr<engine::AudioRecorder> createRecorder() override
    {
        return std::make_unique<SystemRecorder>();
    }
};

}

void registerAudioRecording(engine::PluginRegistrar* registrar)
{
    registrar->services.add<engine::AudioRecording>(std::make_shared<SystemRecording>());
}

}
