#pragma once

#include "core/state/operations.h"

#include <QAbstractListModel>
#include <QTimer>

namespace palindorvex {

/// What a ListPage knows of its list, which is a PagedList of the page's controller.
class PagedModel : public QAbstractListModel {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by a controller, as its PagedList")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    /// How many rows are there. It changes together with `loading`, so that no page takes a list
    /// whose rows have just come for an empty one.
    Q_PROPERTY(int count READ count NOTIFY changed)
    /// Whether the load that runs, or that failed, is for more rows after those that are there.
    Q_PROPERTY(bool isGrowing MEMBER m_isGrowing NOTIFY changed)
    Q_PROPERTY(bool hasMore READ hasMore NOTIFY changed)
    /// Whether the rows are still those of the list before, since the new one has only just been
    /// asked for. They stay in sight, but nobody may press them.
    Q_PROPERTY(bool hasOldRows READ hasOldRows NOTIFY changed)
    /// The page that is shown of a list that is turned by hand, counted from 1.
    Q_PROPERTY(int page MEMBER m_page NOTIFY changed)
    Q_PROPERTY(int lastPage MEMBER m_lastPage NOTIFY changed)
    /// How many entries the service has in the list, shown or not.
    Q_PROPERTY(int total MEMBER m_total NOTIFY changed)

public:
    PagedModel()
    {
        for (auto rowsMoved : { &PagedModel::rowsInserted, &PagedModel::rowsRemoved })
            connect(this, rowsMoved, this, &PagedModel::changed, Qt::QueuedConnection);
    }

    virtual const LoadState& loading() const = 0;
    int count() const { return rowCount(); }
    bool hasMore() const { return m_hasMore && loading().isLoaded; }
    bool hasOldRows() const { return m_patience.isActive(); }
    int page() const { return m_page; }
    int total() const { return m_total; }

    /// Loads the same list as the service has it now. What is shown stays until then.
    Q_INVOKABLE virtual void refresh() = 0;
    /// Loads what comes after the rows that are there.
    Q_INVOKABLE virtual void loadMore() = 0;
    /// Tells that a view has come to that row, and loads more at the last one. Views ask for more
    /// by themselves only at a last row that they make anew, and not at one that they use again.
    Q_INVOKABLE void reach(int row)
    {
        if (row == rowCount() - 1 && canFetchMore({}))
            fetchMore({});
    }
    /// Loads that page in place of the one that is shown.
    Q_INVOKABLE virtual void turnTo(int page) = 0;

Q_SIGNALS:
    void changed();

protected:
    bool m_isGrowing = false;
    bool m_hasMore = true;
    int m_page = 1;
    int m_lastPage = 1;
    int m_total = 0;
    /// Runs while the rows of the list before may stay in sight.
    QTimer m_patience;
};

}
