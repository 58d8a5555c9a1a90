#pragma once

#include "core/state/controller.h"
#include "core/state/row_model.h"
#include "features/account/base_controller.h"
#include "features/notifications/notification_row.h"

#include <QTimer>

namespace palindorvex::notifications {

/// The rows of notifications, each made when a view asks for it: there may be thousands.
class NotificationRows : public RowModel<account::IndexNotification> {
public:
    using MakeRow = NotificationRow (*)(const QList<account::IndexNotification>&, qsizetype place);

    explicit NotificationRows(MakeRow makeRow)
        : RowModel(&account::IndexNotification::id)
        , m_makeRow(makeRow)
    {
    }

    NotificationRow row(qsizetype place) const { return m_makeRow(rows(), place); }
    QVariant data(const QModelIndex& index, int role) const override;
    void update(const QList<account::IndexNotification>& notifications);

private:
    MakeRow m_makeRow;
};

/// A list of the user's notifications: the screen's, or the bell's short one. Both show the
/// account's.
class NotificationsController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by notificationsControllerProvider and notificationsPreviewProvider")
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(View view READ view NOTIFY changed)
    Q_PROPERTY(bool unreadOnly READ isUnreadOnly WRITE setUnreadOnly NOTIFY changed)
    Q_PROPERTY(int unreadCount READ unreadCount NOTIFY changed)
    /// How many are unread, in words; empty while that is not known.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    Q_PROPERTY(QString unreadLabel READ unreadLabel NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    Q_PROPERTY(bool hasMore READ hasMore NOTIFY changed)

public:
    enum View { Loading, Failed, NothingUnread, Empty, List };
    Q_ENUM(View)
    /// Shows that many, the newest.
    NotificationsController(
        Container& container, NotificationRows::MakeRow makeRow, qsizetype most);

    QAbstractItemModel* rows() { return &m_rows; }
    View view() const;
    bool isUnreadOnly() const { return m_unreadOnly; }
    void setUnreadOnly(bool unreadOnly);
    int unreadCount() const { return m_account->state().notificationsCount; }
    QString summary() const;
    /// The filter for unread ones, with their number.
    QString unreadLabel() const;
    bool isLoading() const { return m_account->state().isNotificationsLoading; }
    bool hasMore() const;

    /// The first page again, over the list that is there.
    Q_INVOKABLE void load();
    Q_INVOKABLE void retry();
    /// The next page, unless there is none or one is on its way.
    Q_INVOKABLE void loadMore();
    Q_INVOKABLE void markAllAsRead();
    Q_INVOKABLE void open(int id);

private:
    void onDispose() override;
    void update();

    std::shared_ptr<account::BaseController> m_account;
    NotificationRows m_rows;
    qsizetype m_most;
    bool m_unreadOnly = false;
    /// "Just now" doesn't stay true.
    QTimer m_minute;
};

extern const Provider<NotificationsController> notificationsControllerProvider;
extern const Provider<NotificationsController> notificationsPreviewProvider;

}
