#include "core/network/service_clock.h"

namespace palindorvex {

namespace {

/// So many milliseconds are no difference between the clocks: an answer names whole seconds, and
/// takes its time to come.
constexpr qint64 usualDelay = 5000;

/// How far the service's clock is ahead of this PC's.
qint64 millisecondsAhead = 0;

}

QDateTime serviceTime() { return QDateTime::currentDateTimeUtc().addMSecs(millisecondsAhead); }

void followServiceTime(const HttpResponse& answer)
{
    const auto date = answer.header("Date").value_or(QByteArray()).replace("GMT", "+0000");
    const auto time = QDateTime::fromString(QString::fromLatin1(date), Qt::RFC2822Date);
    if (!time.isValid())
        return;
    const auto ahead = QDateTime::currentDateTimeUtc().msecsTo(time);
    millisecondsAhead = std::abs(ahead) > usualDelay ? ahead : 0;
}

}
