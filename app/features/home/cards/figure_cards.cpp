#include "features/home/cards/figure_cards.h"

#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/text.h"

#include <algorithm>

namespace palindorvex::home {

namespace {

QString deliveredAndFailed(qint64 delivered, qint64 failed)
{
    return text("%1 موفق، %2 ناموفق", "%1 delivered, %2 failed")
        .arg(localizedDigits(delivered), localizedDigits(failed));
}

DashTone rateTone(qint64 rate)
{
    if (rate >= 95)
        return DashTone::Success;
    return rate >= 80 ? DashTone::Warning : DashTone::Danger;
}

QList<DayBar> dayBars(const QList<DeliveryDay>& days)
{
    qint64 most = 0;
    for (const auto& day : days)
        most = std::max(most, day.sent + day.failed);
    QList<DayBar> bars;
    for (const auto& day : days) {
        const auto total = day.sent + day.failed;
        DayBar bar { .key = QString::number(bars.size()),
            .letter = day.date.isValid() ? persianWeekdayName(day.date).left(1) : QString(),
            .isEmpty = total <= 0,
            .words = localizedDigits(day.label) + ": " + deliveredAndFailed(day.sent, day.failed) };
        if (!bar.isEmpty) {
            bar.share = double(total) / double(most);
            bar.failedShare = std::clamp(double(day.failed) / double(total), 0.0, 1.0);
        }
        bars.append(bar);
    }
    return bars;
}

QVariantList failureRows(const QList<FailureReason>& reasons)
{
    QVariantList rows;
    for (const auto& reason : reasons) {
        const auto words
            = reason.reason.isEmpty() ? text("دلیل نامشخص", "Unknown reason") : reason.reason;
        rows.append(QVariant::fromValue(FailureRow {
            localizedDigits(words), "×" + localizedDigits(reason.count), reason.retryable }));
    }
    return rows;
}

QString quotaKind(const QString& key)
{
    if (key == "auto")
        return text("خودکار", "Auto");
    return key == "scheduled" ? text("زمان‌بندی", "Scheduled")
                              : text("معمولی", "Regular");
}

DashTone quotaTone(const QuotaItem& item)
{
    if (item.isUnlimited())
        return DashTone::Success;
    if (item.usedShare() >= 1)
        return DashTone::Danger;
    return item.usedShare() >= 0.8 ? DashTone::Warning : DashTone::Brand;
}

QuotaRing quotaRing(const QuotaItem& item)
{
    QuotaRing ring { .key = item.key,
        .kind = quotaKind(item.key),
        .tone = int(quotaTone(item)),
        .left = 1 - item.usedShare() };
    if (item.isUnlimited()) {
        ring.remaining = "∞";
        ring.detail = text("نامحدود", "Unlimited");
        ring.spoken = ring.kind + ": " + ring.detail;
        return ring;
    }
    ring.remaining = localizedDigits(item.remaining);
    ring.isUsedUp = item.usedShare() >= 1;
    ring.detail = isolateLtr(localizedDigits(item.used) + "/" + localizedDigits(item.limit));
    ring.spoken = ring.kind + ": " + text("%1 مونده", "%1 left").arg(ring.remaining);
    return ring;
}

}

DeliveryRow deliveryRow(const DeliveryBlock& block, const QString& card, CardLists& lists)
{
    DeliveryRow row { .rate = "—",
        .caption = text("این هفته پیامی نفرستادی", "Nothing sent in the last 7 days"),
        .days = lists.fill(card, dayBars(block.days)) };
    if (!block.rate)
        return row;
    row.rate = localizedDigits(*block.rate) + text("٪", "%");
    row.tone = int(rateTone(*block.rate));
    row.caption = text("از ارسال‌ها رسید", "of sends arrived");
    row.counts = deliveredAndFailed(block.sent, block.failed);
    row.hasFailures = block.failed != 0;
    if (row.hasFailures)
        row.failures = failureRows(block.topFailures);
    return row;
}

QuotaRow quotaRow(const QuotaBlock& block, const QString& card, CardLists& lists)
{
    QList<QuotaRing> rings;
    std::ranges::transform(block.items, std::back_inserter(rings), quotaRing);
    return { lists.fill(card, rings), block.resets == "daily" };
}

}
