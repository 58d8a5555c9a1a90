#pragma once

#include "core/state/row_model.h"
#include "core/system/addresses.h"
#include "features/history/detail/message_summary.h"
#include "features/history/detail/message_text.h"
#include "features/history/detail/messenger_delivery.h"
#include "features/message/editing/message_editing.h"
#include "features/message/records/album_types.h"
#include "features/message/sending/message_controller.h"

#include <QCoroQmlTask>
#include <QTimer>

namespace palindorvex::history {

/// The state of one message's page: what was sent, where it arrived, and what can still be done
/// with it.
class MessagePage : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by messagePageProvider")
    Q_PROPERTY(palindorvex::message::MessageController* messages READ messages CONSTANT)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(palindorvex::message::Message message READ message NOTIFY changed)
    Q_PROPERTY(palindorvex::history::MessageSummary summary READ summary NOTIFY changed)
    Q_PROPERTY(palindorvex::history::AnsweredMessage quoted READ quoted NOTIFY changed)
    Q_PROPERTY(palindorvex::history::SendPlan plan READ plan NOTIFY changed)
    Q_PROPERTY(palindorvex::history::AfterSending edited READ edited NOTIFY changed)
    Q_PROPERTY(palindorvex::history::AfterSending removed READ removed NOTIFY changed)
    /// Whether the service is still deleting the sent copies.
    Q_PROPERTY(bool isBeingRemoved READ isBeingRemoved NOTIFY changed)
    Q_PROPERTY(QString editObstacle READ editObstacle NOTIFY changed)

    /// The parts of the message's text, each a `TextBlock`; empty for a message without text.
    Q_PROPERTY(QAbstractItemModel* text READ text CONSTANT)
    Q_PROPERTY(palindorvex::message::MessageEditing* editing READ editing CONSTANT)
    Q_PROPERTY(bool hasFile READ hasFile NOTIFY changed)
    Q_PROPERTY(bool hasAlbum READ hasAlbum NOTIFY changed)
    /// Whether the service has deleted the message's files.
    Q_PROPERTY(bool isExpired READ isExpired NOTIFY changed)
    Q_PROPERTY(QStringList albumItems READ albumItems NOTIFY changed)
    Q_PROPERTY(QStringList albumTypes READ albumTypes NOTIFY changed)

    /// The results by messenger, each a `MessengerDelivery`.
    Q_PROPERTY(QAbstractItemModel* deliveries READ deliveries CONSTANT)
    /// Whether sending again has to wait: a try is running, or the result of the last one is
    /// unknown.
    Q_PROPERTY(bool isRetryHeld READ isRetryHeld NOTIFY changed)
    /// The messenger on which the message is being sent again, "" for all of them, and undefined
    /// while it isn't.
    Q_PROPERTY(QVariant retried READ retried NOTIFY changed)
    Q_PROPERTY(bool isCancelling READ isCancelling NOTIFY changed)
    Q_PROPERTY(bool isRemoving READ isRemoving NOTIFY changed)

public:
    explicit MessagePage(Container& container);

    /// Loads the message. Until then, the page shows the record `known`, if the previous page had
    /// one.
    Q_INVOKABLE void start(qint64 id, const palindorvex::message::Message& known);
    Q_INVOKABLE void load() { m_messages->show(m_id); }

    /// Sends the message again on one messenger, or on all that failed.
    Q_INVOKABLE void retry(const QString& messenger = {});
    Q_INVOKABLE void cancel() { m_sent->cancelAndTell(m_id); }
    Q_INVOKABLE void edit() { m_editing.open(message()); }
    /// Sends the user's words about the message to the support.
    Q_INVOKABLE QCoro::QmlTask report(const QString& words) { return sendReport(words); }

    message::MessageController* messages() const { return m_messages.get(); }
    const LoadState& loading() const { return m_messages->showing(); }
    message::Message message() const { return m_messages->shownItem(); }
    MessageSummary summary() const { return messageSummary(message()); }
    AnsweredMessage quoted() const { return answeredMessage(message()); }
    SendPlan plan() const { return sendPlan(message()); }
    AfterSending edited() const { return afterEdit(message()); }
    AfterSending removed() const { return afterRemoval(message()); }
    bool isBeingRemoved() const { return message().isRemovalPending(); }
    QString editObstacle() const { return message::editObstacle(message()); }
    QAbstractItemModel* text() { return &m_text; }
    message::MessageEditing* editing() { return &m_editing; }
    bool hasFile() const { return !hasAlbum() && !message().isTextLike(); }
    bool hasAlbum() const { return message().type == "album"; }
    bool isExpired() const { return message().isAttachmentExpired(); }
    QStringList albumItems() const
    {
        auto addresses = message().albumItems;
        std::ranges::transform(addresses, addresses.begin(), webAddress);
        return addresses;
    }
    QStringList albumTypes() const { return message::albumTypes(message()); }
    QAbstractItemModel* deliveries() { return &m_deliveries; }
    bool isRetryHeld() const { return isBusy("retry:") || m_sent->isDeliveryUnclear(m_id); }
    QVariant retried() const { return isBusy("retry:") ? QVariant(m_retried) : QVariant(); }
    bool isCancelling() const { return isBusy("cancel:"); }
    bool isRemoving() const { return isBusy("remove:"); }

private:
    void onDispose() override;
    bool isBusy(const QString& action) const
    {
        return m_sent->busy().contains(action + QString::number(m_id));
    }
    void follow();
    QCoro::Task<Outcome> sendReport(QString words);

    std::shared_ptr<message::SentMessages> m_sent;
    std::shared_ptr<message::MessageController> m_messages;
    message::MessageEditing m_editing;
    qint64 m_id = 0;
    QString m_retried;
    RowModel<TextBlock> m_text { &TextBlock::place };
    RowModel<MessengerDelivery> m_deliveries { &MessengerDelivery::messenger };
    /// Updates the page each minute, because its times are relative, such as "in an hour".
    QTimer m_minute;
};

inline const Provider<MessagePage> messagePageProvider { "messagePageProvider", Lifetime::Own,
    [](Container& container) { return std::make_shared<MessagePage>(container); } };

}
