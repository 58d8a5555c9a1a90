#pragma once

#include "features/media/media_service.h"
#include "features/message/records/send_platform.h"

#include <QSet>

namespace palindorvex::message {

/// What the message screens show. Several of them may watch the same state at once.
///
/// A text is empty and a number 0 while there is none.
struct MessageState {
    Q_GADGET
    QML_VALUE_TYPE(messageState)
    Q_PROPERTY(bool isSuccessful MEMBER isSuccessful)
    Q_PROPERTY(QString message MEMBER message)
    Q_PROPERTY(bool isLoadingIndex MEMBER isLoadingIndex)
    Q_PROPERTY(QList<palindorvex::message::Message> items MEMBER items)
    Q_PROPERTY(int currentPage MEMBER currentPage)
    Q_PROPERTY(int lastPage MEMBER lastPage)
    Q_PROPERTY(int total MEMBER total)
    Q_PROPERTY(bool isLoadingShow MEMBER isLoadingShow)
    Q_PROPERTY(bool hasItem READ hasItem)
    Q_PROPERTY(palindorvex::message::Message item READ shownItem)
    Q_PROPERTY(bool isChatLoading MEMBER isChatLoading)
    Q_PROPERTY(bool isChatSuccessful MEMBER isChatSuccessful)
    Q_PROPERTY(bool isLoadingStore MEMBER isLoadingStore)
    Q_PROPERTY(QString streamStatus MEMBER streamStatus)
    Q_PROPERTY(int sendMessageId MEMBER sendMessageId)
    Q_PROPERTY(bool isLoadingRetry MEMBER isLoadingRetry)
    Q_PROPERTY(QString retryingPlatform MEMBER retryingPlatform)
    Q_PROPERTY(bool isLoadingEdit MEMBER isLoadingEdit)
    Q_PROPERTY(bool isUploading MEMBER isUploading)
    Q_PROPERTY(bool hasMedia READ hasMedia)
    Q_PROPERTY(qint64 uploaded MEMBER uploaded)
    Q_PROPERTY(qint64 totalUpload MEMBER totalUpload)
    Q_PROPERTY(bool isDownloading MEMBER isDownloading)
    Q_PROPERTY(qint64 downloaded MEMBER downloaded)
    Q_PROPERTY(qint64 totalDownload MEMBER totalDownload)
    Q_PROPERTY(bool isLoadingAi MEMBER isLoadingAi)
    Q_PROPERTY(bool isSuccessfulAi MEMBER isSuccessfulAi)
    Q_PROPERTY(QString aiText MEMBER aiText)
public:
    /// How the operation that ended last went, with its words for the user.
    bool isSuccessful = false;
    QString message;

    /// The list of messages, by pages from 1.
    bool isLoadingIndex = true;
    QList<Message> items;
    int currentPage = 1;
    int lastPage = 1;
    int total = 1;

    /// The open message, or the one that was just sent or scheduled.
    bool isLoadingShow = true;
    std::optional<Message> item;

    /// Where messages can go, which chats are chosen, and how the message on its way fares there.
    bool isChatLoading = true;
    bool isChatSuccessful = false;
    QList<SendMessagePlatform> platforms;

    bool isLoadingStore = false;
    /// "running" while a message goes out at once, then "finished", until the form starts anew.
    QString streamStatus;
    int sendMessageId = 0;
    /// Messages whose answer was lost and whose fate is still open.
    QSet<int> unconfirmedDeliveryIds;

    bool isLoadingRetry = false;
    /// The messenger that is tried again; empty for all at once.
    QString retryingPlatform;
    bool isLoadingEdit = false;

    /// The form's attachment, and how many bytes of it are there.
    bool isUploading = false;
    std::optional<media::Media> media;
    qint64 uploaded = 0;
    qint64 totalUpload = 0;
    /// The file of the open message.
    bool isDownloading = false;
    qint64 downloaded = 0;
    qint64 totalDownload = 0;

    /// The message that the next one answers.
    std::optional<Message> selectedReplyMessage;

    /// The text as the service has rewritten it, in its markdown.
    bool isLoadingAi = false;
    bool isSuccessfulAi = false;
    QString aiText;

    bool hasItem() const { return item.has_value(); }
    bool hasMedia() const { return media.has_value(); }
    /// An empty message while none is open.
    Message shownItem() const { return item.value_or(Message()); }
    bool operator==(const MessageState&) const = default;
};

}
