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
    /// "recent", or one of the table's.
    Q_PROPERTY(QString category READ category WRITE setCategory NOTIFY contentChanged)
    /// While it isn't empty, all categories are searched.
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

    /// It comes first among the recent ones from the next time that they are shown.
    Q_INVOKABLE void use(const QString& emoji);

    /// How many stand side by side in that width.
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
