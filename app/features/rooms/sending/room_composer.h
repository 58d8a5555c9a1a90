#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "features/compose/attachments/attachments.h"
#include "features/message/schedule/send_time_choice.h"
#include "features/message/sending/chat_selection.h"
#include "features/message/sending/draft_keeper.h"
#include "features/message/sending/send_rules.h"
#include "features/rooms/rooms/chat_room.h"
#include "features/rooms/sending/attached/recent_files.h"
#include "features/rooms/sending/room_sends.h"
#include "features/rooms/sending/voice/voice_recorder.h"

#include <QDeadlineTimer>
#include <QTimer>

namespace palindorvex::rooms {

/// What is being written to one room. Once sent, a message is no longer here, and takes its files,
/// its reply, its time and its options along; if it does not go out, all of that comes back as soon
/// as nothing else is being written.
class RoomComposer : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page of the room")
    Q_PROPERTY(palindorvex::RichTextController* editor READ editor CONSTANT)
    /// What the next message takes. A single file may wait behind an album, for the message after.
    Q_PROPERTY(palindorvex::compose::Attachments* attachments READ attachments NOTIFY changed)
    /// Its note joins the files once it is finished.
    Q_PROPERTY(palindorvex::rooms::VoiceRecorder* voice READ voice CONSTANT)
    /// The single file can go out as it is, not as a photo or video.
    Q_PROPERTY(bool isCompressible READ isCompressible NOTIFY changed)
    /// The single file is a recorded note.
    Q_PROPERTY(bool isVoice READ isVoice NOTIFY changed)
    Q_PROPERTY(bool canSend READ canSend NOTIFY changed)
    /// The message that this one answers; its id is 0 while there is none.
    Q_PROPERTY(palindorvex::rooms::QuotedMessage reply READ reply NOTIFY changed)

    /// The next message's own choice; without one, the room's.
    Q_PROPERTY(bool applySignature READ applySignature WRITE setApplySignature NOTIFY changed)
    Q_PROPERTY(
        bool applyReplacements READ applyReplacements WRITE setApplyReplacements NOTIFY changed)
    /// They differ from the room's.
    Q_PROPERTY(bool hasOwnSignature READ hasOwnSignature NOTIFY changed)
    Q_PROPERTY(bool hasOwnReplacements READ hasOwnReplacements NOTIFY changed)
    Q_PROPERTY(bool hasOwnExtras READ hasOwnExtras NOTIFY changed)
    /// Chats of the room have a signature, or replace words.
    Q_PROPERTY(bool hasSignature READ hasSignature NOTIFY changed)
    Q_PROPERTY(bool hasReplacements READ hasReplacements NOTIFY changed)
    /// Some messenger would get the text in pieces, and whether it may.
    Q_PROPERTY(bool isLong READ isLong NOTIFY changed)
    Q_PROPERTY(bool splitLong READ splitLong WRITE setSplitLong NOTIFY changed)

    Q_PROPERTY(bool isScheduled READ isScheduled NOTIFY changed)
    /// See sendTimeLabel.
    Q_PROPERTY(QString scheduleLabel READ scheduleLabel NOTIFY changed)

    /// The room's messengers that take polls, and those that don't.
    Q_PROPERTY(QStringList pollTakers READ pollTakers NOTIFY changed)
    Q_PROPERTY(QStringList pollRefusers READ pollRefusers NOTIFY changed)
    /// One that did not go out, until it has.
    Q_PROPERTY(palindorvex::message::PollDraft poll READ poll NOTIFY changed)
    /// The next one goes out later.
    Q_PROPERTY(bool isPollScheduled READ isPollScheduled NOTIFY changed)

    /// Why a message is back here.
    Q_PROPERTY(QString problem READ problem NOTIFY changed)
    /// The same for a poll, which is seen only once its sheet opens.
    Q_PROPERTY(QString pollProblem READ pollProblem NOTIFY changed)
    /// Another page or a sheet covers it: nothing comes back meanwhile, unseen.
    Q_PROPERTY(bool isHeld MEMBER m_isHeld WRITE setHeld NOTIFY changed)

public:
    RoomComposer(Container& container, std::shared_ptr<RoomSends> sends);

    void open(qint64 room);
    /// What the room's chats accept and add, as far as that isn't known yet.
    void loadChats();
    void setRoom(const ChatRoom& room);

