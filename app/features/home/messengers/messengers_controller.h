#pragma once

#include "core/state/row_model.h"
#include "features/home/feed/feed_controller.h"
#include "features/home/messengers/messenger_row.h"
#include "features/platform/platform_controller.h"

namespace palindorvex::home {

/// The user's messengers, those that need attention first.
class MessengersController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by messengersCardProvider")
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    Q_PROPERTY(bool hasIssues READ hasIssues NOTIFY changed)
    /// How many messengers need attention, or, when none does, how many are connected.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    /// The service's notes about trouble that concerns all users and not only this one.
    Q_PROPERTY(QStringList incidents READ incidents NOTIFY changed)
    /// True while the pointer is among the rows. They keep their places until it has left.
    Q_PROPERTY(bool isHeld MEMBER m_isHeld WRITE setHeld NOTIFY changed)

public:
    explicit MessengersController(Container& container);

    QAbstractItemModel* rows() { return &m_rows; }
    bool isEmpty() const { return m_rows.rows().isEmpty(); }
    bool hasIssues() const { return health().issues() > 0; }
    QString summary() const;
    QStringList incidents() const;
    void setHeld(bool isHeld);

    /// Switches sending to the messenger on or off.
    Q_INVOKABLE void setSending(const QString& messenger, bool isOn) { switchTo(messenger, isOn); }

private:
    void onDispose() override;
    HealthBlock health() const;
    QList<platform::IndexPlatform> linked() const;
    void update();
    void putInOrder(QList<platform::IndexPlatform>& platforms, const HealthBlock& health);
    QCoro::Task<> switchTo(QString messenger, bool isOn);

    std::shared_ptr<FeedController> m_feed;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<platform::PlatformController> m_platforms;
    RowModel<MessengerRow> m_rows { &MessengerRow::key };
    bool m_isHeld = false;
};

inline const Provider<MessengersController> messengersCardProvider { "messengersCardProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<MessengersController>(container); } };

}
