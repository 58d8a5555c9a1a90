/*
 * Decides where the user is led in place of a location, by the state of start-up and sign-in. The
 * detour over "/loading" and "/auth" carries the wanted location along as `from`, which safeFrom()
 * checks both when it is written and when it is read back.
 */
#include "core/router/route.h"

namespace palindorvex {

namespace {

QString withFrom(const QString& target, const QUrl& location)
{
    // Encoded, so that its own query stays inside `from`: "/messages/5?tab=1" becomes
    // "/auth?from=%2Fmessages%2F5%3Ftab%3D1".
    const auto from = safeFrom(location.toString(QUrl::FullyEncoded));
    return from ? target + "?from=" + QString::fromLatin1(QUrl::toPercentEncoding(*from)) : target;
}

std::optional<QString> fromOf(const QUrl& location)
{
    return safeFrom(QUrlQuery(location).queryItemValue("from", QUrl::FullyDecoded));
}

}

QString destinationOf(const QString& path, const QStringList& destinations)
{
    QString longest;
    // With "/" and "/messages", the path "/messages/5" gives "/messages", but "/messages-old"
    // gives nothing, since the next slash is compared too.
    for (const auto& destination : destinations) {
        // Everything lies under "/", but only the home page belongs to it.
        const bool isUnder = destination != "/" && path.startsWith(destination + "/");
        if ((path == destination || isUnder) && destination.size() > longest.size())
            longest = destination;
    }
    return longest;
}

std::optional<qint64> routeExtraInt(const QVariant& value)
{
    switch (value.typeId()) {
    case QMetaType::Int:
    case QMetaType::LongLong:
    case QMetaType::Double:
        return value.toLongLong();
    default:
        return std::nullopt;
    }
}

std::optional<QString> safeFrom(const QString& location)
{
    // A location that begins with "//" would name a host, not a path.
    if (!location.startsWith('/') || location.startsWith("//") || location.contains('\\'))
        return std::nullopt;
    const QUrl url(location, QUrl::StrictMode);
    // A missing `from` leads to "/" anyway, and the other two would lead back into the detour.
    if (!url.isValid() || url.path() == "/" || url.path() == "/loading" || url.path() == "/auth")
        return std::nullopt;
    return location;
}

bool isPublicLocation(const QString& path) { return path == "/terms" || path == "/privacy"; }

std::optional<QString> appRedirect(
    bool isStarting, const QString& path, bool isSignedIn, const QUrl& location)
{
    if (isStarting)
        return path == "/loading" ? std::nullopt : std::optional(withFrom("/loading", location));
    const auto from = fromOf(location);
    if (path == "/loading") {
        if (isSignedIn)
            return from.value_or("/");
        if (from && isPublicLocation(QUrl(*from).path()))
            return from;
        return from ? withFrom("/auth", QUrl(*from)) : "/auth";
    }
    if (isSignedIn)
        return path == "/auth" ? std::optional(from.value_or("/")) : std::nullopt;
    if (path == "/auth" || isPublicLocation(path))
        return std::nullopt;
    return withFrom("/auth", location);
}

}
