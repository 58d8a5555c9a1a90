#pragma once

#include "core/state/controller.h"
#include "features/account/base_controller.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::notifications {

/// The bell in the header.
class NotificationsBell : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by notificationsBellProvider")
    /// The number of unread notifications, as far as it fits; empty without any.
    Q_PROPERTY(QString badge READ badge NOTIFY changed)
    Q_PROPERTY(QString label READ label NOTIFY changed)

public:
    explicit NotificationsBell(std::shared_ptr<account::BaseController> account);

    QString badge() const;
    QString label() const;

    /// Opens what the notification leads to, or the whole list when that is nothing.
    Q_INVOKABLE void open(int id);

private:
    void onDispose() override { disconnect(m_account.get(), nullptr, this, nullptr); }

    std::shared_ptr<account::BaseController> m_account;
    int m_count;
};

extern const Provider<NotificationsBell> notificationsBellProvider;

}
