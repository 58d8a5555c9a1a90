#pragma once

#include "core/state/controller.h"
#include "features/account/base_controller.h"
#include "features/message/delivery/unconfirmed.h"
#include "features/message/sending/immediate_send.h"
#include "features/message/sending/message_service.h"
#include "features/message/sending/message_state.h"

namespace palindorvex::message {

/// A message that is ready to go, besides what the state holds: the chosen chats, the attachment
/// and the message that it answers.
struct Sending {
    /// The attachment goes with it.
    bool withMedia = false;
    /// Nothing sends it now.
    std::optional<QDateTime> sendAt;
    /// The screen that asks has already closed: nothing goes out now any more.
    bool isCallerClosed = false;
    bool splitLong = true;
    QList<AlbumItem> albumItems;
    /// The room's chats get it, whatever is chosen.
    std::optional<int> chatRoomId;
    /// The attachment goes as a file, not as a photo or video.
    bool forceDocument = false;
    /// Nothing takes the text of the form's editor.
    std::optional<QString> markdownContent;
};

/// Sends messages, follows them and changes them, and holds what the message screens show.
///
/// Operations never fail to their caller: they write their outcome into the state, and give it
/// back.
class MessageController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by messageControllerProvider")
    Q_PROPERTY(palindorvex::message::MessageState state READ state NOTIFY changed)

public:
    explicit MessageController(Container& container);

    const MessageState& state() const { return m_state; }

    // Sending. One message at a time: while one goes out, another call does nothing.

    /// Whether the service has taken the message.
    QCoro::Task<bool> store(Sending sending);
    /// The poll as {question, options, multiple}.
    QCoro::Task<bool> storePoll(Json poll, std::optional<QDateTime> sendAt,
        bool isCallerClosed = false, std::optional<int> chatRoomId = {});
    /// For the next message only. Nothing leaves it to the service.
    void setExtras(std::optional<bool> applySignature, std::optional<bool> applyReplacements);
    /// Names the message that was sent last, until the service has taken it. Who stores the draft
    /// of a message stores this too, and gives it back with the draft: the message then goes out
    /// only once, even if the screen was left before the service had answered.
    const ClientReference& clientReference() const { return m_clientReference; }
    void setClientReference(const ClientReference& reference) { m_clientReference = reference; }
    /// Makes the form ready for a new message.
    Q_INVOKABLE void restartSendMessage(bool clearEditor = true, bool keepMedia = false);

    // What became of a message.

    /// Reads the first five of these messages again.
    QCoro::Task<> refreshDeliveryStatuses(QList<int> ids, std::optional<int> chatRoomId = {});
    /// Sends it again to the chats that it did not reach, on that messenger or on all.
    QCoro::Task<bool> retry(
        int id, std::optional<QString> platform = {}, std::optional<int> chatRoomId = {});
    Q_INVOKABLE bool isUnconfirmed(int id) const
    {
        return m_state.unconfirmedDeliveryIds.contains(id);
    }

    // Changing a message.

    QCoro::Task<bool> cancelScheduled(int id);
    /// Why the time is still the old one, or nothing.
    QCoro::Task<std::optional<QString>> reschedule(int id, QDateTime time);
    /// The message as edited.
    QCoro::Task<Result<Message, QString>> edit(int id, QString content);
    /// The message with what came of the deletion, which may still be going on.
    QCoro::Task<Result<Message, QString>> removeFromMessengers(int id, bool deleteSource);
    /// The same, and tells the user how it went.
    Q_INVOKABLE void removeAndTell(int id, bool deleteSource) { tellRemoval(id, deleteSource); }

    // Loading.

    /// A page after the first one is added to the list. With `clear`, the old list goes at once.
    QCoro::Task<> index(bool clear, IndexRequest wanted);
    /// A list that the caller has kept, until the service's one is there.
    void showKept(const QList<Message>& messages);
    QCoro::Task<> show(int id);
    void setData(const Message& message);
    QCoro::Task<> indexChat();

    // Choosing recipients. A chat that takes no messages is never chosen.