    RichTextController* editor() const { return m_editor.get(); }
    compose::Attachments* attachments() const { return next().get(); }
    VoiceRecorder* voice() const { return m_voice.get(); }
    bool isCompressible() const;
    bool isVoice() const { return next()->hasFile() && next()->files().first().kind == "voice"; }
    bool canSend() const
    {
        return !next()->isEmpty() || !m_editor->plainText().trimmed().isEmpty();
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
    /// The poll goes out on its own; what is being written stays.
    Q_INVOKABLE void sendPoll(const palindorvex::message::PollDraft& poll);

    /// Writes the clipboard's text, without its formats.
    Q_INVOKABLE void paste();
    Q_INVOKABLE void answer(const palindorvex::message::Message& message);
    Q_INVOKABLE void clearReply();
    /// Puts the wheels at the chosen time, or at a likely one.
    Q_INVOKABLE void offerTime(palindorvex::message::SendTimeChoice* choice) const;
    /// False when nothing can go out then; the choice says why.
    Q_INVOKABLE bool schedule(palindorvex::message::SendTimeChoice* choice);
    Q_INVOKABLE void clearSchedule();
    Q_INVOKABLE void resetExtras();
    Q_INVOKABLE void closeProblem();
    /// The poll still waits.
    Q_INVOKABLE void closePollProblem();

    /// One file stands alone, several are an album.
    void attach(const QList<compose::Attachments::File>& files);
    /// In place of all other files.
    void attachVoice(const QByteArray& recording, const QString& name);

Q_SIGNALS:
    /// A message has left for the conversation.
    void sent();

private:
    using Choices = message::WrittenMessage;
    template <class Value> using Choice = std::optional<Value> Choices::*;

    void onDispose() override;

    std::shared_ptr<compose::Attachments> attachmentsOfItsOwn(Container& container);
    const std::shared_ptr<compose::Attachments>& next() const
    {
        return m_album->isEmpty() ? m_file : m_album;
    }
    message::ChatsExtras extras() const;
    QStringList messengers(bool takingPolls) const;
    message::SendFacts facts() const;
    QString objection() const;
    bool isWriting() const;
    /// What is chosen here. While nothing else is being written, a poll that is back shows its own.
    template <class Value> const std::optional<Value>& chosen(Choice<Value> choice) const
    {
        const bool isOfPoll = !(m_choices.*choice) && !m_polls.isEmpty() && !isWriting();
        return (isOfPoll ? m_polls.first() : m_choices).*choice;
    }
    template <class Value>
    void choose(Choice<Value> choice, const std::type_identity_t<std::optional<Value>>& value);
    /// The poll that is back, as it was changed since, or a new one.
    message::WrittenMessage written(const message::PollDraft& poll) const;
    message::WrittenMessage written() const;
    /// All that is not sent yet.
    QList<message::WrittenMessage> drafts() const;
    void noteChange();
    /// Nothing is being written that another message could spoil.
    bool isFree() const;
    /// What did not go out, as soon as there is room for it.
    void takeUp();
    void fill(message::WrittenMessage message);
    /// Whoever begins something right behind what came back has not seen it: that goes back to the
    /// conversation, and returns once the new message has left.
    void makeWay();
    void makeWayForText();
    TextPiece begunText(qsizetype place) const;
    void noteEdit(qsizetype place, qsizetype removed);

    std::shared_ptr<message::Outbox> m_outbox;
    std::shared_ptr<message::SendableChats> m_chats;
    std::shared_ptr<message::ChatSelection> m_selection;
    std::shared_ptr<RoomSends> m_sends;
    std::shared_ptr<RichTextController> m_editor;
    std::shared_ptr<compose::Attachments> m_file;
    std::shared_ptr<compose::Attachments> m_album;
    std::shared_ptr<VoiceRecorder> m_voice;
    RecentFiles m_recentFiles;
    message::DraftKeeper m_drafts;

    qint64 m_id = 0;
    ChatRoom m_room;
    std::optional<message::Message> m_reply;
    /// The next message's time, signature and replacements.
    Choices m_choices;
    bool m_splitLong = true;
    /// Those that did not go out, each with its own time and options.
    QList<message::WrittenMessage> m_polls;
    QString m_pollProblem;
    /// Of the message that is back here, until it is changed, sent or given up.
    std::optional<message::ClientReference> m_reference;
    /// Its text, and how long nobody can have seen it.
    RichText m_returned;
    QDeadlineTimer m_unseen;
    /// Where somebody has begun to write all the same.
    std::optional<qsizetype> m_begunAt;
    /// Something was written here since the page opened.
    bool m_isUsed = false;
    bool m_hadContent = false;
    QString m_problem;
    bool m_lacksFiles = false;
    bool m_isHeld = false;
    /// Runs while the user is writing or has just sent something: the next words, or a second
    /// press, are not for what comes back.
    QTimer m_writing;
};

}
