#pragma once

#include "core/state/row_model.h"
#include "features/news/news_controller.h"
#include "features/news/watch/news_choices.h"

namespace palindorvex::news {

/// The agencies and the user's own sites from which a watch gets its news, while the user chooses
/// them. NewsAgencyGrid tells which agencies are in sight.
///
/// A chosen agency or site that the service no longer lists doesn't count.
class NewsSourceChoice : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to a NewsWatchForm")
    Q_PROPERTY(QString agencyCount READ agencyCount NOTIFY changed)
    Q_PROPERTY(bool hasTooManyAgencies READ hasTooManyAgencies NOTIFY changed)
    Q_PROPERTY(bool hasAllAgencies READ hasAllAgencies NOTIFY changed)
    Q_PROPERTY(bool canChooseAll READ canChooseAll NOTIFY changed)
    /// Whether this user may add sites of their own.
    Q_PROPERTY(bool offersFeeds READ offersFeeds NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* feeds READ feeds CONSTANT)
    Q_PROPERTY(QString feedCount READ feedCount NOTIFY changed)
    /// True when neither an agency nor a site is chosen.
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    /// True when no agency is chosen, so that news comes only from the user's own sites.
    Q_PROPERTY(bool readsOnlyFeeds READ readsOnlyFeeds NOTIFY changed)

public:
    explicit NewsSourceChoice(std::shared_ptr<NewsController> news);

    void begin(const NewsWatch& watch);
    /// Writes the choice into the watch.
    void writeTo(NewsWatch& watch) const;

    /// All agencies that the service reads.
    const QList<NewsSource>& agencies() const { return m_news->state().sources; }
    /// The ids of the chosen agencies, in the order in which they were chosen.
    QStringList chosenAgencies() const;
    QList<qint64> chosenFeeds() const { return listed(m_feeds); }
    /// Those of the `feeds` that still exist, in the order in which the service lists them.
    QList<qint64> listed(const QList<qint64>& feeds) const;
    bool isEmpty() const { return chosenAgencies().isEmpty() && chosenFeeds().isEmpty(); }
    /// Whether the watch reads every agency, also those that the service adds later.
    bool readsEverything() const { return limits().sources < 0 && hasAllAgencies(); }

    QString agencyCount() const;
    bool hasTooManyAgencies() const;
    bool hasAllAgencies() const;
    bool canChooseAll() const;
    Q_INVOKABLE void chooseAgency(const QString& id, bool isChosen);
    Q_INVOKABLE void chooseAllAgencies(bool areChosen);

    bool offersFeeds() const { return limits().userFeeds != "off"; }
    QAbstractItemModel* feeds() { return &m_feedRows; }
    QString feedCount() const;
    bool readsOnlyFeeds() const { return chosenAgencies().isEmpty() && !chosenFeeds().isEmpty(); }
    Q_INVOKABLE void chooseFeed(qint64 id, bool isChosen);

Q_SIGNALS:
    /// The choice has begun anew, for another watch.
    void begun();
    void changed();

private:
    const NewsLimits& limits() const { return m_news->state().limits; }
    void showFeeds();

    std::shared_ptr<NewsController> m_news;
    /// The ids of the chosen agencies. Without a value, all are chosen.
    std::optional<QStringList> m_agencies;
    QList<qint64> m_feeds;
    RowModel<NewsFeedRow> m_feedRows { &NewsFeedRow::id };
};

}
