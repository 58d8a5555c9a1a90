#pragma once

#include "core/state/row_model.h"
#include "features/account/base_controller.h"
#include "features/home/feed/feed_controller.h"

#include <array>

namespace palindorvex::home {

/// How many messages of one kind went out.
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

/// The user's sending activity: messages a day, by kind, over a period.
///
/// The three series and their period change together, or not at all.
class ActivityController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by activityProvider")
    Q_PROPERTY(QAbstractItemModel* totals READ totals CONSTANT)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    Q_PROPERTY(Kind kind READ kind WRITE setKind NOTIFY changed)
    /// Messages a day of the chosen kind, oldest first.
    Q_PROPERTY(QList<qreal> series READ series NOTIFY changed)
    Q_PROPERTY(bool hasSends READ hasSends NOTIFY changed)
    /// In days: that of the series, or the one that is on its way.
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
    /// The period that could not be loaded.
    Q_INVOKABLE void retry() { show(m_wanted); }

private:
    using AllSeries = std::array<Series, 3>;

    void onReset() override;
    void followAccount();
    void followFeed();
    /// The series that came with the account.
    void takeAccounts();
    /// All three of them, or why one is missing.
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
    /// Of the period that the user has asked for.
    Loading m_loading;
    /// Of the one that is shown, behind it.
    Loading m_renewal;
    bool m_wasAccountLoading = false;
};

inline const Provider<ActivityController> activityProvider { "activityProvider", Lifetime::Session,
    [](Container& container) { return std::make_shared<ActivityController>(container); } };

}
