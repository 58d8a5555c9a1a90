#pragma once

#include "core/system/native_services.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::messengers {

/// Plays one of the application's own short clips in a loop, without sound.
class GuideClip : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The path of the clip among the assets.
    Q_PROPERTY(QString video MEMBER m_video NOTIFY changed)
    Q_PROPERTY(bool isReady READ isReady NOTIFY changed)
    Q_PROPERTY(bool isPlaying READ isPlaying NOTIFY changed)
    Q_PROPERTY(bool hasFailed MEMBER m_hasFailed NOTIFY changed)

public:
    using QObject::QObject;

    bool isReady() const { return m_player && m_player->isReady(); }
    bool isPlaying() const { return m_player && m_player->isPlaying(); }

    /// Plays the clip from its beginning in a VideoOutput.
    Q_INVOKABLE void play(QObject* output);
    Q_INVOKABLE void toggle();
    Q_INVOKABLE void close();

Q_SIGNALS:
    void changed();

private:
    std::unique_ptr<engine::MediaPlayer> m_player;
    QString m_video;
    bool m_hasFailed = false;
};

}
