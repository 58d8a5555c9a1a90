#pragma once

#include "engine/embedding.h"

#include <QObject>
#include <QUrl>

#include <memory>

// Sound and video, behind interfaces: the real ones load the system's media libraries on first use.
namespace palindorvex::engine {

class PALINDORVEX_ENGINE MediaPlayer : public QObject {
    Q_OBJECT

public:
    virtual void open(const QUrl& source) = 0;
    virtual void play() = 0;
    virtual void pause() = 0;
    virtual void seek(qint64 milliseconds) = 0;
    virtual void setRate(qreal rate) = 0;
    virtual void setVolume(qreal volume) = 0;
    virtual void setLoops(bool loops) = 0;
    /// A VideoOutput of Qt Multimedia; a player of sound ignores it.
    virtual void setVideoOutput(QObject* output) = 0;
    /// The source is open. Some never tell their duration, which then stays 0.
    virtual bool isReady() const = 0;
    virtual qint64 position() const = 0;
    virtual qint64 duration() const = 0;
    virtual bool isPlaying() const = 0;

Q_SIGNALS:
    void changed();
    void ended();
    void failed(const QString& reason);
};

class AudioPlayback {
public:
    virtual ~AudioPlayback() = default;
    virtual std::unique_ptr<MediaPlayer> createPlayer() = 0;
};

class VideoPlayback {
public:
    virtual ~VideoPlayback() = default;
    virtual std::unique_ptr<MediaPlayer> createPlayer() = 0;
};

/// Records the microphone once, into a file of its own that goes with it: AAC, 64 kbit/s, 44.1 kHz,
/// mono. Nothing here waits for the system's devices, which may take a second to open.
class PALINDORVEX_ENGINE AudioRecorder : public QObject {
    Q_OBJECT

public:
    /// `started` follows, or `stopped` when there is no microphone or the file can't be made.
    virtual void start() = 0;
    /// Ends the recording; `stopped` follows once the file is whole.
    virtual void stop() = 0;

Q_SIGNALS:
    void started();
    /// The loudness in dBFS, every 120 ms while recording.
    void level(double decibels);
    /// The path, or nothing when the recording failed.
    void stopped(const QString& path);
};

class AudioRecording {
public:
    virtual ~AudioRecording() = default;
    virtual std::unique_ptr<AudioRecorder> createRecorder() = 0;
};

}
