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
template <class Row, class Model = QAbstractListModel> class RowModel : public Model {
public:
    static constexpr int RowRole = Qt::UserRole;

    /// The key tells one row from the others: a field or a function of the row.
    template <class Key>
    explicit RowModel(Key key)
        : m_keyOf([key](const Row& row) {
            return QVariant::fromValue(std::invoke(key, row)).toString();
        })
    {
    }

    const QList<Row>& rows() const { return m_rows; }
    /// The place of the row with that key; -1 when there is none.
    template <class Key> qsizetype placeOf(const Key& key) const
    {
        return m_keys.indexOf(QVariant::fromValue(key).toString());
    }
    qsizetype placeOf(const Row& row) const { return m_keys.indexOf(m_keyOf(row)); }

    int rowCount(const QModelIndex& parent = {}) const override
    {
        return parent.isValid() ? 0 : int(m_rows.size());
    }
    QVariant data(const QModelIndex& index, int role) const override
    {
        return role == RowRole ? QVariant::fromValue(m_rows[index.row()]) : QVariant();
    }
    QHash<int, QByteArray> roleNames() const override { return { { RowRole, "row" } }; }

    /// Takes a new list. Of rows with the same key, only the first counts.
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

    /// Puts new rows at the end, and gives known ones their new content in their places. Returns
    /// how many were new.
    qsizetype append(const QList<Row>& rows)
    {
        List added;
        for (const auto& row : rows) {
            const auto key = m_keyOf(row);
            if (const auto place = m_keys.indexOf(key); place >= 0) {
                write(place, row);
            } else if (!added.keys.contains(key)) {
                added.keys.append(key);
                added.rows.append(&row);
            }
        }
        if (added.keys.isEmpty())
            return 0;
        const int end = rowCount();
        this->beginInsertRows({}, end, end + int(added.keys.size()) - 1);
        m_keys.append(added.keys);
        for (const auto* row : added.rows)
            m_rows.append(*row);
        this->endInsertRows();
        return added.keys.size();
    }

    /// Changes the row with that key, if there is one.
    template <class Key> void change(const Key& key, const std::function<void(Row&)>& change)
    {
        const auto place = placeOf(key);
        if (place < 0)
            return;
        auto row = m_rows[place];
        change(row);
        write(place, row);
    }

    void changeAll(const std::function<void(Row&)>& change)
    {
        for (qsizetype place = 0; place < m_rows.size(); ++place) {
            auto row = m_rows[place];
            change(row);
            write(place, row);
        }
    }

    template <class Key> void remove(const Key& key)
    {
        const auto place = placeOf(key);
        if (place < 0)
            return;
        this->beginRemoveRows({}, int(place), int(place));
        m_keys.remove(place);
        m_rows.remove(place);
        this->endRemoveRows();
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
            this->beginRemoveRows({}, int(first), int(end) - 1);
            m_keys.remove(first, end - first);
            m_rows.remove(first, end - first);
            this->endRemoveRows();
            end = first + 1;
        }
    }
    void insert(const List& wanted, qsizetype first, qsizetype end)
    {
        this->beginInsertRows({}, int(first), int(end) - 1);
        m_keys.insert(first, end - first, QString());
        m_rows.insert(first, end - first, Row());
        for (auto place = first; place < end; ++place) {
            m_keys[place] = wanted.keys[place];
            m_rows[place] = *wanted.rows[place];
        }
        this->endInsertRows();
    }
    /// Moves the row with this key to its place and gives it its new content.
    void put(const List& wanted, qsizetype place)
    {
        const auto from = m_keys.indexOf(wanted.keys[place], place);
        if (from != place) {
            this->beginMoveRows({}, int(from), int(from), {}, int(place));
            m_keys.move(from, place);
            m_rows.move(from, place);
            this->endMoveRows();
        }
        write(place, *wanted.rows[place]);
    }
    void write(qsizetype place, const Row& row)
    {
        if (m_rows[place] == row)
            return;
        m_rows[place] = row;
        const auto changed = this->index(int(place));
        Q_EMIT this->dataChanged(changed, changed, { RowRole });
    }

    std::function<QString(const Row&)> m_keyOf;
    QStringList m_keys;
    QList<Row> m_rows;
};

}
