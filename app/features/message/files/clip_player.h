#pragma once

#include "core/system/native_services.h"

#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::message {

/// A time as players show it: "01:05".
QString timeLabel(qreal milliseconds);

/// Plays one sound or video. The button over it hides while the clip plays.
class ClipPlayer : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl source MEMBER m_source WRITE setSource NOTIFY changed)
    /// The VideoOutput on which a video is shown. Without one, the clip is a sound.
    Q_PROPERTY(QObject* videoOutput MEMBER m_videoOutput WRITE setVideoOutput NOTIFY changed)
    Q_PROPERTY(bool isReady READ isReady NOTIFY changed)
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY changed)
    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY changed)
    /// The length of the clip in milliseconds; 0 when the clip doesn't tell it.
    Q_PROPERTY(qreal duration READ duration NOTIFY changed)
    Q_PROPERTY(qreal position READ position NOTIFY changed)
    Q_PROPERTY(QString positionLabel READ positionLabel NOTIFY changed)
    Q_PROPERTY(QString durationLabel READ durationLabel NOTIFY changed)
    Q_PROPERTY(bool showsControls MEMBER m_showsControls NOTIFY changed)
    /// How long the controls stay in sight while the clip plays, in milliseconds.
    Q_PROPERTY(int restsAfter READ restsAfter WRITE setRestsAfter NOTIFY changed)
    /// How fast the clip plays; 1 is the usual pace.
    Q_PROPERTY(qreal rate READ rate WRITE setRate NOTIFY changed)

public:
    explicit ClipPlayer(QObject* parent = nullptr);

    void setSource(const QUrl& source);
    void setVideoOutput(QObject* output);
    bool isReady() const { return m_player && m_player->isReady(); }
    bool hasFailed() const { return m_hasFailed; }
    bool isPlaying() const { return m_player && m_player->isPlaying(); }
    qreal duration() const { return m_player ? m_player->duration() : 0; }
    qreal position() const;
    QString positionLabel() const;
    QString durationLabel() const;
    int restsAfter() const { return m_hiding.interval(); }
    void setRestsAfter(int milliseconds) { m_hiding.setInterval(milliseconds); }
    qreal rate() const { return m_rate; }
    void setRate(qreal rate);

    Q_INVOKABLE void open();
    Q_INVOKABLE void toggle();
    Q_INVOKABLE void play();
    Q_INVOKABLE void toggleControls();
    /// Shows this position while the user drags the slider. The clip itself goes there with `seek`.
    Q_INVOKABLE void scrub(qreal position);
    Q_INVOKABLE void seek(qreal position);

Q_SIGNALS:
    void changed();
    void ended();

private:
    void showControls();
    void hideControlsSoon();

    std::unique_ptr<engine::MediaPlayer> m_player;
    QUrl m_source;
    QObject* m_videoOutput = nullptr;
    qreal m_rate = 1;
    bool m_hasFailed = false;
    std::optional<qreal> m_scrubbed;
    bool m_showsControls = true;
    QTimer m_hiding;
};

}
