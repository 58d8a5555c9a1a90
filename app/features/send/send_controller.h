#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "features/compose/attachments/attachments.h"
#include "features/message/schedule/send_time_choice.h"
#include "features/message/sending/chat_selection.h"
#include "features/message/sending/draft_keeper.h"
#include "features/message/sending/message_controller.h"
#include "features/message/sending/send_rules.h"

namespace palindorvex::send {

/// One sending screen: its form, and the message that was sent from it last. The form keeps what
/// was written until the service has the message.
class SendController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by sendControllerProvider")
    Q_PROPERTY(palindorvex::send::SendController::View view READ view NOTIFY changed)
    /// Why there are no chats to send to.
    Q_PROPERTY(QString loadError READ loadError NOTIFY changed)
    Q_PROPERTY(palindorvex::RichTextController* editor READ editor CONSTANT)
    /// The messages that can be answered, and the one that this message answers.
    Q_PROPERTY(palindorvex::message::MessageController* messages READ messages CONSTANT)
    Q_PROPERTY(palindorvex::message::ChatSelection* selection READ selection CONSTANT)
    Q_PROPERTY(palindorvex::compose::Attachments* attachments READ attachments CONSTANT)
    /// A poll that goes out in place of the text; an empty one is none.
    Q_PROPERTY(palindorvex::message::PollDraft poll READ poll WRITE setPoll NOTIFY changed)
    /// The chosen messengers that take polls, and those that don't.
    Q_PROPERTY(QStringList pollTakers READ pollTakers NOTIFY changed)
    Q_PROPERTY(QStringList pollRefusers READ pollRefusers NOTIFY changed)
    Q_PROPERTY(bool applySignature READ applySignature WRITE setApplySignature NOTIFY changed)
    Q_PROPERTY(
        bool applyReplacements READ applyReplacements WRITE setApplyReplacements NOTIFY changed)
    /// Whether long texts go out in several messages, and long captions in one behind their file.
    Q_PROPERTY(bool splitLong READ splitLong WRITE setSplitLong NOTIFY changed)
    /// Whether the message goes out at the chosen time, and not at once.
    Q_PROPERTY(bool scheduled READ scheduled WRITE setScheduled NOTIFY changed)
    Q_PROPERTY(palindorvex::message::SendTimeChoice* time READ time CONSTANT)
    /// Why the message can't go out, or what happened to its files.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// Whether a note tells that the message of an earlier visit is back.
    Q_PROPERTY(bool isDraftRestored READ isDraftRestored NOTIFY changed)
    Q_PROPERTY(QString draftNote READ draftNote NOTIFY changed)

    /// The message that was sent from the form last; null while the form is for the next one.
    Q_PROPERTY(palindorvex::message::Outgoing* outgoing READ outgoing NOTIFY changed)
    /// Whether the message is being sent, so that the form can't be changed.
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    /// Whether the service has the message, so that the form can be emptied.
    Q_PROPERTY(bool isAccepted READ isAccepted NOTIFY changed)

public:
    enum View { Loading, LoadFailed, Form, Sending, ScheduledDone };
    Q_ENUM(View)

    explicit SendController(Container& container);

    View view() const;
    QString loadError() const;
    RichTextController* editor() const { return m_editor.get(); }
    message::MessageController* messages() const { return m_messages.get(); }
    message::ChatSelection* selection() const { return m_selection.get(); }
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
    const QString& error() const { return m_error; }
    bool isDraftRestored() const { return m_isDraftRestored; }
    QString draftNote() const;
    message::Outgoing* outgoing() const { return m_outgoing.get(); }
    bool isBusy() const;
    bool isAccepted() const { return m_outgoing && m_outgoing->state().isAccepted(); }

    /// What the rules ask about the form.
    message::SendFacts facts() const;

    /// Opens the form with what an earlier visit has left, otherwise empty; for that day of the
    /// Solar Hijri calendar if it is given and not over.
    Q_INVOKABLE void start(int year = 0, int month = 0, int day = 0);
    Q_INVOKABLE void loadChats();

    /// Sends or schedules the message, or says in `error` why not.
    Q_INVOKABLE void submit();
    /// Empties the form for the next message.
    Q_INVOKABLE void startAnew();
    /// The user goes from the outcome to the message itself: the next visit begins with an empty
    /// form. This page keeps showing the outcome until it is out of sight.
    Q_INVOKABLE void dismissOutcome();
    /// Goes back to the filled form, from the outcome of a message that the service has not taken.
    Q_INVOKABLE void returnToForm();
    /// Answers the user's "back" while the outcome shows.
    Q_INVOKABLE void backFromSending();

    Q_INVOKABLE void removePoll() { setPoll({}); }
    /// Empties the form of the half-written message that has come back.
    Q_INVOKABLE void discardDraft();
    Q_INVOKABLE void closeDraftNote();
    /// Takes all chats of these messengers out of the recipients.
    Q_INVOKABLE void deselect(const QStringList& messengers);

private:
    void onDispose() override;

    void preselect(SolarDate day);
    /// Fills the form with what an earlier page has left behind, if the form is still empty.
    void takeUp();
    /// Whether the form has nothing yet but perhaps a time, such as the day that was picked in the
    /// calendar.
    bool isEmpty() const;
    void fill(const message::WrittenMessage& message);
    /// Tells why the message is back in the form.
    void showProblem(const message::WrittenMessage& message);
    void forgetProblem();
    message::WrittenMessage written() const;

    /// Why the form can't be sent as it stands; empty when it can.
    QString objection();
    void show(std::shared_ptr<message::Outgoing> outgoing);
    /// Shows how far the message has got, or takes it back into the form.
    void follow();
    std::shared_ptr<message::Outgoing> letGo();
    /// The outbox may still look for the message that is back in the form: if the message turns out
    /// to be sent, the form lets it go again.
    void followReturned();
    QStringList chosenMessengers(bool takingPolls) const;
    /// Notes a change in the form that is stored with its draft.
    void noteChange();

    std::shared_ptr<message::SendableChats> m_chats;
    /// When this form has last asked for the chats.
    QDateTime m_chatsRead;
    std::shared_ptr<message::Outbox> m_outbox;
    std::shared_ptr<RichTextController> m_editor;
    std::shared_ptr<message::MessageController> m_messages;
    std::shared_ptr<message::ChatSelection> m_selection;
    std::shared_ptr<compose::Attachments> m_attachments;
    message::DraftKeeper m_drafts;
    message::SendTimeChoice m_time;
    /// The day of the calendar for which the form was opened.
    std::optional<SolarDate> m_day;

    message::PollDraft m_poll;
    bool m_applySignature = true;
    bool m_applyReplacements = true;
    bool m_splitLong = true;
    bool m_scheduled = false;
    bool m_isTimeChosen = false;
    QString m_error;

    bool m_hasContent = false;
    /// Why the message in the form was not sent.
    QString m_problem;
    bool m_lacksFiles = false;
    bool m_isDraftRestored = false;

    std::shared_ptr<message::Outgoing> m_outgoing;
    /// Whether the page shows how the message fares, in place of the form.
    bool m_isFollowing = false;
    /// The message that is back in the form, until that is emptied or sent again.
    std::shared_ptr<message::Outgoing> m_returned;
};

inline const Provider<SendController> sendControllerProvider { "sendControllerProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<SendController>(container); } };

}
