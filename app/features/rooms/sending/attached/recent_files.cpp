#include "features/rooms/sending/attached/recent_files.h"

namespace palindorvex {

template <> struct Schema<rooms::RecentFile> {
    using File = rooms::RecentFile;
    static constexpr auto name = "RecentFile";
    static constexpr auto fields = std::tuple { optional("n", &File::name),
        optional("s", &File::size), optional("t", &File::addedAt) };
};

}

namespace palindorvex::rooms {

namespace {

const QString key = "chat_recent_files";
constexpr qsizetype most = 12;

}

RecentFiles::RecentFiles(Container& container)
    : m_preferences(container.read(preferencesProvider))
    , m_auth(container.read(authStateProvider))
{
}

QList<RecentFile> RecentFiles::load() const
{
    QList<RecentFile> files;
    try {
        for (const auto& stored : m_preferences->value(key).toStringList())
            files.append(fromJson<RecentFile>(parseJson(stored.toUtf8())));
    } catch (const ParseError&) {
        return {};
    }
    return files;
}

void RecentFiles::add(const QString& name, qint64 size)
{
    if (name.isEmpty() || !m_auth->hasUser())
        return;
    auto files = load();
    files.removeIf([&](const RecentFile& file) { return file.name == name; });
    files.prepend({ name, size, QDateTime::currentMSecsSinceEpoch() });
    QStringList stored;
    for (const auto& file : files.first(std::min(files.size(), most)))
        stored.append(QString::fromUtf8(toBytes(toJson(file))));
    m_preferences->setValue(key, stored);
}

}
