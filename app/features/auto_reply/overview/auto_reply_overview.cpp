#include "features/auto_reply/overview/auto_reply_overview.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/text.h"

#include <algorithm>

namespace palindorvex::auto_reply {

namespace {

std::pair<QString, AutoReplyTone::Tone> statusOf(
    const AutoReplyPlatform& platform, const AutoReplyAccount* account)
{
    if (!platform.ready)
        return { platform.badge, AutoReplyTone::Quiet };
    if (!account)
        return { text("هنوز وصل نشده", "Not connected yet"), AutoReplyTone::Warning };
    if (!account->connected)
        return { text("اتصال قطع شده", "Disconnected"), AutoReplyTone::Warning };
    if (!account->sending)
        return { text("ارسال خاموشه", "Sending is off"), AutoReplyTone::Warning };
    if (platform.active < 1)
        return { text("آماده‌ی شروع", "Ready to start"), AutoReplyTone::Inviting };
    return { localizedDigits(platform.active) + text(" پاسخ روشن", " on"), AutoReplyTone::Running };
}

}

QList<AutoReplyMessengerRow> autoReplyMessengerRows(const AutoReplyCatalog& catalog)
{
    QList<AutoReplyMessengerRow> rows;
    for (const auto& platform : catalog.platforms) {
        const auto name = getPlatformName(platform.key);
        const auto [status, tone] = statusOf(platform, catalog.account(platform.key));
        rows.append({ platform.key, name, status, tone, platform.ready,
            text("پاسخ خودکار %1 به‌زودی اضافه می‌شه.",
                "Auto replies for %1 are coming soon.")
                .arg(name) });
    }
    return rows;
}

QString autoReplySummary(int active)
{
    if (!active)
        return text(
            "یه پیام‌رسان از پایین انتخاب کن و اولین پاسخ خودکارت رو بساز.",
            "Pick a messenger below and make your first auto reply.");
    return localizedDigits(active)
        + text(" پاسخ خودکار توی پیام‌رسان‌هات روشنه.",
            " auto replies on across your messengers.");
}

AutoReplyMeter autoReplyMeter(const AutoReplyLimit& limit)
{
    if (limit.max == 0)
        return {};
    if (limit.max < 0)
        return { text("نامحدود", "Unlimited") };
    return { text("%1 از %2 روشن", "%1 of %2 on")
                 .arg(localizedDigits(limit.answering(limit.used)), localizedDigits(limit.max)),
        std::clamp(qreal(limit.used) / limit.max, 0.0, 1.0), limit.isFull() };
}

}
