#include "features/scenes/player/scene_controller.h"

#include "core/design/theme.h"

#include <algorithm>

namespace palindorvex::scenes {

namespace {

/// When the finger begins to tap, and how long it takes, as shares of a move.
constexpr qreal tapStart = 0.22;
constexpr qreal tapLength = 0.5;

/// The rest after a move and after the last move of a scene, in milliseconds.
constexpr int rest = 200;
constexpr int lastRest = 1400;

}

SceneController::SceneController(QObject* parent)
    : QObject(parent)
{
    m_tap->setStartValue(0.0);
    m_tap->setEndValue(1.0);
    m_clock.addAnimation(m_tap);
    m_after = m_clock.addPause(0);
    connect(m_tap, &QVariantAnimation::valueChanged, this, &SceneController::tapped);
    connect(m_tap, &QVariantAnimation::finished, this, &SceneController::rested);
    // The next move begins a turn later: this signal may come while the clock is being paused, and
    // the clock would then forget that it was started again.
    connect(&m_clock, &QAbstractAnimation::finished, this, &SceneController::goOn,
        Qt::QueuedConnection);
}

void SceneController::setMoves(const SceneMoves& moves)
{
    const bool isSame = moves.size() == m_moves.size() && !moves.isEmpty()
        && moves.first().caption == m_moves.first().caption;
    m_moves = moves;
    Q_EMIT movesChanged();
    if (isSame)
        Q_EMIT tapped();
    else
        jumpTo(0);
}

QStringList SceneController::captions() const
{
    QStringList captions;
    for (const auto& move : m_moves)
        captions.append(move.caption);
    return captions;
}

qreal SceneController::tap() const
{
    if (!plays())
        return 1;
    const qreal moment = qreal(m_clock.currentTime()) / m_length;
    return std::clamp((moment - tapStart) / tapLength, 0.0, 1.0);
}

void SceneController::begin()
{
    m_isPaused = false;
    Q_EMIT pausedChanged();
    jumpTo(0);
}

void SceneController::jumpTo(int index)
{
    const int last = int(std::max<qsizetype>(m_moves.size(), 1)) - 1;
    const int before = std::exchange(m_index, std::clamp(index, 0, last));
    restart();
    if (m_index != before)
        Q_EMIT indexChanged();
    Q_EMIT tapped();
}

void SceneController::togglePause()
{
    m_isPaused = !m_isPaused;
    Q_EMIT pausedChanged();
    if (!m_isPaused && m_clock.currentTime() >= m_length)
        showNext();
    else
        follow();
}

void SceneController::setSeen(const QObject* player, bool isSeen)
{
    if (isSeen)
        m_seenPlayers.insert(player);
    else
        m_seenPlayers.remove(player);
    follow();
}

void SceneController::restart()
{
    m_clock.stop();
    if (!plays())
        return;
    const bool isLast = m_index == m_moves.size() - 1;
    m_length = Container::current().read(themeProvider)->reducedMotion() ? 4200 : 2600;
    m_before->setDuration(qRound(m_length * tapStart));
    m_tap->setDuration(qRound(m_length * tapLength));
    m_after->setDuration(
        m_length - m_before->duration() - m_tap->duration() + (isLast ? lastRest : rest));
    m_clock.start();
    if (m_isPaused)
        m_clock.setCurrentTime(m_length);
    follow();
}

void SceneController::follow()
{
    const bool runs = !m_seenPlayers.isEmpty() && !m_isPaused;
    if (runs && m_clock.state() == QAbstractAnimation::Paused)
        m_clock.resume();
    else if (!runs && m_clock.state() == QAbstractAnimation::Running)
        m_clock.pause();
}

void SceneController::goOn()
{
    // The scene may have been paused or begun anew since the move ended.
    if (!m_isPaused && plays() && m_clock.state() == QAbstractAnimation::Stopped)
        showNext();
}

void SceneController::showNext() { jumpTo((m_index + 1) % int(m_moves.size())); }

}
