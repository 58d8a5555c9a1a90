#pragma once

#include "core/state/row_model.h"
#include "features/account/base_controller.h"
#include "features/home/feed/feed_controller.h"

#include <array>

namespace palindorvex::home {

/// The number of sent messages of one kind, as TotalTile shows it.
struct ActivityTotal {
    Q_GADGET
    QML_VALUE_TYPE(activityTotal)
    Q_PROPERTY(int kind MEMBER kind)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(int total MEMBER total)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    int kind = 0;
    QString label;
    QString icon;
    int total = 0;
    QString spoken;
    bool operator==(const ActivityTotal&) const = default;
};

/// The user's sending activity: how many messages of each kind were sent on each day of a period.
///
/// The three series and their period always change together, so that the card never mixes two
/// periods.
class ActivityController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by activityProvider")
    Q_PROPERTY(QAbstractItemModel* totals READ totals CONSTANT)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    Q_PROPERTY(
        palindorvex::home::ActivityController::Kind kind READ kind WRITE setKind NOTIFY changed)
    /// The number of messages on each day, of the chosen kind, oldest first.
    Q_PROPERTY(QList<qreal> series READ series NOTIFY changed)
    Q_PROPERTY(bool hasSends READ hasSends NOTIFY changed)
    /// The length in days of the shown period, or of the one that is being loaded.
    Q_PROPERTY(int period READ period NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY changed)

public:
    enum Kind { Normal, Auto, Scheduled };
    Q_ENUM(Kind)
    using Series = QList<qreal>;

    explicit ActivityController(Container& container);

    QAbstractItemModel* totals() { return &m_totals; }
    bool isEmpty() const;
    Kind kind() const { return m_kind; }
    void setKind(Kind kind);
    const Series& series() const { return m_series[m_kind]; }
    bool hasSends() const;
    int period() const { return isLoading() ? m_wanted : m_period; }
    bool isLoading() const { return m_loading.isRunning(); }
    bool hasFailed() const { return !isLoading() && !m_loading.error().isEmpty(); }

    Q_INVOKABLE void show(int days);
    /// Loads the period again that couldn't be loaded.
    Q_INVOKABLE void retry() { show(m_wanted); }

private:
    using AllSeries = std::array<Series, 3>;

    void onReset() override;
    void followAccount();
    void followFeed();
    /// Takes over the series of the last seven days, which come with the account.
    void takeAccountSeries();
    /// Loads the series of all three kinds, or gives the failure when one is missing.
    QCoro::Task<ServiceResult<Answer<AllSeries>>> fetch(int days);
    QCoro::Task<> load(int days);
    QCoro::Task<> loadUnnoticed();
    void take(const AllSeries& series, int days);

    std::shared_ptr<account::BaseService> m_service;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<FeedController> m_feed;
    std::optional<DashboardFeed> m_lastFeed;
    AllSeries m_series;
    RowModel<ActivityTotal> m_totals { &ActivityTotal::kind };
    Kind m_kind = Normal;
    int m_period = 7;
    int m_wanted = 7;
    /// The load of the period that the user has chosen.
    Loading m_loading;
    /// The reload of the shown period after the feed has changed; the card doesn't show it.
    Loading m_renewal;
    bool m_wasAccountLoading = false;
};

inline const Provider<ActivityController> activityProvider { "activityProvider", Lifetime::Session,
    [](Container& container) { return std::make_shared<ActivityController>(container); } };

}
