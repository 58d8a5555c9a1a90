#pragma once

#include "core/state/row_model.h"
#include "features/message/sending/chat_selection.h"
#include "features/rooms/rooms/chat_rooms.h"
#include "features/rooms/rooms/room_chats.h"
#include "features/rooms/rooms/room_picture.h"

#include <QCoroQmlTask>

namespace palindorvex::rooms {

/// The form in which the user makes a room or changes one.
///
/// The chats of a messenger that is off, not connected or not loaded yet can't be chosen, and stay
/// in the room. A chat that a working messenger has no more, or can't send to, leaves the room.
class RoomForm : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by roomFormProvider")
    /// The id of the room; 0 until a new room is saved.
    Q_PROPERTY(qint64 room READ room NOTIFY changed)
    Q_PROPERTY(bool isNew READ isNew NOTIFY changed)
    /// The address of the picture that the room has already.
    Q_PROPERTY(QString avatar READ avatar NOTIFY changed)
    Q_PROPERTY(palindorvex::rooms::RoomPicture* picture READ picture CONSTANT)
    Q_PROPERTY(QString title MEMBER m_title WRITE setTitle NOTIFY changed)
    Q_PROPERTY(QString titleError READ titleError NOTIFY changed)
    Q_PROPERTY(bool applySignature MEMBER m_applySignature WRITE setApplySignature NOTIFY changed)
    Q_PROPERTY(
        bool applyReplacements MEMBER m_applyReplacements WRITE setApplyReplacements NOTIFY changed)

    Q_PROPERTY(palindorvex::message::ChatSelection* selection READ selection CONSTANT)
    Q_PROPERTY(int chatCount READ chatCount NOTIFY changed)
    /// The chats of the room as they would be saved, as ChatsOfMessenger.
    Q_PROPERTY(QAbstractItemModel* chats READ chats CONSTANT)
    /// The messengers whose chats can be chosen.
    Q_PROPERTY(QAbstractItemModel* offered READ offered CONSTANT)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)

    /// Whether the form is for a new room although the user has as many rooms as there can be.
    Q_PROPERTY(bool isFull READ isFull NOTIFY changed)
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)

public:
    static constexpr int mostRooms = 50;

    explicit RoomForm(Container& container);

    qint64 room() const { return m_id; }
    bool isNew() const { return m_isNew; }
    QString avatar() const { return m_room.avatar; }
    RoomPicture* picture() const { return m_picture.get(); }
    void setTitle(const QString& title);
    const QString& titleError() const { return m_titleError; }
    void setApplySignature(bool apply);
    void setApplyReplacements(bool apply);
    message::ChatSelection* selection() const { return m_selection.get(); }
    int chatCount() const { return int(m_keys.size()); }
    QAbstractItemModel* chats() { return &m_chats; }
    QAbstractItemModel* offered() { return &m_offered; }
    const LoadState& loading() const { return m_sendable->loading().state(); }
    bool isFull() const;
    bool isChanged() const;

    /// Opens the form for that room, or with 0 for a new one.
    Q_INVOKABLE void begin(qint64 room);
    Q_INVOKABLE void loadChats() { m_sendable->load(); }
    /// Saves the room. When something is missing, nothing is sent and the outcome says what.
    Q_INVOKABLE QCoro::QmlTask submit() { return save(); }
    QCoro::Task<Outcome> save();

private:
    void onDispose() override;
    void follow();
    void fill(const ChatRoom& room);
    /// Reads the room that the form has just opened with, as another device may have changed it.
    /// What the user has changed by then stays.
    QCoro::Task<> readAgain();
    /// Whether the chat leaves the room by itself, which is no change by the user.
    bool hasLeft(const QString& key) const;
    /// Why the room can't be saved as it is; empty when it can.
    QString objection() const;

    std::shared_ptr<ChatRooms> m_rooms;
    std::shared_ptr<message::SendableChats> m_sendable;
    std::shared_ptr<message::ChatSelection> m_selection;
    std::shared_ptr<RoomPicture> m_picture;

    qint64 m_id = 0;
    bool m_isNew = true;
    std::shared_ptr<UnconfirmedRecord<ChatRoom>> m_unconfirmed;
    /// The room as it was when the user began to change it.
    ChatRoom m_room;
    QString m_title;
    QString m_titleError;
    bool m_applySignature = true;
    bool m_applyReplacements = true;
    /// The room's chats as they would be saved.
    QStringList m_keys;
    /// The chats that can be chosen.
    QSet<QString> m_open;
    /// The list of chats from before the form opened. It may lack new chats, so it takes none out
    /// of the room.
    QList<message::SendMessagePlatform> m_oldList;
    /// The messengers that are connected and on; empty until their chats have been read again.
    QSet<QString> m_working;
    RowModel<ChatsOfMessenger> m_chats { &ChatsOfMessenger::messenger };
    RowModel<QString> m_offered { std::identity() };
};

inline const Provider<RoomForm> roomFormProvider { "roomFormProvider", Lifetime::Own,
    [](Container& container) { return std::make_shared<RoomForm>(container); } };

}