    Q_INVOKABLE void selectAllChats();
    Q_INVOKABLE void deselectAllChats();
    /// Exactly the chats of these keys, such as "bale:42".
    Q_INVOKABLE void applySelectionByIds(const QStringList& keys);
    Q_INVOKABLE void toggleSelection(
        int id, const QString& platform, const QString& type, bool selected);
    Q_INVOKABLE void toggleAllSelection(
        const QString& platform, const QString& type, bool selected);
    Q_INVOKABLE QStringList getSelectedChatIds() const
    {
        return selectedChatKeys(m_state.platforms);
    }

    // Files.

    /// The form's next attachment, or a file of an album. A newer upload takes its place.
    QCoro::Task<ServiceResult<media::Media>> upload(
        QByteArray bytes, QString fileName, QString typeHint = {});
    /// The form's next attachment, uploaded before.
    void setMedia(const media::Media& media);
    /// The message goes without an attachment; an upload that still runs ends.
    Q_INVOKABLE void restartMedia();
    /// The file of the open message.
    QCoro::Task<bool> download(QString path);

    // Answering and writing anew.

    void setReply(const std::optional<Message>& message);
    Q_INVOKABLE void clearReply() { setReply({}); }
    QCoro::Task<bool> refine(RefineRequest wish);
    Q_INVOKABLE void clearAi();

    // The same for QML.

    Q_INVOKABLE void loadChats() { indexChat(); }
    Q_INVOKABLE void open(int id) { show(id); }
    /// An empty platform means all of them.
    Q_INVOKABLE void sendAgain(int id, const QString& platform)
    {
        retry(id, platform.isEmpty() ? std::nullopt : std::optional(platform));
    }
    Q_INVOKABLE void cancel(int id) { cancelScheduled(id); }

private:
    void onDispose() override;

    /// Writes how an operation ended; whether the service has done as asked.
    template <class Answer> bool report(const ServiceResult<Answer>& answer)
    {
        m_state.isSuccessful = answer && answer->status;
        m_state.message = answer ? answer->message : answer.error().message;
        return m_state.isSuccessful;
    }
    void choose(const ChatChoice& choice);
    /// Changes the message wherever it is shown.
    void update(int id, const std::function<void(Message&)>& change);
    /// The open message as the service has it now; its downloaded file stays.
    void refreshItem(const Message& fresh);

    QCoro::Task<bool> send(Sending sending, std::optional<Json> poll);
    StoreRequest requestFor(const Sending& sending, const std::optional<Json>& poll);
    QCoro::Task<bool> sendNow(StoreRequest message);
    QCoro::Task<bool> sendLater(StoreRequest message, bool isFromEditor);
    bool refuseToSend(const QString& reason);
    void showProgress(const SendProgress& progress);
    void finishSending(const SendOutcome& outcome);

    QCoro::Task<> tellRemoval(int id, bool deleteSource);
    /// Follows a message whose answer was lost, until these messengers have it.
    void awaitDelivery(int id, const QSet<QString>& messengers);
    void takeDelivery(const Message& fresh);
    QSet<QString> retryableMessengers(int id) const;

    std::shared_ptr<MessageService> m_service;
    std::shared_ptr<ImmediateSend> m_immediateSend;
    std::shared_ptr<media::MediaService> m_media;
    std::shared_ptr<AuthState> m_auth;
    std::shared_ptr<account::BaseController> m_account;
    MessageState m_state;

    std::optional<bool> m_applySignature;
    std::optional<bool> m_applyReplacements;
    ClientReference m_clientReference;
    std::optional<CancelToken> m_stream;
    Tickets m_sends;

    UnconfirmedDeliveries m_unconfirmed;
    QSet<int> m_refreshing;
    /// Grows with every operation that changes messages: a delivery that was asked for before is
    /// old.
    quint64 m_operations = 0;

    Tickets m_listLoads;
    Tickets m_messageLoads;
    Tickets m_chatLoads;
    Tickets m_uploads;
    std::optional<CancelToken> m_upload;
    Tickets m_downloads;
    Tickets m_refinements;
};

inline const Provider<MessageController> messageControllerProvider { "messageControllerProvider",
    Lifetime::Watched,
    [](Container& container) { return std::make_shared<MessageController>(container); } };

}
