#include "features/autosend/dashboard/autosend_flow.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/search.h"
#include "core/text/text.h"

#include <QEasingCurve>
#include <QPointF>

#include <algorithm>
#include <numbers>

namespace palindorvex::autosend {

namespace {

// The moments of a cycle: the post leaves its source, it has reached the last destination, and all
// lights go out.
constexpr qreal departure = 0.12;
constexpr qreal arrival = 0.8;
constexpr qreal lightsOut = 0.96;

const QEasingCurve& tripCurve()
{
    static const auto curve = [] {
        QEasingCurve curve(QEasingCurve::BezierSpline);
        curve.addCubicBezierSegment({ 0.42, 0 }, { 0.58, 1 }, { 1, 1 });
        return curve;
    }();
    return curve;
}

/// The messenger and the kind of a chat: "بله، کانال".
QString placeOf(const AutosendChatWithPlatform& chat)
{
    return getPlatformName(chat.platformName) + "، " + autosendChatTypeLabel(chat.type);
}

QString extrasOf(const AutosendChatWithPlatform& chat)
{
    QStringList extras;
    if (!chat.signature.trimmed().isEmpty())
        extras.append(text("امضا", "Signature"));
    if (!chat.replacements.isEmpty())
        extras.append(
            localizedDigits(chat.replacements.size()) + text(" جایگزینی", " replacements"));
    return extras.join("، ");
}

AutosendBranch branchOf(const AutosendChatWithPlatform& chat)
{
    AutosendBranch branch { .id = chat.id,
        .face = autosendFace(chat),
        .subtitle = placeOf(chat),
        .extras = extrasOf(chat),
        .isPaused = chat.platformStatus == false };
    branch.spokenName = autosendChatTypeLabel(chat.type) + " " + chat.title + "، "
        + getPlatformName(chat.platformName);
    if (branch.isPaused)
        branch.subtitle = text("ارسال متوقفه", "Sending paused");
    return branch;
}

}

AutosendBranchMotion branchMotion(qreal t, int index, int count, bool isPaused)
{
    if (t > arrival) {
        const bool isLit = t < lightsOut;
        return { .fill = isLit ? 1.0 : 0.0, .isDone = isLit && !isPaused };
    }
    if (t < departure)
        return {};
    const auto way = tripCurve().valueForProgress((t - departure) / (arrival - departure)) * count;
    const auto place = way - index;
    AutosendBranchMotion motion { .fill = std::clamp(place, 0.0, 1.0) };
    if (place >= 0 && place <= 1)
        motion.packet = place;
    motion.isDone = !isPaused && place >= 0.5;
    motion.isArriving = !isPaused && place > 0 && place < 1;
    return motion;
}

void AutosendFlow::show(const ShowData& rule, int mostSources)
{
    if (rule.id != m_rule.id) {
        m_isExpanded = false;
        m_platform.clear();
        m_search.clear();
        m_cycle = 0;
    }
    m_rule = rule;
    m_mostSources = mostSources;
    m_destinations = rule.destinations();
    update();
}

QString AutosendFlow::sourceLabel() const
{
    return m_rule.sources().size() > 1 ? localizedDigits(usedSources()) + text(" منبع", " sources")
                                       : text("منبع", "Source");
}

QList<AutosendFlowSource> AutosendFlow::sources() const
{
    QList<AutosendFlowSource> sources;
    for (const auto& chat : m_rule.sources()) {
        const bool isIdle = sources.size() >= usedSources();
        sources.append({ chat.id, autosendFace(chat),
            isIdle ? text("از این منبع استفاده نمی‌شه",
                         "This source is not in use")
                   : placeOf(chat),
            isIdle });
    }
    return sources;
}

QString AutosendFlow::destinationLabel() const
{
    return localizedDigits(m_destinations.size()) + text(" مقصد", " destinations");
}

QList<AutosendFlowFilter> AutosendFlow::filters() const
{
    const auto names = platforms();
    if (m_destinations.size() <= mostCollapsed || names.size() < 2)
        return {};
    const auto label = [](const QString& name, qsizetype count) {
        return name + " (" + localizedDigits(count) + ")";
    };
    const auto chosen = names.contains(m_platform) ? m_platform : QString();
    QList<AutosendFlowFilter> filters { { {}, label(text("همه", "All"), m_destinations.size()),
        chosen.isEmpty() } };
    for (const auto& name : names) {
        const auto count
            = std::ranges::count(m_destinations, name, &AutosendChatWithPlatform::platformName);
        filters.append({ name, label(getPlatformName(name), count), name == chosen });
    }
    return filters;
}

void AutosendFlow::setSearch(const QString& search)
{
    if (std::exchange(m_search, search) != search)
        update();
}

QString AutosendFlow::emptyText() const
{
    if (m_destinations.isEmpty())
        return text("مقصدی انتخاب نشده", "No destinations selected");
    if (m_branches.rowCount())
        return {};
    return text("مقصدی با «%1» پیدا نشد", "No destination matches “%1”").arg(m_search.trimmed());
}

QString AutosendFlow::expandLabel() const
{
    const auto count = filtered().size();
    if (count <= mostCollapsed)
        return {};
    return m_isExpanded ? text("بستن فهرست", "Show fewer")
                        : text("نمایش همه‌ی %1 مقصد", "Show all %1 destinations")
                              .arg(localizedDigits(count));
}

AutosendFace AutosendFlow::statusChat() const
{
    return m_rule.statusChat ? autosendFace(*m_rule.statusChat) : AutosendFace();
}

QString AutosendFlow::reportMode() const
{
    return m_rule.statusNotify ? text("بعد از هر ارسال", "After every send")
                               : text("فقط وقتی مشکلی پیش بیاد", "Only if something goes wrong");
}

void AutosendFlow::filter(const QString& platform)
{
    m_platform = platform;
    update();
}

void AutosendFlow::toggleExpanded()
{
    m_isExpanded = !m_isExpanded;
    if (!m_isExpanded)
        m_search.clear();
    update();
}

platform::Chat AutosendFlow::chatForExtras(qint64 destination) const
{
    const auto chat = std::ranges::find(m_destinations, destination, &AutosendChat::id);
    return chat == m_destinations.end() ? platform::Chat() : autosend::chatForExtras(*chat);
}

QString AutosendFlow::messengerOf(qint64 destination) const
{
    const auto chat = std::ranges::find(m_destinations, destination, &AutosendChat::id);
    return chat == m_destinations.end() ? QString() : chat->platformName;
}

void AutosendFlow::follow(qreal t)
{
    if (t < m_lastT)
        ++m_cycle;
    m_lastT = t;
}

qreal AutosendFlow::pulseAt(qreal t, int source) const
{
    constexpr qreal end = 0.2;
    const bool isSending = isMoving() && source == m_cycle % std::max(1, usedSources());
    return isSending && t < end ? std::sin(std::numbers::pi * t / end) : 0;
}

bool AutosendFlow::isLitAt(qreal t, int source) const
{
    return isMoving() && t >= departure && t < lightsOut
        && m_cycle % std::max(1, usedSources()) < source;
}

AutosendBranchMotion AutosendFlow::branchAt(qreal t, int branch) const
{
    const auto& branches = m_branches.rows();
    if (!isMoving() || branch < 0 || branch >= branches.size())
        return {};
    return branchMotion(t, branch, int(branches.size()), branches[branch].isPaused);
}

void AutosendFlow::update()
{
    auto shown = filtered();
    if (!m_isExpanded) {
        shown = shown.mid(0, mostCollapsed);
    } else if (const auto search = m_search.trimmed(); !search.isEmpty()) {
        shown.removeIf(
            [&search](const AutosendChat& chat) { return !hasWords(chat.title, search); });
    }
    QList<AutosendBranch> branches;
    for (const auto& chat : shown)
        branches.append(branchOf(chat));
    m_branches.update(branches);
    m_sources.update(sources());
    m_filters.update(filters());
    Q_EMIT changed();
}

int AutosendFlow::usedSources() const
{
    const auto all = int(m_rule.sources().size());
    return m_mostSources < 0 ? all : std::min(all, m_mostSources);
}

QStringList AutosendFlow::platforms() const
{
    QStringList platforms;
    for (const auto& chat : m_destinations)
        platforms.append(chat.platformName);
    platforms.removeDuplicates();
    return platforms;
}

QList<AutosendChatWithPlatform> AutosendFlow::filtered() const
{
    if (!platforms().contains(m_platform))
        return m_destinations;
    auto filtered = m_destinations;
    filtered.removeIf(
        [this](const AutosendChatWithPlatform& chat) { return chat.platformName != m_platform; });
    return filtered;
}

}
