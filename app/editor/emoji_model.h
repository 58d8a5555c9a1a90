#pragma once

#include "editor/emoji_table.h"

#include <QAbstractListModel>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::editor {

/// The emoji of the picker: one category, the recently used ones, or what a search found.
class EmojiModel : public QAbstractListModel {
    Q_OBJECT
    QML_ELEMENT
    /// The category that is shown: "recent", or one of those in EmojiTable.
    Q_PROPERTY(QString category READ category WRITE setCategory NOTIFY contentChanged)
    /// The text that is looked for in all categories; empty to show `category`.
    Q_PROPERTY(QString searched READ searched WRITE setSearched NOTIFY contentChanged)
    Q_PROPERTY(int count READ count NOTIFY contentChanged)

public:
    enum Role { EmojiRole = Qt::UserRole, NameRole, TonesRole };

    EmojiModel();

    QString category() const { return m_category; }
    void setCategory(const QString& category);
    QString searched() const { return m_searched; }
    void setSearched(const QString& text);
    int count() const { return int(m_emoji.size()); }

    int rowCount(const QModelIndex& parent = {}) const override;
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

    /// Puts an emoji first among the recent ones. They show that when they are opened again.
    Q_INVOKABLE void use(const QString& emoji);

    /// How many emoji stand side by side in that width.
    Q_INVOKABLE int columns(qreal width) const;
    Q_INVOKABLE QUrl picture(const QString& emoji) const;

Q_SIGNALS:
    void contentChanged();

private:
    void load();
    QList<Emoji> recent() const;

    QString m_category = "recent";
    QString m_searched;
    QList<Emoji> m_emoji;
};

}
