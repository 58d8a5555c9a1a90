#pragma once

#include <QColor>
#include <QList>
#include <QString>

#include <array>
#include <optional>

namespace palindorvex::splash {

/// A messenger as the scene shows it.
struct Messenger {
    QString key;
    QColor color;
    bool isMonochrome = false;

    bool operator==(const Messenger&) const = default;
};

constexpr int badgeCount = 5;

/// What a badge shows while its messenger is swapped for another.
struct BadgeState {
    Messenger messenger;
    qreal opacity = 1;
    qreal scale = 1;
    qreal rotation = 0;
};

/// The phase of a badge's pulse, which runs from 0 to 1 in 3.2 seconds; nothing before the first
/// pulse.
std::optional<qreal> pulse(int badge, qreal time);

/// Decides when the badges swap their messengers and when the scene ends. Times are seconds since
/// the start.
class Timeline {
public:
    Timeline();

    /// `minimum` is the shortest time that the scene is shown.
    void advance(qreal time, bool isReady, qreal minimum);

    qreal time() const { return m_time; }
    bool isDone() const { return m_isDone; }
    /// The progress of the end: 0 until it begins, 1 when the scene has gone.
    qreal fade() const;
    qreal zoom() const;
    BadgeState badge(int slot) const;
    /// The messengers that appear next, in their order.
    const QList<Messenger>& waiting() const { return m_waiting; }

private:
    struct Swap {
        Messenger old;
        qreal time;
    };

    void swapNext();

    std::array<Messenger, badgeCount> m_shown;
    QList<Messenger> m_waiting;
    std::array<std::optional<Swap>, badgeCount> m_swaps;
    int m_swapCount = 0;
    qreal m_time = 0;
    std::optional<qreal> m_exitStart;
    bool m_isDone = false;
};

}
