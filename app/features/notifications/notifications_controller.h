#pragma once

#include "core/pages/paged_list.h"
#include "features/account/base_controller.h"
#include "features/notifications/notification_row.h"

#include <QTimer>

namespace palindorvex::notifications {

/// The user's notifications, newest first: all of them for their page, or the latest for the bell.
class NotificationsController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by notificationsControllerProvider and notificationsBellProvider")
    Q_PROPERTY(palindorvex::PagedModel* list READ list CONSTANT)
    Q_PROPERTY(bool unreadOnly READ isUnreadOnly WRITE setUnreadOnly NOTIFY changed)
    Q_PROPERTY(int unreadCount READ unreadCount NOTIFY changed)
    /// How many notifications are unread, in words; empty while that is not known.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    /// The label of the filter for unread notifications, with their number.
    Q_PROPERTY(QString unreadLabel READ unreadLabel NOTIFY changed)
    /// The number of unread notifications, as far as it fits on the bell; empty without any.
    Q_PROPERTY(QString badge READ badge NOTIFY changed)
    Q_PROPERTY(QString bellLabel READ bellLabel NOTIFY changed)

public:
    using MakeRow = NotificationRow (*)(const QList<account::IndexNotification>&, qsizetype place);

    /// Lists all notifications, or only the latest `most` of them.
    NotificationsController(
        Container& container, MakeRow makeRow, std::optional<qsizetype> most = {});

    PagedModel* list() { return &m_list; }
    bool isUnreadOnly() const { return m_unreadOnly; }
    void setUnreadOnly(bool unreadOnly);
    int unreadCount() const { return m_account->state().notificationsCount; }
    QString summary() const;
    QString unreadLabel() const;
    QString badge() const;
    QString bellLabel() const;

    Q_INVOKABLE void markAllAsRead() { readAll(); }
    /// Marks the notification as read and opens what it leads to.
    /// Returns false when nothing has opened.
    Q_INVOKABLE bool open(qint64 id);

private:
    using List = ServiceResult<account::NotificationResponse>;

    void onDispose() override;
    QCoro::Task<List> load(int page);
    QCoro::Task<> read(qint64 id);
    QCoro::Task<> readAll();

    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<account::BaseService> m_service;
    const std::optional<qsizetype> m_most;
    bool m_unreadOnly = false;
    PagedList<account::IndexNotification> m_list;
    /// Renews the rows each minute, since times like "Just now" don't stay true.
    QTimer m_minute;
};

extern const Provider<NotificationsController> notificationsControllerProvider;
extern const Provider<NotificationsController> notificationsBellProvider;

}
