#pragma once

#include "core/selection/saved_selection.h"
#include "core/state/row_model.h"
#include "core/state/watch.h"
#include "features/compose/recipients/messenger_row.h"
#include "features/message/sending/chat_selection.h"

namespace palindorvex::compose {

/// The choice of chats over all messengers; see RecipientsPicker.
class Recipients : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::message::ChatSelection* selection READ selection WRITE setSelection
            NOTIFY changed)
    /// The size of the attachment in bytes; -1 without one.
    Q_PROPERTY(qint64 attachmentSize MEMBER m_attachmentSize WRITE setAttachmentSize NOTIFY changed)
    Q_PROPERTY(bool isVideo MEMBER m_isVideo WRITE setVideo NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)

    /// The rows of the messengers, those with sending on first.
    Q_PROPERTY(QAbstractItemModel* messengers READ messengers CONSTANT)
    /// Whether some messenger with sending on has chats.
    Q_PROPERTY(bool hasChats MEMBER m_hasChats NOTIFY changed)
    Q_PROPERTY(bool hasSearch MEMBER m_hasSearch NOTIFY changed)
    /// Why no messenger shows; empty while some do.
    Q_PROPERTY(QString emptyText READ emptyText NOTIFY changed)
    Q_PROPERTY(int selectedCount MEMBER m_selectedCount NOTIFY changed)
    /// Whether some chat takes messages.
    Q_PROPERTY(bool isSelectable MEMBER m_isSelectable NOTIFY changed)
    Q_PROPERTY(bool isAllSelected MEMBER m_isAllSelected NOTIFY changed)
    /// How many chats the saved selection has.
    Q_PROPERTY(int savedCount READ savedCount NOTIFY changed)

public:
    explicit Recipients(QObject* parent = nullptr);

    message::ChatSelection* selection() const { return m_selection; }
    void setSelection(message::ChatSelection* selection)
    {
        watch(m_selection, selection, this, &Recipients::follow);
    }
    void setAttachmentSize(qint64 bytes);
    void setVideo(bool isVideo);
    void setSearch(const QString& search);
    QAbstractItemModel* messengers() { return &m_rows; }
    QString emptyText() const;
    int savedCount() const { return int(m_saved->chats().size()); }

    // Both choose every chat that takes messages, or during a search only those that it has found.
    // When all of these are chosen already, they are given up.
    Q_INVOKABLE void toggleAll();
    Q_INVOKABLE void toggleMessenger(const QString& messenger);
    Q_INVOKABLE void setOpen(const QString& messenger, bool open);

    Q_INVOKABLE void save();
    Q_INVOKABLE void restore();
    Q_INVOKABLE void forget();

Q_SIGNALS:
    void changed();
    /// The list of chats was read again and has other chats, so that rows change their places.
    void otherChatsOffered();

private:
    using Platform = message::SendMessagePlatform;

    void follow();
    void update();
    void count();
    bool isShown(const Platform& platform) const;
    bool isOpen(const Platform& platform) const;
    int selectedOn(const Platform& platform) const;
    /// The ids of the messenger's chats that take messages and match the search.
    QSet<qint64> foundOn(const Platform& platform) const;
    /// Whether some or all of the found chats are chosen.
    Qt::CheckState ticksOn(const Platform& platform) const;

    QPointer<message::ChatSelection> m_selection;
    QList<Platform> m_offered;
    std::shared_ptr<SavedSelection> m_saved;
    qint64 m_attachmentSize = -1;
    bool m_isVideo = false;
    QString m_search;
    /// The messengers that the user has opened (true) or closed (false).
    QHash<QString, bool> m_open;

    RowModel<MessengerRow> m_rows { &MessengerRow::messenger };
    bool m_hasChats = false;
    bool m_hasSearch = false;
    int m_selectedCount = 0;
    bool m_isSelectable = false;
    bool m_isAllSelected = false;
};

}
