#include "features/platform_kit/workspace/file_limits.h"

#include "core/design/messengers.h"
#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::platform_kit {

namespace {

QString upTo(const std::optional<qint64>& bytes)
{
    if (!bytes)
        return {};
    const auto megabytes = fileLimitMegabytes(*bytes);
    return text("تا " + megabytes + " مگابایت", "up to " + megabytes + " MB");
}

}

MessengerFileLimits::MessengerFileLimits(QObject* parent)
    : QObject(parent)
    , m_messengers(Container::current().read(platform::platformControllerProvider))
{
    connect(m_messengers.get(), &Controller::changed, this, &MessengerFileLimits::changed);
}

void MessengerFileLimits::setMessenger(const QString& messenger)
{
    m_messenger = messenger;
    // The service tells the limits only of connected messengers, and this one may have been
    // connected since the directory was loaded.
    if (!row().fileLimits && !m_messengers->directoryLoading().isRunning)
        m_messengers->index();
    Q_EMIT changed();
}

const platform::IndexPlatform& MessengerFileLimits::row() const
{
    static const platform::IndexPlatform unknown;
    const auto* row = platform::findRow(m_messengers->state().platforms, m_messenger);
    return row ? *row : unknown;
}

QString MessengerFileLimits::sending() const { return upTo(limits().sendBytes); }

QString MessengerFileLimits::receiving() const { return upTo(limits().receiveBytes); }

QString MessengerFileLimits::note() const
{
    const auto general = text("فایل بزرگ‌تر از این ارسال نمی‌شه.",
        "Larger files aren't sent.");
    if (!limits().receiveBytes)
        return general;
    const auto name = getPlatformName(m_messenger);
    return general
        + text(" «دریافت» برای وقتیه که " + name + " منبع ارسال خودکارت باشه.",
            " “Taking from” applies when " + name + " is your auto-send source.");
}

bool MessengerFileLimits::canCompress() const
{
    return row().status && !m_messengers->busy().contains("compress:" + m_messenger);
}

bool MessengerFileLimits::isCompressing() const
{
    return row().videoCompression && row().videoCompression->enabled;
}

QString MessengerFileLimits::compressionNote() const
{
    if (!hasCompression())
        return {};
    const auto limit = fileLimitMegabytes(row().videoCompression->videoBytes);
    if (m_messenger == "eitaa_account") {
        return text("ایتا ویدیو رو فقط تا " + limit
                + " مگابایت قبول می‌کنه. روشن باشه، ویدیوی بزرگ‌تر قبل از ارسال فشرده می‌شه تا کمی زیر "
                + limit
                + " مگابایت برسه، با بهترین کیفیتی که این حجم اجازه می‌ده. خاموش باشه، این ویدیوها با همون کیفیت به‌صورت فایل فرستاده می‌شن و توی ایتا مستقیم پخش نمی‌شن.",
            "Eitaa only takes videos up to " + limit
                + " MB. When on, a larger video is compressed before sending to just under " + limit
                + " MB, at the best quality that size allows. When off, these videos are sent as a file at full quality and don't play directly in Eitaa.");
    }
    return text("روشن باشه، ویدیوی بالای " + limit
            + " مگابایت (تا ۵۰ مگابایت) قبل از ارسال فشرده می‌شه تا کمی زیر "
            + limit
            + " مگابایت برسه، با بهترین کیفیتی که این حجم اجازه می‌ده. خاموش باشه، این ویدیوها به ایتا (ربات) فرستاده نمی‌شن.",
        "When on, videos over " + limit
            + " MB (up to 50 MB) are compressed before sending to just under " + limit
            + " MB, at the best quality that size allows. When off, these videos aren't sent to Eitaa (bot).");
}

QCoro::Task<> MessengerFileLimits::save(bool isOn)
{
    const auto outcome = co_await m_messengers->compressVideos(m_messenger, isOn);
    // A toast tells the failure, as the user may be on another page by now.
    if (!outcome.isSuccessful && !outcome.message.isEmpty()) {
        failedDialog(failureOf(outcome,
            text("تغییر ذخیره نشد. دوباره امتحان کن.", "Couldn't save the change. Try again.")));
    }
}

}
