#include "features/rooms/menu/message_menu.h"

#include "core/rich_text/markdown_view.h"
#include "core/system/copying.h"
#include "core/text/digits.h"
#include "core/text/direction.h"
#include "core/text/text.h"
#include "features/message/editing/message_editing.h"

namespace palindorvex::rooms {

QList<MessageAction> messageActions(const message::Message& message, bool canRetry)
{
    QList<MessageAction> actions;
    const auto offer = [&](bool isPossible, MessageAction action) {
        if (isPossible)
            actions.append(std::move(action));
    };
    const bool isRemoved = message.removedAt.has_value();
    offer(!isRemoved, { "reply", "reply_rounded", text("پاسخ", "Reply") });
    offer(!message.content.trimmed().isEmpty(),
        { "copy", "content_copy_rounded", text("کپی متن", "Copy text") });
    offer(message::editObstacle(message).isEmpty(),
        { "edit", "edit_rounded", text("ویرایش", "Edit") });
    offer(canRetry, { "retry", "refresh_rounded", text("ارسال مجدد", "Send again") });
    offer(true, { "show", "info_outline_rounded", text("اطلاعات پیام", "Message details") });
    offer(message.canCancel,
        { "reschedule", "edit_calendar_rounded", text("تغییر زمان", "Change time") });
    offer(message.canCancel,
        { "cancel", "cancel_schedule_send_rounded",
            text("لغو زمان‌بندی", "Cancel this send"), true });
    offer(message.canRemoveFromMessengers(),
        { "remove", "delete_sweep_rounded",
            isRemoved ? text("حذف دوباره", "Try deleting again")
                      : text("حذف از پیام‌رسان‌ها", "Delete from messengers"),
            true });
    return actions;
}

MenuPlace menuPlace(QSizeF window, QRectF bubble, qreal menuHeight, bool isMirrored)
{
    constexpr qreal above = 8;
    constexpr qreal below = 16;
    constexpr qreal gap = 10;
    constexpr qreal side = 16;
    /// How far the menu is indented from the bubble's edge at the reading start.
    constexpr qreal inset = 12;

    const qreal width = std::clamp(0.62 * window.width(), 210.0, 280.0);
    const qreal height = std::min(menuHeight, window.height() - above - below);
    const qreal end = window.height() - below - height;
    const qreal shown = std::clamp(bubble.height(), 0.0, std::max(0.0, end - gap - above));
    const qreal top = std::max(above, std::min(bubble.top(), end - gap - shown));

    const qreal start = isMirrored ? window.width() - bubble.right() : bubble.left();
    const qreal distance
        = std::clamp(start + inset, side, std::max(side, window.width() - width - side));
    return { { bubble.left(), top, bubble.width(), shown },
        { isMirrored ? window.width() - distance - width : distance,
            std::min(top + shown + gap, end), width, height } };
}

QQuickItem* MessageMenus::pageUnder(QQuickItem* item)
{
    while (item && item->parentItem() && item->parentItem()->parentItem())
        item = item->parentItem();
    return item;
}

void MessageMenus::copy(const message::Message& message)
{
    const auto words = plainMarkdown(message.content);
    if (!words.isEmpty())
        copyAndTell(words, text("متن کپی شد", "Text copied"));
}

QString MessageMenus::plannedFor(const message::Message& message)
{
    if (!message.sendAt)
        return {};
    const auto day = toSolar(message.sendAt->date());
    // A text of numbers alone would run from left to right, with the time before the day.
    return inReadingDirection(
        localizedDigits(QString::asprintf("%d/%02d/%02d", day.year, day.month, day.day) + " — "
            + message.sendAt->time().toString("HH:mm")));
}

}
