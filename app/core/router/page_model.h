#pragma once

#include "core/router/route.h"

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// One page to show. An open page with the same key is kept, with all its state.
struct PageEntry {
    QString key;
    QUrl source;
    QVariantMap arguments;
    PageTransition transition = PageTransitions::None;
};

/// The open pages, lowest first. One that was closed stays until its transition, or that of the
/// page over it, has ended.
class PageModel : public QAbstractListModel {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Owned by the router")

public:
    enum Role {
        IdRole = Qt::UserRole,
        SourceRole,
        ArgumentsRole,
        TransitionRole,
        OpenRole,
        TopRole
    };

    int rowCount(const QModelIndex& parent = {}) const override;
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

    void show(const QList<PageEntry>& pages);

    /// Removes a closed page that is out of sight.
    Q_INVOKABLE void close(int pageId);

private:
    struct Page : PageEntry {
        int id = 0;
        bool isOpen = true;
    };
    void remove(int row);
    int rowOf(int pageId) const;
    void setArguments(int row, const QVariantMap& arguments);
    /// The uppermost row below `above` whose page has that key; -1 when there is none. A page that
    /// is still on its way out is found too, and comes back with all its state.
    int rowBelow(int above, const QString& key) const;
    /// Whether no open page lies over this row: it holds the top page, or a closed one that
    /// uncovers the top page.
    bool isOnTop(int row) const;

    QList<Page> m_pages;
    int m_lastId = 0;
};

}
