#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "features/message/schedule/send_time_choice.h"
#include "features/message/sending/chat_selection.h"
#include "features/message/sending/draft_keeper.h"
#include "features/message/sending/send_rules.h"
#include "features/rooms/rooms/chat_room.h"
#include "features/rooms/sending/attached/composer_files.h"
#include "features/rooms/sending/room_sends.h"
#include "features/rooms/sending/voice/voice_recorder.h"

#include <QTimer>

namespace palindorvex::rooms {

/// What is being written to one room. A message that is sent takes its files, its reply, its time
/// and its options along. If the service refuses it, all of that comes back as soon as nothing else
/// is being written, with the text selected: whoever types over it writes another message, and the
/// refused one stands in the conversation, as not sent, until that has left.
class RoomComposer : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page of the room")
    Q_PROPERTY(palindorvex::RichTextController* editor READ editor CONSTANT)
    /// The files of the next message.
    Q_PROPERTY(palindorvex::compose::Attachments* attachments READ attachments NOTIFY changed)
    /// A finished recording becomes the file of the next message.
    Q_PROPERTY(palindorvex::rooms::VoiceRecorder* voice READ voice CONSTANT)
    /// Whether the next message has a single file that can go
    /// out as it is, not as a photo or video.
    Q_PROPERTY(bool isCompressible READ isCompressible NOTIFY changed)
    /// Whether the next message's single file is a recording.
    Q_PROPERTY(bool isVoice READ isVoice NOTIFY changed)
    Q_PROPERTY(bool canSend READ canSend NOTIFY changed)
    /// The message that the next one answers; its id is 0 while there is none.
    Q_PROPERTY(palindorvex::rooms::QuotedMessage reply READ reply NOTIFY changed)

    /// Whether the next message gets the chats' signatures and replacements: as the user has chosen
    /// for this message, or else as the room is set.
    Q_PROPERTY(bool applySignature READ applySignature WRITE setApplySignature NOTIFY changed)
    Q_PROPERTY(
        bool applyReplacements READ applyReplacements WRITE setApplyReplacements NOTIFY changed)
    /// Whether the choice for the next message differs from the room's setting.
    Q_PROPERTY(bool hasOwnSignature READ hasOwnSignature NOTIFY changed)
    Q_PROPERTY(bool hasOwnReplacements READ hasOwnReplacements NOTIFY changed)
    Q_PROPERTY(bool hasOwnExtras READ hasOwnExtras NOTIFY changed)
    /// Whether any chat of the room has a signature, or replaces words.
    Q_PROPERTY(bool hasSignature READ hasSignature NOTIFY changed)
    Q_PROPERTY(bool hasReplacements READ hasReplacements NOTIFY changed)
    /// Whether the text is too long for some messenger, which gets
    /// it in pieces if `splitLong` allows it.
    Q_PROPERTY(bool isLong READ isLong NOTIFY changed)
    Q_PROPERTY(bool splitLong READ splitLong WRITE setSplitLong NOTIFY changed)

    Q_PROPERTY(bool isScheduled READ isScheduled NOTIFY changed)
    /// When the next message goes out, as sendTimeLabel writes it;
    /// empty for one that goes out at once.
    Q_PROPERTY(QString scheduleLabel READ scheduleLabel NOTIFY changed)

    /// The room's messengers that take polls, and those that refuse them.
    Q_PROPERTY(QStringList pollTakers READ pollTakers NOTIFY changed)
    Q_PROPERTY(QStringList pollRefusers READ pollRefusers NOTIFY changed)
    /// A poll that was not sent: the poll sheet opens with it.
    Q_PROPERTY(palindorvex::message::PollDraft poll READ poll NOTIFY changed)
    /// Whether the next poll goes out later.
    Q_PROPERTY(bool isPollScheduled READ isPollScheduled NOTIFY changed)

    /// Why an unsent message is back in the composer.
    Q_PROPERTY(QString problem READ problem NOTIFY changed)
    /// Why an unsent poll is back. The poll itself is seen only in its sheet.
    Q_PROPERTY(QString pollProblem READ pollProblem NOTIFY changed)
    /// Whether another page or a sheet covers the composer: no unsent message comes back meanwhile.
    Q_PROPERTY(bool isHeld MEMBER m_isHeld WRITE setHeld NOTIFY changed)

public:
    RoomComposer(Container& container, std::shared_ptr<RoomSends> sends);

    void open(qint64 room);
    /// Asks for the chats' signatures and limits; those that are known stay until then.
    void loadChats() { m_chats->load(); }
    void setRoom(const ChatRoom& room);

