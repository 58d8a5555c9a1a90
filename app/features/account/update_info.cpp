#include "features/account/update_info.h"

#include "config/build_settings.h"

#include <QRegularExpression>

namespace palindorvex::account {

namespace {

bool updatesDirectly(const AccountSummary& summary, const QString& store)
{
    return (store == "bazaar" || store == "myket") && summary.directUpdateStores.contains(store);
}

/// The numbers of a version such as "1.9.2"; nothing when a part of it is no number.
std::optional<QList<qint64>> numbersOf(const QString& version)
{
    QList<qint64> numbers;
    for (const auto& part : version.trimmed().split('.')) {
        bool isNumber = false;
        numbers.append(part.toLongLong(&isNumber));
        if (!isNumber)
            return std::nullopt;
    }
    return numbers;
}

}

UpdateInfo resolveUpdate(const AccountSummary& summary, const QString& store)
{
    const QString running = BuildSettings::appVersion;
    const bool direct = updatesDirectly(summary, store);
    // The macOS build has its own updater, and is offered only what the service lists for macOS.
    const auto otherwise = store == "macos" ? QString() : summary.appVersion;
    // The version becomes part of a download address, which doesn't work with a blank in it.
    const auto target = summary.storeVersions.value(direct ? "direct" : store, otherwise).trimmed();
    if (compareVersions(running, target) >= 0)
        return {};
    const bool forced = compareVersions(running, summary.minVersion) < 0
        && compareVersions(target, summary.minVersion) >= 0;
    return { target, forced, summary.notes, direct };
}

int compareVersions(const QString& a, const QString& b)
{
    const auto left = numbersOf(a);
    const auto right = numbersOf(b);
    if (!left || !right)
        return 0;
    for (qsizetype place = 0; place < std::max(left->size(), right->size()); ++place) {
        const auto one = left->value(place);
        const auto other = right->value(place);
        if (one != other)
            return one < other ? -1 : 1;
    }
    return 0;
}

QStringList updateNotePoints(const QString& notes)
{
    static const QRegularExpression mark(
        "^\\s*([-•*–]|[0-9۰-۹]+[.)-])\\s*", QRegularExpression::UseUnicodePropertiesOption);
    QStringList points;
    for (auto line : notes.split('\n')) {
        line = line.remove(mark).trimmed();
        if (!line.isEmpty())
            points.append(line);
    }
    return points;
}

}
