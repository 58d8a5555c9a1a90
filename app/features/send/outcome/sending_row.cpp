/*
 * Turns a messenger's progress into a row for display. sendingRow() settles on one delivery value,
 * from which lookOf() takes icon and colour and wordsFor() the fallback text.
 */
#include "features/send/outcome/sending_row.h"

#include "core/text/text.h"

namespace palindorvex::send {

namespace {

using message::Delivery;

struct Look {
    const char* icon;
    const char* tint;
};

Look lookOf(Delivery delivery)
{
    switch (delivery) {
    case Delivery::Success:
        return { "checkCircle", "success" };
    case Delivery::Some:
        return { "warning", "tertiary" };
    case Delivery::Failed:
        return { "alert", "error" };
    case Delivery::Pending:
    case Delivery::Unknown:
        return { "clock", "tertiary" };
    case Delivery::Running:
        return { "send", "primary" };
    case Delivery::Retrying:
        return { "refresh", "tertiary" };
    case Delivery::Skipped:
    // Both leave the switch for the muted look below, which also serves a value that matches no
    // case.
    case Delivery::NotChosen:
        break;
    }
    return { "minusCircle", "onSurfaceVariant" };
}

QString wordsFor(Delivery delivery)
{
    switch (delivery) {
    case Delivery::Retrying:
        return text("تلاش دوباره…", "Retrying…");
    case Delivery::Pending:
    case Delivery::Unknown:
        return text("در صف ارسال…", "Waiting…");
    case Delivery::Running:
        return text("در حال ارسال…", "Sending…");
    // Settled results get no words here; their row shows text only if the progress brings its own.
    default:
        return {};
    }
}

}

SendingRow sendingRow(const message::MessengerProgress& progress)
{
    // A missing status borrows the look and words of Pending, yet isMoving tests the original: a
    // missing status moves, an explicit Pending does not.
    const auto delivery = progress.status.value_or(Delivery::Pending);
    const auto look = lookOf(delivery);
    return { .platform = progress.messenger,
        .status = progress.words.isEmpty() ? wordsFor(delivery) : progress.words,
        .hasFailed = delivery == Delivery::Failed,
        .isMoving
        = !progress.status || delivery == Delivery::Running || delivery == Delivery::Retrying,
        .icon = look.icon,
        .tint = look.tint };
}

}