    RichTextController* editor() const { return m_editor.get(); }
    compose::Attachments* attachments() const { return m_files->next(); }
    VoiceRecorder* voice() const { return m_voice.get(); }
    bool isCompressible() const { return m_files->isCompressible(); }
    bool isVoice() const { return m_files->isVoice(); }
    bool canSend() const
    {
        return !attachments()->isEmpty() || !m_editor->plainText().trimmed().isEmpty();
    }
    QuotedMessage reply() const { return m_reply ? quoted(*m_reply) : QuotedMessage(); }
    bool applySignature() const
    {
        return chosen(&Choices::applySignature).value_or(m_room.applySignature);
    }
    void setApplySignature(bool apply);
    bool applyReplacements() const
    {
        return chosen(&Choices::applyReplacements).value_or(m_room.applyReplacements);
    }
    void setApplyReplacements(bool apply);
    bool hasOwnSignature() const
    {
        return hasSignature() && applySignature() != m_room.applySignature;
    }
    bool hasOwnReplacements() const
    {
        return hasReplacements() && applyReplacements() != m_room.applyReplacements;
    }
    bool hasOwnExtras() const { return hasOwnSignature() || hasOwnReplacements(); }
    bool hasSignature() const { return extras().hasSignature; }
    bool hasReplacements() const { return extras().hasReplacements; }
    bool isLong() const;
    bool splitLong() const { return m_splitLong; }
    void setSplitLong(bool split);
    bool isScheduled() const { return chosen(&Choices::sendAt).has_value(); }
    QString scheduleLabel() const;
    QStringList pollTakers() const { return messengers(true); }
    QStringList pollRefusers() const { return messengers(false); }
    message::PollDraft poll() const { return m_polls.value(0).poll; }
    bool isPollScheduled() const { return written(poll()).sendAt.has_value(); }
    const QString& pollProblem() const { return m_pollProblem; }
    QString problem() const;
    void setHeld(bool isHeld);

    /// Sends or schedules the message, or says why not.
    Q_INVOKABLE void send();
    /// Sends the poll alone: the text that is being written stays.
    Q_INVOKABLE void sendPoll(const palindorvex::message::PollDraft& poll);

    /// Writes the clipboard's text, without its formats.
    Q_INVOKABLE void paste();
    Q_INVOKABLE void answer(const palindorvex::message::Message& message);
    Q_INVOKABLE void clearReply();
    /// Sets the choice to the send time that was chosen before, or to an hour from now.
    Q_INVOKABLE void offerTime(palindorvex::message::SendTimeChoice* choice) const;
    /// Takes over the chosen send time. Returns false when it
    /// can't be used; the choice then says why.
    Q_INVOKABLE bool schedule(palindorvex::message::SendTimeChoice* choice);
    Q_INVOKABLE void clearSchedule();
    Q_INVOKABLE void resetExtras();
    Q_INVOKABLE void closeProblem();
    /// Closes the notice alone: the poll still waits in its sheet.
    Q_INVOKABLE void closePollProblem();

    void attach(const QList<compose::Attachments::File>& files) { m_files->attach(files); }

Q_SIGNALS:
    /// A message has left the composer and stands in the conversation.
    void sent();

private:
    using Choices = message::WrittenMessage;
    template <class Value> using Choice = std::optional<Value> Choices::*;

    void onDispose() override;

    message::ChatsExtras extras() const;
    QStringList messengers(bool takingPolls) const;
    message::SendFacts facts() const;
    QString objection() const;
    bool isWriting() const;
    /// The user's choice for the next message. While no text is being written, an unsent poll that
    /// is back counts as the next message.
    template <class Value> const std::optional<Value>& chosen(Choice<Value> choice) const
    {
        const bool isOfPoll = !(m_choices.*choice) && !m_polls.isEmpty() && !isWriting();
        return (isOfPoll ? m_polls.first() : m_choices).*choice;
    }
    template <class Value>
    void choose(Choice<Value> choice, const std::type_identity_t<std::optional<Value>>& value);
    /// The message that carries the poll; an unsent one that is back keeps its time and options.
    message::WrittenMessage written(const message::PollDraft& poll) const;
    message::WrittenMessage written() const;
    /// All that stands in the composer and would be lost with it.
    QList<message::WrittenMessage> drafts() const;
    void noteChange();
    /// Whether an unsent message can come back without mixing with anything.
    bool isFree() const;
    /// Brings the next unsent message back if the composer is free.
    void takeUp();
    void fill(message::WrittenMessage message);
    /// Looks whether the user has typed over the whole text of the refused message.
    void noteEdit(qsizetype index, qsizetype removed);
    /// Puts the refused message back into the conversation, as not sent.
    void giveBack(const message::WrittenMessage& refused);

    std::shared_ptr<message::Outbox> m_outbox;
    std::shared_ptr<message::SendableChats> m_chats;
    std::shared_ptr<message::ChatSelection> m_selection;
    std::shared_ptr<RoomSends> m_sends;
    std::shared_ptr<RichTextController> m_editor;
    std::shared_ptr<ComposerFiles> m_files;
    std::shared_ptr<VoiceRecorder> m_voice;
    message::DraftKeeper m_drafts;

    qint64 m_id = 0;
    ChatRoom m_room;
    std::optional<message::Message> m_reply;
    /// The user's choices for the next message. Only its time, signature and replacements are used.
    Choices m_choices;
    bool m_splitLong = true;
    /// Unsent polls, each with its own time and options.
    QList<message::WrittenMessage> m_polls;
    QString m_pollProblem;
    /// The refused message that is back in the composer, until its text is edited.
    std::optional<message::WrittenMessage> m_refused;
    bool m_hadContent = false;
    QString m_problem;
    bool m_lacksFiles = false;
    bool m_isHeld = false;
    /// Runs for a moment after each edit and after "send". No unsent message comes back meanwhile.
    QTimer m_writing;
};

}
