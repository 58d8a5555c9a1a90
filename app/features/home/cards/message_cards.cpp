/*
 * Builds the content of the headline and the notices from their parsed blocks. Titles and bodies
 * get localized digits, and a missing link becomes an empty label and target. The icon follows the
 * block's action or icon name where that is known, and its tone otherwise.
 */
#include "features/home/cards/message_cards.h"

#include "core/text/digits.h"

namespace palindorvex::home {

namespace {

QString iconOf(DashTone tone)
{
    switch (tone) {
    case DashTone::Brand:
        return "sparkles";
    case DashTone::Info:
        return "info";
    case DashTone::Success:
        return "checkCircle";
    case DashTone::Warning:
        return "warning";
    case DashTone::Danger:
        // Danger leaves the switch for the shared return, which also gives a value outside the
        // enum an icon.
        break;
    }
    return "alert";
}

QString heroIcon(const HeroBlock& block)
{
    static const QHash<QString, QString> icons { { "connect_first", "plug" },
        { "reconnect", "plug" }, { "retry", "refresh" }, { "add_chats", "plus" },
        { "first_message", "rocket" }, { "send", "send" } };
    return icons.value(block.action, iconOf(block.tone));
}

QString noticeIcon(const NoticeBlock& block)
{
    static const QStringList known { "gift", "star", "bell", "rocket", "heart", "sparkles", "alert",
        "info" };
    return known.contains(block.icon) ? block.icon : iconOf(block.tone);
}

}

HeroRow heroRow(const HeroBlock& block)
{
    const auto cta = block.cta.value_or(DashLink());
    const auto secondary = block.secondary.value_or(DashLink());
    // The values are matched by position, so their order must stay that of HeroRow's fields.
    return { int(block.tone), block.tone == DashTone::Brand, heroIcon(block),
        localizedDigits(block.title), localizedDigits(block.body), cta.label, cta.target,
        secondary.label, secondary.target };
}

NoticeRow noticeRow(const NoticeBlock& block)
{
    const auto cta = block.cta.value_or(DashLink());
    return { int(block.tone), noticeIcon(block), localizedDigits(block.title),
        localizedDigits(block.body), cta.label, cta.target,
        block.dismissible ? block.dismissKey : QString() };
}

}
