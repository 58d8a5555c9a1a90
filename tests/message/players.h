#pragma once

#include "core/system/native_services.h"

namespace palindorvex {

/// A player for tests. It plays silence for a minute and five seconds, or for a time that it
/// doesn't tell.
class SilentPlayer : public engine::MediaPlayer {
public:
    QUrl source;
    qint64 at = 0;
    bool plays = false;
    bool tellsDuration = true;

    void open(const QUrl& address) override
    {
        set([&] { source = address; });
    }
    void play() override
    {
        set([&] { plays = true; });
    }
    void pause() override
    {
        set([&] { plays = false; });
    }
    void seek(qint64 milliseconds) override
    {
        set([&] { at = milliseconds; });
    }
    void setRate(qreal) override { }
    void setVolume(qreal) override { }
    void setLoops(bool) override { }
    void setVideoOutput(QObject*) override { }
    qint64 position() const override { return at; }
    bool isReady() const override { return !source.isEmpty(); }
    qint64 duration() const override { return isReady() && tellsDuration ? 65'000 : 0; }
    bool isPlaying() const override { return plays; }

private:
    void set(const auto& change)
    {
        change();
        Q_EMIT changed();
    }
};

template <class Interface> struct SilentPlayback : Interface {
    /// The player that was made last.
    SilentPlayer* player = nullptr;

    std::unique_ptr<engine::MediaPlayer> createPlayer() override
    {
        auto made = std::make_unique<SilentPlayer>();
        player = made.get();
        return made;
    }
};

/// Gives the application silent players for sounds and videos.
inline std::shared_ptr<SilentPlayback<engine::AudioPlayback>> usePlayers(Container& container)
{
    const auto sounds = std::make_shared<SilentPlayback<engine::AudioPlayback>>();
    container.replace<engine::AudioPlayback>(audioPlaybackProvider, sounds);
    container.replace<engine::VideoPlayback>(
        videoPlaybackProvider, std::make_shared<SilentPlayback<engine::VideoPlayback>>());
    return sounds;
}

}
