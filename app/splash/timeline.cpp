#include "splash/timeline.h"

#include "config/store_config.h"
#include "core/design/messengers.h"
#include "splash/curves.h"

#include <cmath>

namespace palindorvex::splash {

namespace {

constexpr qreal firstPulse = 1.15;
constexpr qreal pulseDelay = 0.16;
constexpr qreal pulseLength = 3.2;
constexpr qreal exitLength = 0.5;

QList<Messenger> messengers()
{
    QStringList names { "telegram", "bale", "eitaa", "rubika", "whatsapp", "splus", "instagram",
        "aparat", "igap", "gap", "youtube", "discord", "x" };
    names.removeIf([](const QString& name) { return StoreConfig::hidesPlatform(name); });
    QList<Messenger> all;
    for (const auto& name : names)
        all.append({ name, platformColor(name), name == "x" });
    return all;
}

}

std::optional<qreal> pulse(int badge, qreal time)
{
    const qreal since = time - firstPulse - pulseDelay * badge;
    if (since < 0)
        return std::nullopt;
    return std::fmod(since, pulseLength) / pulseLength;
}

Timeline::Timeline()
    : m_waiting(messengers())
{
    for (auto& shown : m_shown)
        shown = m_waiting.takeFirst();
}

void Timeline::advance(qreal time, bool isReady, qreal minimum)
{
    if (m_isDone)
        return;
    const int slot = m_swapCount % badgeCount;
    if (time >= firstPulse + pulseDelay * slot + pulseLength * (m_swapCount + 1))
        swapNext();
    if (!m_exitStart && isReady && time >= minimum)
        m_exitStart = time;
    m_isDone = m_exitStart && time >= *m_exitStart + exitLength;
    m_time = time;
}

qreal Timeline::fade() const
{
    return m_exitStart ? segment(fastOutSlowIn, m_time, *m_exitStart, *m_exitStart + exitLength)
                       : 0;
}

qreal Timeline::zoom() const
{
    return m_exitStart ? segment(softOut, m_time, *m_exitStart, *m_exitStart + exitLength) : 0;
}

BadgeState Timeline::badge(int slot) const
{
    const auto& shown = m_shown[std::size_t(slot)];
    const auto& swap = m_swaps[std::size_t(slot)];
    const qreal since = swap ? m_time - swap->time : exitLength;
    if (since >= 0.5)
        return { shown };
    if (since < 0.18) {
        const qreal gone = segment(easeIn, since, 0, 0.16);
        return { swap->old, 1 - gone, 1 - 0.6 * gone, -12 * gone };
    }
    const qreal arrived = segment(pop, since, 0.18, 0.5);
    return { shown, segment(ease, since, 0.18, 0.38), 0.4 + 0.6 * arrived, 12 * arrived - 12 };
}

void Timeline::swapNext()
{
    const int slot = m_swapCount % badgeCount;
    auto& shown = m_shown[std::size_t(slot)];
    m_swaps[std::size_t(slot)]
        = Swap { shown, firstPulse + pulseDelay * slot + pulseLength * (m_swapCount + 1) };
    m_waiting.append(shown);
    shown = m_waiting.takeFirst();
    ++m_swapCount;
}

}
