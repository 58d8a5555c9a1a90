#pragma once

#include "features/news/watch/news_source_choice.h"

#include <QPointer>

namespace palindorvex::news {

/// Tells AgencyGrid which agencies to show, and in which order.
///
///     NewsAgencyGrid { id: grid; sources: form.sources; width: root.width }
class NewsAgencyGrid : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::news::NewsSourceChoice* sources MEMBER m_sources WRITE setSources NOTIFY
            changed)
    Q_PROPERTY(qreal width MEMBER m_width WRITE setWidth NOTIFY changed)
    Q_PROPERTY(int columns READ columns NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* tiles READ tiles CONSTANT)
    /// True when no agency fits the search.
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    /// True when there are more than a few rows of agencies: a button then shows the rest.
    Q_PROPERTY(bool isFoldable READ isFoldable NOTIFY changed)
    Q_PROPERTY(int total READ total NOTIFY changed)
    Q_PROPERTY(bool isOpen READ isOpen WRITE setOpen NOTIFY changed)
    Q_PROPERTY(bool hasSearch READ hasSearch NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)

public:
    void setSources(NewsSourceChoice* sources);
    void setWidth(qreal width);
    int columns() const { return m_width >= 600 ? 3 : 2; }
    QAbstractItemModel* tiles() { return &m_tiles; }
    bool isEmpty() const { return m_tiles.rowCount() == 0; }
    bool isFoldable() const { return m_ordered.size() > foldedRows * columns() + 2; }
    int total() const { return int(m_ordered.size()); }
    bool isOpen() const { return m_isOpen; }
    void setOpen(bool isOpen);
    bool hasSearch() const { return m_isOpen && m_ordered.size() > 12; }
    void setSearch(const QString& search);

Q_SIGNALS:
    void changed();

private:
    static constexpr int foldedRows = 3;

    /// Puts the chosen agencies first. This isn't done while the user chooses, or a tile would move
    /// away from the pointer.
    void order();
    void follow();
    void show();
    bool isFound(const NewsSource& agency) const;

    QPointer<NewsSourceChoice> m_sources;
    qreal m_width = 0;
    bool m_isOpen = false;
    QString m_search;
    QList<NewsSource> m_listed;
    QList<NewsSource> m_ordered;
    RowModel<NewsAgencyTile> m_tiles { &NewsAgencyTile::id };
};

}
