#include "features/home/cards/feed_colors.h"

#include "core/text/text.h"

namespace palindorvex::home {

namespace {

struct Shades {
    QColor base;
    QColor dark;
    QColor light;
};

Shades shadesOf(DashTone tone, const Theme& theme)
{
    switch (tone) {
    case DashTone::Brand:
        return { theme.primary, "#3730A3", "#C7CDF9" };
    case DashTone::Info:
        return { "#3B82F6", "#1A3A7C", "#93C5FD" };
    case DashTone::Success:
        return { theme.success, "#065F46", "#8BE3C1" };
    case DashTone::Warning:
        return { theme.warning, "#7C3500", "#FFCC80" };
    case DashTone::Danger:
        break;
    }
    return { FeedColors::danger(), "#8B1A1A", "#FFB4B2" };
}

}

ToneColors toneColors(DashTone tone, const Theme& theme)
{
    const auto shades = shadesOf(tone, theme);
    const bool isDark = theme.isDark();
    return { shades.base, theme.alpha(shades.base, isDark ? 28 : 18),
        theme.alpha(shades.base, isDark ? 60 : 50), isDark ? shades.light : shades.dark };
}

SendStatus sendStatusOf(const QString& status)
{
    static const QHash<QString, SendStatus> statuses { { "success", SendStatus::Delivered },
        { "failed", SendStatus::Failed }, { "some", SendStatus::Partly },
        { "skipped", SendStatus::Skipped } };
    return statuses.value(status, SendStatus::Pending);
}

QString sendStatusLabel(SendStatus status)
{
    switch (status) {
    case SendStatus::Delivered:
        return text("رسید", "Delivered");
    case SendStatus::Failed:
        return text("نرسید", "Failed");
    case SendStatus::Partly:
        return text("بخشی رسید", "Partly delivered");
    case SendStatus::Skipped:
        return text("ارسال نشد", "Not sent");
    case SendStatus::Pending:
        break;
    }
    return text("در صف", "Pending");
}

FeedColors::FeedColors(QObject* parent)
    : QObject(parent)
    , m_theme(Container::current().read(themeProvider))
{
    connect(m_theme.get(), &Theme::colorsChanged, this, &FeedColors::changed);
}

QVariantList FeedColors::tones() const
{
    QVariantList tones;
    for (const auto tone :
        { DashTone::Brand, DashTone::Info, DashTone::Success, DashTone::Warning, DashTone::Danger })
        tones.append(QVariant::fromValue(toneColors(tone, *m_theme)));
    return tones;
}

QVariantList FeedColors::statuses() const
{
    const auto& muted = m_theme->onSurfaceVariant;
    return { m_theme->success, danger(), m_theme->warning, muted, m_theme->alpha(muted, 150) };
}

}
