#pragma once

#include "core/state/row_model.h"
#include "features/account/base_controller.h"
#include "features/home/feed/dismissed_notices.h"
#include "features/home/feed/feed_controller.h"
#include "features/home/page/home_card.h"

#include <QTimer>

namespace palindorvex::home {

/// The state of one open home page. It loads the feed again and again while the page is open.
class DashboardController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by dashboardControllerProvider")
    /// Whether there is anything to show yet.
    Q_PROPERTY(bool isReady READ isReady NOTIFY changed)
    Q_PROPERTY(bool isRefreshing READ isRefreshing NOTIFY changed)
    /// Whether the last refresh has failed, so that the page may be out of date.
    Q_PROPERTY(bool hasRefreshFailed READ hasRefreshFailed NOTIFY changed)
    /// Whether the page has room for two columns.
    Q_PROPERTY(bool isWide READ isWide WRITE setWide NOTIFY changed)
    Q_PROPERTY(QString greeting READ greeting NOTIFY changed)
    Q_PROPERTY(QString question READ question NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* top READ top CONSTANT)
    Q_PROPERTY(QAbstractItemModel* main READ main CONSTANT)
    Q_PROPERTY(QAbstractItemModel* side READ side CONSTANT)
    Q_PROPERTY(QVariantList help READ help NOTIFY changed)

public:
    /// `second` is the length of a second in the service's refresh interval. Tests make it shorter.
    explicit DashboardController(
        Container& container, std::chrono::milliseconds second = std::chrono::seconds(1));

    bool isReady() const;
    bool isRefreshing() const { return m_feed->loading().isRunning(); }
    bool hasRefreshFailed() const;
    bool isWide() const { return m_isWide; }
    void setWide(bool isWide);
    /// A greeting that fits the time of day, with the user's name.
    QString greeting() const;
    /// The line below the greeting that says what is next for the user. It is empty once there is a
    /// feed, whose first card says that better.
    QString question() const;
    QAbstractItemModel* top() { return &m_top; }
    QAbstractItemModel* main() { return &m_main; }
    QAbstractItemModel* side() { return &m_side; }
    QVariantList help() const;

    Q_INVOKABLE void refresh();
    /// Closes a notice for good. Its card folds away by itself, and leaves the lists with the next
    /// update.
    Q_INVOKABLE void dismiss(const QString& notice) { m_dismissed->dismiss(notice); }

private:
    void onDispose() override;
    void followFeed();
    void update();
    SetupBlock setup() const;
    HomeLayout layout();

    std::shared_ptr<FeedController> m_feed;
    std::shared_ptr<DismissedNotices> m_dismissed;
    std::shared_ptr<account::BaseController> m_account;
    CardLists m_lists;
    RowModel<HomeCard> m_top { &HomeCard::key };
    RowModel<HomeCard> m_main { &HomeCard::key };
    RowModel<HomeCard> m_side { &HomeCard::key };
    const std::chrono::milliseconds m_second;
    QTimer m_refreshTimer;
    bool m_isWide = false;
};

inline const Provider<DashboardController> dashboardControllerProvider {
    "dashboardControllerProvider", Lifetime::Own,
    [](Container& container) { return std::make_shared<DashboardController>(container); }
};

}
