#include "core/network/service_clock.h"

namespace palindorvex {

namespace {

/// An answer names whole seconds and takes its time to come: so much is no difference.
constexpr qint64 usualDelay = 5000;

/// In milliseconds.
qint64 howFarAhead = 0;

}

QDateTime serviceTime() { return QDateTime::currentDateTimeUtc().addMSecs(howFarAhead); }

void followServiceTime(const HttpResponse& answer)
{
    const auto date = answer.header("Date").value_or(QByteArray()).replace("GMT", "+0000");
    const auto time = QDateTime::fromString(QString::fromLatin1(date), Qt::RFC2822Date);
    if (!time.isValid())
        return;
    const auto ahead = QDateTime::currentDateTimeUtc().msecsTo(time);
    howFarAhead = std::abs(ahead) > usualDelay ? ahead : 0;
}

}
