#pragma once

#include <QAbstractListModel>
#include <QSet>

#include <functional>

namespace palindorvex {

/// The rows of a list. A new list changes only what is different, so that delegates, the scroll
/// position and running animations survive.
///
///     RowModel<ChatRow> m_rows { &ChatRow::id };
///     …
///     m_rows.update(rowsOf(chats));
///
/// QML takes it as a model whose delegates have a `required property chatRow row`.
template <class Row> class RowModel : public QAbstractListModel {
public:
    static constexpr int RowRole = Qt::UserRole;

    /// The key tells one row from the others: a field or a function of the row.
    template <class Key>
    explicit RowModel(Key key)
        : m_keyOf(
            [key](const Row& row) { return QVariant::fromValue(std::invoke(key, row)).toString(); })
    {
    }

    const QList<Row>& rows() const { return m_rows; }
    int rowCount(const QModelIndex& parent = {}) const override
    {
        return parent.isValid() ? 0 : int(m_rows.size());
    }
    QVariant data(const QModelIndex& index, int role) const override
    {
        return role == RowRole ? QVariant::fromValue(m_rows[index.row()]) : QVariant();
    }
    QHash<int, QByteArray> roleNames() const override { return { { RowRole, "row" } }; }

    /// Of rows with the same key, the first counts.
    void update(const QList<Row>& rows)
    {
        List wanted;
        QSet<QString> keys;
        for (const auto& row : rows) {
            const auto key = m_keyOf(row);
            if (keys.contains(key))
                continue;
            keys.insert(key);
            wanted.keys.append(key);
            wanted.rows.append(&row);
        }
        removeAllBut(keys);
        const QSet<QString> kept(m_keys.begin(), m_keys.end());
        for (qsizetype place = 0; place < wanted.keys.size();) {
            qsizetype end = place;
            while (end < wanted.keys.size() && !kept.contains(wanted.keys[end]))
                ++end;
            if (end > place)
                insert(wanted, place, end);
            else
                put(wanted, end++);
            place = end;
        }
    }

private:
    struct List {
        QStringList keys;
        QList<const Row*> rows;
    };

    void removeAllBut(const QSet<QString>& keys)
    {
        for (auto end = m_keys.size(); end > 0; --end) {
            auto first = end;
            while (first > 0 && !keys.contains(m_keys[first - 1]))
                --first;
            if (first == end)
                continue;
            beginRemoveRows({}, int(first), int(end) - 1);
            m_keys.remove(first, end - first);
            m_rows.remove(first, end - first);
            endRemoveRows();
            end = first + 1;
        }
    }
    void insert(const List& wanted, qsizetype first, qsizetype end)
    {
        beginInsertRows({}, int(first), int(end) - 1);
        m_keys.insert(first, end - first, QString());
        m_rows.insert(first, end - first, Row());
        for (auto place = first; place < end; ++place) {
            m_keys[place] = wanted.keys[place];
            m_rows[place] = *wanted.rows[place];
        }
        endInsertRows();
    }
    /// Moves the row with this key to its place and gives it its new content.
    void put(const List& wanted, qsizetype place)
    {
        const auto from = m_keys.indexOf(wanted.keys[place], place);
        if (from != place) {
            beginMoveRows({}, int(from), int(from), {}, int(place));
            m_keys.move(from, place);
            m_rows.move(from, place);
            endMoveRows();
        }
        if (m_rows[place] == *wanted.rows[place])
            return;
        m_rows[place] = *wanted.rows[place];
        const auto changed = index(int(place));
        Q_EMIT dataChanged(changed, changed, { RowRole });
    }

    std::function<QString(const Row&)> m_keyOf;
    QStringList m_keys;
    QList<Row> m_rows;
};

}
