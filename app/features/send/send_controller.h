#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "features/compose/attachments/attachments.h"
#include "features/message/poll/poll_draft.h"
#include "features/message/schedule/send_time_choice.h"
#include "features/message/sending/send_rules.h"
#include "features/message/sending/unsent_form.h"
#include "features/send/draft/draft_keeper.h"

namespace palindorvex::send {

/// The sending screen: one message from the empty form to its outcome.
///
/// Text, recipients, answered message and progress live in the message feature; everything else of
/// the form is here. The form keeps what was written until the service has taken the message.
class SendController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by sendControllerProvider")
    Q_PROPERTY(View view READ view NOTIFY changed)
    /// Why there are no chats to send to.
    Q_PROPERTY(QString loadError READ loadError NOTIFY changed)
    Q_PROPERTY(palindorvex::compose::Attachments* attachments READ attachments CONSTANT)
    /// Goes out in place of the text; an empty one is none.
    Q_PROPERTY(palindorvex::message::PollDraft poll READ poll WRITE setPoll NOTIFY changed)
    /// The chosen messengers that take polls, and those that don't.
    Q_PROPERTY(QStringList pollTakers READ pollTakers NOTIFY changed)
    Q_PROPERTY(QStringList pollRefusers READ pollRefusers NOTIFY changed)
    Q_PROPERTY(bool applySignature READ applySignature WRITE setApplySignature NOTIFY changed)
    Q_PROPERTY(
        bool applyReplacements READ applyReplacements WRITE setApplyReplacements NOTIFY changed)
    /// Long texts are split, long captions follow on their own.
    Q_PROPERTY(bool splitLong READ splitLong WRITE setSplitLong NOTIFY changed)
    /// At the chosen time in place of now.
    Q_PROPERTY(bool scheduled READ scheduled WRITE setScheduled NOTIFY changed)
    Q_PROPERTY(palindorvex::message::SendTimeChoice* time READ time CONSTANT)
    /// The service is being asked to take the message.
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    /// Why the message can't go out, or what happened to its files.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// What was written on an earlier visit is back, and the user is told.
    Q_PROPERTY(bool isDraftRestored READ isDraftRestored NOTIFY changed)
    Q_PROPERTY(QString draftNote READ draftNote NOTIFY changed)

    /// What was handed over last: "text", "document", "album" or "poll".
    Q_PROPERTY(QString sentKind READ sentKind NOTIFY changed)
    /// The service has the message: the form can be emptied.
    Q_PROPERTY(bool isAccepted READ isAccepted NOTIFY changed)
    /// The message that was scheduled last, and to how many chats.
    Q_PROPERTY(palindorvex::message::Message scheduledMessage READ scheduledMessage NOTIFY changed)
    Q_PROPERTY(int scheduledChats READ scheduledChats NOTIFY changed)

public:
    enum View { Loading, LoadFailed, Form, Sending, ScheduledDone };
    Q_ENUM(View)

    explicit SendController(Container& container);

    View view() const;
    QString loadError() const;
    compose::Attachments* attachments() const { return m_attachments.get(); }
    const message::PollDraft& poll() const { return m_poll; }
    void setPoll(const message::PollDraft& poll);
    QStringList pollTakers() const { return chosenMessengers(true); }
    QStringList pollRefusers() const { return chosenMessengers(false); }
    bool applySignature() const { return m_applySignature; }
    void setApplySignature(bool apply);
    bool applyReplacements() const { return m_applyReplacements; }
    void setApplyReplacements(bool apply);
    bool splitLong() const { return m_splitLong; }
    void setSplitLong(bool split);
    bool scheduled() const { return m_scheduled; }
    void setScheduled(bool scheduled);
    message::SendTimeChoice* time() { return &m_time; }
    bool isBusy() const { return m_messages->state().isLoadingStore || m_isHandingOver; }
    const QString& error() const { return m_error; }
    bool isDraftRestored() const { return m_isDraftRestored; }
    QString draftNote() const;
    const QString& sentKind() const { return m_sentKind; }
    bool isAccepted() const;
    message::Message scheduledMessage() const;
    int scheduledChats() const { return m_scheduledChats; }

    /// The form as it stands, for the rules.
    message::SendFacts facts() const;

    /// Opens an empty form, for that day of the Solar Hijri calendar if it is given and not over,
    /// and then what was written on an earlier visit. A message that was sent and that the service
    /// has not taken is still there as it was.
    Q_INVOKABLE void start(int year = 0, int month = 0, int day = 0);
    Q_INVOKABLE void loadChats() { open(); }

    /// Sends or schedules the message, or says in `error` why not.
    Q_INVOKABLE void submit();
    /// An empty form for the next message.
    Q_INVOKABLE void startAnew() { reset(); }
    /// From the outcome of a message that the service has not taken, back to the filled form.
    Q_INVOKABLE void returnToForm();
    /// The user wants back while the outcome shows.
    Q_INVOKABLE void backFromSending();

    Q_INVOKABLE void removePoll() { setPoll({}); }
    Q_INVOKABLE void discardDraft();
    Q_INVOKABLE void closeDraftNote();
    /// Takes all chats of these messengers out of the recipients.
    Q_INVOKABLE void deselect(const QStringList& messengers);

private:
    void onDispose() override;
    void onReset() override;

    void preselect(SolarDate day);
    QCoro::Task<> open();
    /// What the other screens may have changed meanwhile; all else is still in the form.
    void restoreShared(const SendDraft& draft);
    void restore(const SendDraft& draft);
    void restoreHandedOver(const SendDraft& draft);
    SendDraft draft() const;
    /// The recipients, the text or the progress of a message have changed.
    void follow();

    /// Why the form can't be sent as it stands; empty when it can.
    QString objection();
    QString kind() const;
    QCoro::Task<> handOver();
    /// Why the service has not taken the message; nothing when it has.
    using Refusal = std::optional<QString>;
    QCoro::Task<Refusal> store(std::optional<QDateTime> sendAt);
    /// Looks first whether an earlier attempt got through: the service would schedule it twice.
    QCoro::Task<Refusal> schedule(message::Message message);
    QCoro::Task<ServiceResult<bool>> isScheduled(message::Message message);
    /// The form as the service should have it.
    message::Message written() const;
    void showScheduled(const message::Message& message);
    void keepForm(const QString& reason);
    QStringList chosenMessengers(bool takingPolls) const;
    /// Something of the form has changed that belongs to the draft.
    void noteChange();

    std::shared_ptr<message::MessageController> m_messages;
    std::shared_ptr<RichTextController> m_editor;
    std::shared_ptr<compose::Attachments> m_attachments;
    /// Lives for the whole run, and may hold this controller.
    message::UnsentForm& m_unsent;
    DraftKeeper m_drafts;
    message::SendTimeChoice m_time;

    message::PollDraft m_poll;
    bool m_applySignature = true;
    bool m_applyReplacements = true;
    bool m_splitLong = true;
    bool m_scheduled = false;
    bool m_isTimeChosen = false;
    QString m_error;
    bool m_isDraftRestored = false;
    QStringList m_recipients;

    QString m_sentKind;
    /// The service has not answered yet.
    bool m_isHandingOver = false;
    bool m_isTaken = false;
    /// No answer came, and the service may have the message all the same.
    bool m_mayBeSent = false;
    /// The draft that is back had files.
    bool m_lacksFiles = false;
    std::optional<message::Message> m_scheduledMessage;
    int m_scheduledChats = 0;
};

inline const Provider<SendController> sendControllerProvider { "sendControllerProvider",
    Lifetime::Watched,
    [](Container& container) { return std::make_shared<SendController>(container); } };

}
