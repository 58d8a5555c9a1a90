/*
 * Holds the table of destinations and the rules for showing them at different window widths.
 * appDestinations builds the list group by group, and Navigation keeps one copy of it, from which
 * the items of the bottom bar are looked up by path. The remaining methods work out layout, font
 * and icon sizes from their arguments and the theme.
 */
#include "features/shell/navigation.h"

#include "core/design/theme.h"
#include "core/text/text.h"

#include <QFileInfo>
#include <QHash>
#include <QRegularExpression>

#include <algorithm>

namespace palindorvex::shell {

namespace {

// Marks the first destination as the start of its group and fills in labels and icons that were
// left out. The list must not be empty, since first() is called on it unconditionally.
QList<AppDestination> group(const QString& title, QList<AppDestination> destinations)
{
    destinations.first().startsGroup = true;
    destinations.first().groupTitle = title;
    for (auto& destination : destinations) {
        // "Send message" has no barLabel and so uses its label in the bar too, while "Social
        // networks" keeps its own "Platforms".
        if (destination.barLabel.isEmpty())
            destination.barLabel = destination.label;
        if (destination.selectedIcon.isEmpty())
            destination.selectedIcon = destination.icon;
    }
    return destinations;
}

/// The size of an icon's drawing, and the size that it seems to have.
struct IconFrame {
    qreal width = 24;
    qreal height = 24;
    qreal opticalSize = 24;
};

IconFrame iconFrame(const QString& icon)
{
    static const QHash<QString, IconFrame> frames {
        { "dashboard", { 14, 15, 15 } },
        { "new-message", { 17, 15, 16.07 } },
        { "chatroom", { 15, 15, 15 } },
        { "scheduled-messages", { 15, 15, 15 } },
        { "history", { 15, 15, 15 } },
        { "social-media", { 24, 24, 22 } },
        { "support", { 14, 15, 15 } },
        { "notification", { 24, 24, 22 } },
        { "auto-reply", { 24, 24, 19 } },
    };
    // The key is the file's base name, not the destination's name: "assets/icons/new-message.svg"
    // is found as "new-message". An icon without an entry gets the default of 24 by 24 with an
    // optical size of 24.
    return frames.value(QFileInfo(icon).completeBaseName());
}

}

// The order of the groups and of their entries is the order shown. The paths "/", "/chat-rooms",
// "/autosend" and "/messages/send" must stay in the list, because Navigation looks them up.
QList<AppDestination> appDestinations()
{
    return group({},
               { { .path = "/",
                   .name = "dashboard",
                   .label = text("خانه", "Home"),
                   .icon = "assets/icons/dashboard.svg" } })
        + group(text("پیام‌ها", "Messages"),
            { { .path = "/messages/send",
                  .name = "send",
                  .label = text("ارسال پیام", "Send message"),
                  .icon = "assets/icons/new-message.svg" },
                { .path = "/chat-rooms",
                    .name = "chat-rooms",
                    .label = text("اتاق‌های چت", "Chat rooms"),
                    .barLabel = text("اتاق چت", "Chat rooms"),
                    .icon = "assets/icons/chatroom.svg" },
                { .path = "/scheduled-messages",
                    .name = "scheduled-messages",
                    .label
                    = text("پیام‌های زمان‌بندی‌شده", "Scheduled messages"),
                    .icon = "assets/icons/scheduled-messages.svg" },
                { .path = "/messages",
                    .name = "messages",
                    .label = text("تاریخچه ارسال", "Sent history"),
                    .icon = "assets/icons/history.svg" } })
        + group(text("خودکارسازی", "Automation"),
            { { .path = "/autosend",
                  .name = "autosend",
                  .label = text("ارسال خودکار", "Auto-send"),
                  .icon = "autorenew_rounded" },
                { .path = "/auto-replies",
                    .name = "autoReplies",
                    .label = text("پاسخ خودکار", "Auto reply"),
                    .icon = "assets/icons/auto-reply.svg",
                    .featureKey = "auto_reply" },
                { .path = "/news",
                    .name = "news",
                    .label = text("کوروان", "News alerts"),
                    .icon = "newspaper_outlined",
                    .selectedIcon = "newspaper_rounded" } })
        + group(text("اتصال‌ها", "Connections"),
            { { .path = "/platforms",
                  .name = "platforms",
                  .label = text("شبکه‌های اجتماعی", "Social networks"),
                  .barLabel = text("شبکه‌ها", "Platforms"),
                  .icon = "assets/icons/social-media.svg" },
                { .path = "/api-keys",
                    .name = "apiKeys",
                    .label = text("API و افزونه‌ها", "API & plugins"),
                    .icon = "integration_instructions_outlined",
                    .selectedIcon = "integration_instructions_rounded" } })
        + group(text("حساب کاربری", "Account"),
            { { .path = "/tickets",
                .name = "tickets",
                .label = text("پشتیبانی و تیکت‌ها", "Support & tickets"),
                .icon = "assets/icons/support.svg" } });
}

Navigation::Layout Navigation::layoutFor(qreal windowWidth) const
{
    // Both limits belong to the wider layout: 1024 gives the sidebar, 1023 and 600 the rail, and
    // 599 the bottom bar.
    if (windowWidth >= 1024)
        return Sidebar;
    return windowWidth >= 600 ? Rail : BottomBar;
}

bool Navigation::isBehindMore(const QString& destination) const
{
    // These four must match the items that the bottom bar shows. An empty destination is not
    // behind "More".
    const QStringList shown { home().path, chatRooms().path, autosend().path, send().path };
    return !destination.isEmpty() && !shown.contains(destination);
}

bool Navigation::hidesBottomBar(const QString& path) const
{
    // Something must follow the second slash: "/tickets/7" hides the bar, but the list at
    // "/tickets" keeps it. Pages below a conversation match as well, since the pattern has no end
    // mark.
    static const QRegularExpression conversation("^/(chat-rooms|tickets)/[^/]+");
    return conversation.match(path).hasMatch();
}

QFont Navigation::barFont(int weight) const
{
    const auto theme = Container::current().read(themeProvider);
    // Up to a text scale of 1.3 the size passed on is 11. At a scale of 2 it is 11 * 0.65 = 7.15,
    // which times 2 gives 14.3, the same as 11 * 1.3.
    return theme->font(11 * std::min(1.0, 1.3 / theme->textScale), weight);
}

QSize Navigation::iconSize(const QString& icon, qreal box) const
{
    // The icons of the icon set already have margins of their own.
    if (!icon.startsWith("assets/"))
        return QSizeF(box, box).toSize() * 22 / 24;
    const auto frame = iconFrame(icon);
    // Makes the optical size 18 in a box of 24. There "dashboard" is scaled by 18 / 15 = 1.2 to
    // 16.8 by 18, rounded to 17 by 18, and "social-media" by 18 / 22 to about 20 by 20.
    const qreal scale = box * 18 / 24 / frame.opticalSize;
    return QSizeF(frame.width * scale, frame.height * scale).toSize();
}

AppDestination Navigation::at(const QString& path) const
{
    // The path must be in m_all, since the result of the search is used without a check for the
    // end.
    return *std::ranges::find(m_all, path, &AppDestination::path);
}

}
