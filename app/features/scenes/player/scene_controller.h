#pragma once

#include "features/scenes/player/scene_move.h"

#include <QPauseAnimation>
#include <QSequentialAnimationGroup>
#include <QSet>
#include <QVariantAnimation>

namespace palindorvex::scenes {

/// Plays a scene, move by move and from the start again, for as long as somebody sees it. A scene
/// of one move is a still picture of its end.
class SceneController : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::scenes::SceneMoves moves READ moves WRITE setMoves NOTIFY movesChanged)
    Q_PROPERTY(QStringList captions READ captions NOTIFY movesChanged)
    Q_PROPERTY(bool plays READ plays NOTIFY movesChanged)
    Q_PROPERTY(int index READ index NOTIFY indexChanged)
    Q_PROPERTY(bool isPaused READ isPaused NOTIFY pausedChanged)

public:
    explicit SceneController(QObject* parent = nullptr);

    const SceneMoves& moves() const { return m_moves; }
    /// Plays these moves from the first one, unless they are the same scene as before.
    void setMoves(const SceneMoves& moves);
    QStringList captions() const;
    bool plays() const { return m_moves.size() > 1; }
    int index() const { return m_index; }
    bool isPaused() const { return m_isPaused; }
    /// The progress of the current move's tap.
    qreal tap() const;

    /// Plays the scene from its first move, even if it was paused.
    Q_INVOKABLE void begin();
    Q_INVOKABLE void jumpTo(int index);
    Q_INVOKABLE void togglePause();

    /// Tells whether this player of the scene can be seen. The scene plays as long as one of its
    /// players can.
    void setSeen(const QObject* player, bool isSeen);

Q_SIGNALS:
    void movesChanged();
    void indexChanged();
    void pausedChanged();
    /// The tap has moved on, and the screen looks different.
    void tapped();
    /// The tap is over, and nothing changes until the next move.
    void rested();

private:
    void restart();
    void follow();
    /// Shows the next move when one has ended.
    void goOn();
    void showNext();

    SceneMoves m_moves;
    int m_index = 0;
    bool m_isPaused = false;
    QSet<const QObject*> m_seenPlayers;

    /// The length of the current move in milliseconds, without the rest after it.
    int m_length = 0;
    /// The time of a move: a pause, the tap, and another pause. Nothing is painted during the
    /// pauses.
    QSequentialAnimationGroup m_clock { this };
    QPauseAnimation* m_before = m_clock.addPause(0);
    QVariantAnimation* m_tap = new QVariantAnimation;
    QPauseAnimation* m_after = nullptr;
};

}
