#include "features/account/sessions/session_row.h"

#include "core/text/text.h"
#include "features/account/solar_day.h"

#include <QRegularExpression>

namespace palindorvex::account {

namespace {

constexpr int longestName = 40;

QString iconOf(const QString& type)
{
    static const QHash<QString, QString> icons { { "android", "android_rounded" },
        { "ios", "phone_iphone_rounded" }, { "web", "language_rounded" },
        { "windows", "desktop_windows_rounded" }, { "mac", "laptop_mac_rounded" },
        { "macos", "laptop_mac_rounded" }, { "linux", "computer_rounded" } };
    return icons.value(type, "devices_rounded");
}

QString windowsOf(const QString& name)
{
    if (name.contains("Windows NT 10.0"))
        return "Windows 10";
    return name.contains("Windows NT 11.0") ? "Windows 11" : "Windows";
}

QString deviceOf(const QString& type, const QString& name)
{
    if (type == "android")
        return text("اندروید", "Android");
    if (type == "ios")
        return text("آیفون / آیپد", "iPhone / iPad");
    if (type == "mac")
        return "macOS";
    if (type == "windows")
        return windowsOf(name);
    if (type == "linux")
        return "Linux";
    if (type == "web")
        return text("وب", "Web");
    const auto own = name.trimmed();
    const bool isReadable = !own.isEmpty() && own.compare("unknown", Qt::CaseInsensitive) != 0
        && own.size() <= longestName && !own.contains('/');
    return isReadable ? own : text("دستگاه ناشناس", "Unknown device");
}

QString browserOf(const QString& browser)
{
    // The first match counts, as Edge also calls itself Chrome.
    static const std::pair<QString, QRegularExpression> browsers[] {
        { "Edge ", QRegularExpression("Edge?/([0-9]+)") },
        { "Chrome ", QRegularExpression("Chrome/([0-9]+)") },
        { "Firefox ", QRegularExpression("Firefox/([0-9]+)") },
    };
    for (const auto& [name, pattern] : browsers) {
        if (const auto found = pattern.match(browser); found.hasMatch())
            return name + found.captured(1);
    }
    return browser.contains("Safari/") && !browser.contains("Chrome")
        ? "Safari"
        : text("مرورگر نامشخص", "Unknown browser");
}

QString timeOf(const QString& written, const QDateTime& now)
{
    const auto justNow = text("هم‌اکنون", "Just now");
    if (written.isEmpty())
        return justNow;
    const auto time = timeFromText(written).toLocalTime();
    if (!time.isValid())
        return localizedDigits(written);
    const auto minutes = time.secsTo(now) / 60;
    const auto hours = minutes / 60;
    const auto days = hours / 24;
    if (minutes < 1)
        return justNow;
    if (hours < 1)
        return localizedDigits(minutes) + text(" دقیقه پیش", " minutes ago");
    if (days < 1)
        return localizedDigits(hours) + text(" ساعت پیش", " hours ago");
    if (days < 7)
        return localizedDigits(days) + text(" روز پیش", " days ago");
    return localizedDigits(solarDay(time.date()));
}

}

SessionRow sessionRow(const Session& session, const QDateTime& now)
{
    const auto type = session.deviceType.toLower();
    return { .id = session.id,
        .icon = iconOf(type),
        .device = deviceOf(type, session.deviceName),
        .browser = browserOf(session.browser),
        .lastUse
        = timeOf(session.lastUsedAt.isEmpty() ? session.createdAt : session.lastUsedAt, now),
        .isCurrent = session.isCurrent };
}

}
