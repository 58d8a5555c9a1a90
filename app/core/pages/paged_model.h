#pragma once

#include "core/state/operations.h"

#include <QAbstractListModel>

namespace palindorvex {

/// What a ListPage knows of its list, which is a PagedList of the page's controller.
class PagedModel : public QAbstractListModel {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by a controller, as its PagedList")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    /// Of the rows that are there. It changes together with `loading`, so that no page takes a list
    /// whose rows have just come for an empty one.
    Q_PROPERTY(int count READ count NOTIFY changed)
    /// The load that runs, or that failed, is for what comes after the rows that are there.
    Q_PROPERTY(bool isGrowing MEMBER m_isGrowing NOTIFY changed)
    Q_PROPERTY(bool hasMore READ hasMore NOTIFY changed)
    /// Of a list that is turned by hand, from 1.
    Q_PROPERTY(int page MEMBER m_page NOTIFY changed)
    Q_PROPERTY(int lastPage MEMBER m_lastPage NOTIFY changed)
    /// All entries of the list, shown or not.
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
    int page() const { return m_page; }
    int total() const { return m_total; }

    /// The same list as the service has it now. What is shown stays until then.
    Q_INVOKABLE virtual void refresh() = 0;
    /// What comes after the rows that are there.
    Q_INVOKABLE virtual void loadMore() = 0;
    /// A view has come to that row. Views ask for more by themselves only at a last row that they
    /// make anew, and not at one that they use again.
    Q_INVOKABLE void reach(int row)
    {
        if (row == rowCount() - 1 && canFetchMore({}))
            fetchMore({});
    }
    /// That page in place of the one that is shown, which goes at once.
    Q_INVOKABLE virtual void turnTo(int page) = 0;

Q_SIGNALS:
    void changed();

protected:
    bool m_isGrowing = false;
    bool m_hasMore = true;
    int m_page = 1;
    int m_lastPage = 1;
    int m_total = 0;
};

}
