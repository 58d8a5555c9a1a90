#include "engine/media.h"
#include "engine/plugins.h"
#include "engine/services.h"

#include <QAudioOutput>
#include <QMediaPlayer>
#include <QVideoFrame>
#include <QVideoSink>

namespace palindorvex::plugins {

namespace {

class SystemPlayer : public engine::MediaPlayer {
public:
    SystemPlayer()
    {
        m_player.setAudioOutput(&m_sound);
        connect(&m_player, &QMediaPlayer::positionChanged, this, &MediaPlayer::changed);
        connect(&m_player, &QMediaPlayer::durationChanged, this, &MediaPlayer::changed);
        connect(&m_player, &QMediaPlayer::playbackStateChanged, this, &MediaPlayer::changed);
        connect(&m_player, &QMediaPlayer::mediaStatusChanged, this, [this](auto status) {
            if (status == QMediaPlayer::EndOfMedia)
                Q_EMIT ended();
            Q_EMIT changed();
        });
        connect(&m_player, &QMediaPlayer::errorOccurred, this,
            [this](auto, const QString& reason) { Q_EMIT failed(reason); });
    }

    void open(const QUrl& source) override
    {
        m_lastPicture = {};
        m_player.setSource(source);
        // On Windows, a video has no picture before it is played or paused for the first time.
        if (m_player.videoSink())
            m_player.pause();
    }
    void play() override { m_player.play(); }
    void pause() override { m_player.pause(); }
    void seek(qint64 milliseconds) override { m_player.setPosition(milliseconds); }
    void setRate(qreal rate) override { m_player.setPlaybackRate(rate); }
    void setVolume(qreal volume) override { m_sound.setVolume(float(volume)); }
    void setLoops(bool loops) override
    {
        m_player.setLoops(loops ? QMediaPlayer::Infinite : QMediaPlayer::Once);
    }
    void setVideoOutput(QObject* output) override
    {
        if (auto* former = m_player.videoSink())
            former->disconnect(this);
        m_player.setVideoOutput(output);
        auto* sink = m_player.videoSink();
        if (!sink)
            return;
        // Qt takes the picture away at the end of a video: the last one is shown again.
        connect(
            sink, &QVideoSink::videoFrameChanged, this, [this, sink](const QVideoFrame& picture) {
                if (picture.isValid())
                    m_lastPicture = picture;
                else if (m_lastPicture.isValid())
                    sink->setVideoFrame(m_lastPicture);
            });
    }
    bool isReady() const override
    {
        const auto status = m_player.mediaStatus();
        return status >= QMediaPlayer::LoadedMedia && status != QMediaPlayer::InvalidMedia;
    }
    qint64 position() const override { return m_player.position(); }
    qint64 duration() const override { return m_player.duration(); }
    bool isPlaying() const override
    {
        return m_player.playbackState() == QMediaPlayer::PlayingState;
    }

private:
    QAudioOutput m_sound;
    /// It outlives the player, which asks for it once more when it ends.
    QVideoFrame m_lastPicture;
    QMediaPlayer m_player;
};

template <class Interface> class Players : public Interface {
public:
    std::unique_ptr<engine::MediaPlayer> createPlayer() override
    {
        return std::make_unique<SystemPlayer>();
    }
};

}

void registerAudioPlayback(engine::PluginRegistrar* registrar)
{
    registrar->services.add<engine::AudioPlayback>(
        std::make_shared<Players<engine::AudioPlayback>>());
}

void registerVideoPlayback(engine::PluginRegistrar* registrar)
{
    registrar->services.add<engine::VideoPlayback>(
        std::make_shared<Players<engine::VideoPlayback>>());
}

}
