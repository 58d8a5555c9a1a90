#pragma once

#include "engine/embedding.h"

#include <QObject>
#include <QUrl>

#include <memory>

// Sound and video behind interfaces. The system's media libraries are loaded only when they are
// first used.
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
    /// Shows the video in a VideoOutput of Qt Multimedia. A player of sound ignores it.
    virtual void setVideoOutput(QObject* output) = 0;
    /// Whether the source is open. Some sources never tell their duration, which then stays 0.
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

/// Makes one recording of the microphone, in a file that is deleted with this object: AAC, 64
/// kbit/s, 44.1 kHz, mono. On Windows, it keeps the sample rate and the channels of the microphone.
/// No call waits for the system's devices, which may take a second to open.
class PALINDORVEX_ENGINE AudioRecorder : public QObject {
    Q_OBJECT

public:
    /// Begins the recording. `started` follows, or `stopped` when there is no microphone or no file
    /// can be made.
    virtual void start() = 0;
    /// Ends the recording; `stopped` follows once the file is whole.
    virtual void stop() = 0;

Q_SIGNALS:
    void started();
    /// The loudness in dBFS, every 120 ms while recording.
    void level(double decibels);
    /// The recording has ended. The path is empty when it failed.
    void stopped(const QString& path);
};

class AudioRecording {
public:
    virtual ~AudioRecording() = default;
    virtual std::unique_ptr<AudioRecorder> createRecorder() = 0;
};

}
