#pragma once

#include "core/design/theme.h"
#include "core/motion/sight.h"
#include "core/system/native_services.h"

#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::message {

/// Plays a short video without its sound, again and again while somebody sees it. It stands still
/// where the user asks for less motion.
class SilentFilm : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl source MEMBER m_source WRITE setSource NOTIFY changed)
    /// The VideoOutput on which the film is shown.
    Q_PROPERTY(QObject* output MEMBER m_output WRITE setOutput NOTIFY changed)
    Q_PROPERTY(bool isReady READ isReady NOTIFY changed)
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY changed)
    /// Whether the film plays: it is in sight, and the user has not asked for less motion.
    Q_PROPERTY(bool isMoving READ isMoving NOTIFY changed)

public:
    SilentFilm();

    void setSource(const QUrl& source);
    void setOutput(QObject* output);
    bool isReady() const { return m_player && m_player->isReady(); }
    bool hasFailed() const { return m_hasFailed; }
    bool isMoving() const;

Q_SIGNALS:
    void changed();

private:
    void open();
    void follow();

    const std::shared_ptr<Theme> m_theme;
    QUrl m_source;
    QObject* m_output = nullptr;
    std::unique_ptr<engine::MediaPlayer> m_player;
    bool m_hasFailed = false;
    Sight m_sight { *this };
};

}
