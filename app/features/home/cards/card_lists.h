#pragma once

#include "core/state/row_model.h"

#include <QQmlEngine>

#include <map>
#include <memory>

namespace palindorvex::home {

/// Gives different keys to things that have the same name in the service's feed.
class UniqueKeys {
public:
    QString of(const QString& name)
    {
        const int before = m_used[name]++;
        return before == 0 ? name : name + "#" + QString::number(before);
    }

private:
    QHash<QString, int> m_used;
};

/// The lists within the cards. They outlive each refresh of the feed, so that only rows that are
/// different change on the page.
class CardLists {
public:
    /// Puts the rows into the list with this name, and gives the list. The rows have a `key`.
    template <class Row> QAbstractItemModel* fill(const QString& name, QList<Row> rows)
    {
        UniqueKeys keys;
        for (auto& row : rows)
            row.key = keys.of(row.key);
        auto& list = m_lists[name];
        if (!list) {
            list = std::make_unique<RowModel<Row>>(&Row::key);
            QQmlEngine::setObjectOwnership(list.get(), QQmlEngine::CppOwnership);
        }
        static_cast<RowModel<Row>&>(*list).update(rows);
        return list.get();
    }

private:
    std::map<QString, std::unique_ptr<QAbstractItemModel>> m_lists;
};

}
