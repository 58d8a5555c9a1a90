#include "editor/emoji_model.h"

#include "core/storage/preferences.h"
#include "core/text/text.h"
#include "editor/emoji_images.h"

#include <QQmlEngine>

#include <algorithm>
#include <cmath>

namespace palindorvex::editor {

namespace {

const QString recentKey = "recent_emoji_v1";
constexpr int mostRecent = 28;

QStringList recentTexts()
{
    return Container::current().read(preferencesProvider)->value(recentKey).toStringList();
}

}

EmojiModel::EmojiModel() { load(); }

void EmojiModel::setCategory(const QString& category)
{
    m_category = category;
    load();
}

void EmojiModel::setSearched(const QString& text)
{
    if (text == m_searched)
        return;
    m_searched = text;
    load();
}

int EmojiModel::rowCount(const QModelIndex& parent) const { return parent.isValid() ? 0 : count(); }

QVariant EmojiModel::data(const QModelIndex& index, int role) const
{
    const auto& emoji = m_emoji[index.row()];
    switch (role) {
    case EmojiRole:
        return emoji.text;
    case NameRole:
        return text(emoji.persianName, emoji.englishName);
    case TonesRole:
        return emoji.tones;
    default:
        return {};
    }
}

QHash<int, QByteArray> EmojiModel::roleNames() const
{
    return { { EmojiRole, "emoji" }, { NameRole, "name" }, { TonesRole, "tones" } };
}

void EmojiModel::use(const QString& emoji)
{
    auto texts = recentTexts();
    texts.removeAll(emoji);
    texts.prepend(emoji);
    Container::current().read(preferencesProvider)->setValue(recentKey, texts.mid(0, mostRecent));
}

int EmojiModel::columns(qreal width) const
{
    constexpr qreal fallbackWidth = 320;
    constexpr qreal cellWidth = 44;
    return std::clamp(int((std::isfinite(width) ? width : fallbackWidth) / cellWidth), 7, 16);
}

QUrl EmojiModel::picture(const QString& emoji) const
{
    return EmojiImages::source(qmlEngine(this), drawnText(emoji));
}

void EmojiModel::load()
{
    beginResetModel();
    if (!m_searched.trimmed().isEmpty())
        m_emoji = EmojiTable::shared().search(m_searched);
    else
        m_emoji = m_category == "recent" ? recent() : EmojiTable::shared().category(m_category);
    endResetModel();
    Q_EMIT contentChanged();
}

QList<Emoji> EmojiModel::recent() const
{
    QList<Emoji> emoji;
    for (const auto& text : recentTexts()) {
        emoji.append(EmojiTable::shared().find(text));
        emoji.last().text = text;
    }
    return emoji;
}

}
