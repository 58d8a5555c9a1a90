#pragma once

#include "core/state/operations.h"
#include "features/media/media_service.h"
#include "features/message/delivery/sent_messages.h"

namespace palindorvex::message {

/// The messages that one page shows: a list by pages, the one that is open, and the one that the
/// next message answers. Each page makes its own and gives it to its pieces. What is done with a
/// message goes through SentMessages, and shows here too.
class MessageController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by its page")
    Q_PROPERTY(QList<palindorvex::message::Message> items READ items NOTIFY changed)
    Q_PROPERTY(int currentPage READ currentPage NOTIFY changed)
    Q_PROPERTY(int lastPage READ lastPage NOTIFY changed)
    Q_PROPERTY(int total READ total NOTIFY changed)
    Q_PROPERTY(bool isLoadingIndex READ isLoadingIndex NOTIFY changed)
    /// Why the list could not be loaded.
    Q_PROPERTY(QString indexError READ indexError NOTIFY changed)

    /// The open message; an empty one while none is open.
    Q_PROPERTY(palindorvex::message::Message item READ shownItem NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState showing READ showing NOTIFY changed)
    /// Whether the file of the open message is being loaded, and the loaded share from 0 to 1. That
    /// is 0 while the file's size is unknown.
    Q_PROPERTY(bool isDownloading READ isDownloading NOTIFY changed)
    Q_PROPERTY(qreal downloadProgress READ downloadProgress NOTIFY changed)

public:
    explicit MessageController(Container& container);

    // The list of messages, which is loaded by pages from 1.

    const QList<Message>& items() const { return m_items; }
    int currentPage() const { return m_currentPage; }
    int lastPage() const { return m_lastPage; }
    int total() const { return m_total; }
    bool isLoadingIndex() const { return m_indexing.isRunning(); }
    const QString& indexError() const { return m_indexing.error(); }
    /// Loads a page of the list. A page after the first one is added to the list. With `clear`, the
    /// old list goes at once.
    QCoro::Task<> index(bool clear, IndexRequest wanted);
    /// Shows a list that the caller has kept, until the service's list is there.
    void showKept(const QList<Message>& messages);

    // The message that is open.

    const std::optional<Message>& item() const { return m_item; }
    Message shownItem() const { return m_item.value_or(Message()); }
    const LoadState& showing() const { return m_showing.state(); }
    /// Opens the message with this id. If it is open already, it stays in sight until the service
    /// has answered.
    QCoro::Task<> show(qint64 id);
    void setData(const Message& message);
    /// Loads the file of the open message. An outcome without success and without a message means
    /// that another message is open by now.
    QCoro::Task<Outcome> download();
    bool isDownloading() const { return m_isDownloading; }
    qreal downloadProgress() const { return m_downloadProgress; }

    // The message that the next one answers.

    const std::optional<Message>& selectedReplyMessage() const { return m_reply; }
    void setReply(const std::optional<Message>& message);
    Q_INVOKABLE void clearReply() { setReply({}); }

private:
    /// Brings the shown messages up to date with the change.
    void take(const MessageChange& change);
    void endDownload();

    std::shared_ptr<MessageService> m_service;
    std::shared_ptr<SentMessages> m_sent;
    std::shared_ptr<media::MediaService> m_media;

    QList<Message> m_items;
    int m_currentPage = 1;
    int m_lastPage = 1;
    int m_total = 1;
    Loading m_indexing;
    /// When the list came from the service, as MessageChanges counts the time. `m_shownAt` is the
    /// same for the open message.
    quint64 m_indexedAt = 0;

    std::optional<Message> m_item;
    Loading m_showing;
    quint64 m_shownAt = 0;
    Tickets m_downloads;
    bool m_isDownloading = false;
    qreal m_downloadProgress = 0;

    std::optional<Message> m_reply;
};

}
