#include "features/rooms/rooms/room_form.h"

#include "core/text/text.h"
#include "features/rooms/sending/room_objection.h"

namespace palindorvex::rooms {

namespace {

QSet<QString> asSet(const QStringList& keys) { return { keys.begin(), keys.end() }; }

}

RoomForm::RoomForm(Container& container)
    : m_rooms(container.read(chatRoomsProvider))
    , m_sendable(container.read(message::sendableChatsProvider))
    , m_selection(std::make_shared<message::ChatSelection>(container))
    , m_picture(std::make_shared<RoomPicture>(container))
{
    connect(m_rooms.get(), &Controller::changed, this, &RoomForm::takeFresh);
    connect(m_picture.get(), &Controller::changed, this, &Controller::changed);
    connect(m_sendable.get(), &Controller::changed, this, &RoomForm::follow);
    connect(m_selection.get(), &Controller::changed, this, &RoomForm::follow);
}

void RoomForm::onDispose()
{
    m_selection->dispose();
    m_picture->dispose();
}

void RoomForm::begin(qint64 room)
{
    m_id = room;
    m_isNew = room == 0;
    m_unconfirmed = std::make_shared<UnconfirmedRecord<ChatRoom>>();
    m_titleError.clear();
    m_picture->forget();
    m_open.clear();
    fill(m_rooms->find(room).value_or(ChatRoom { .id = room }));
    loadChats();
    follow();
    if (!m_isNew)
        m_rooms->show(room);
}

void RoomForm::fill(const ChatRoom& room)
{
    m_room = room;
    m_title = room.title;
    m_applySignature = room.applySignature;
    m_applyReplacements = room.applyReplacements;
    m_keys = room.chatIds;
    m_selection->applySelectionByIds(m_keys);
}

void RoomForm::takeFresh()
{
    follow();
    const auto fresh = m_isNew ? std::nullopt : m_rooms->find(m_id);
    if (!fresh || isChanged())
        return;
    fill(*fresh);
    follow();
}

void RoomForm::follow()
{
    QSet<QString> open;
    m_closed.clear();
    QStringList offered;
    for (const auto& messenger : m_selection->offered()) {
        if (messenger.status != true)
            continue;
        for (const auto& chat : messenger.chats)
            (chat.canSend ? open : m_closed)
                .insert(messenger.name + ":" + QString::number(chat.id));
        if (!messenger.chats.isEmpty())
            offered.append(messenger.name);
    }
    m_offered.update(offered);
    // Chats that have just come into the list start out as chosen if the room has them.
    if (std::exchange(m_open, open) != open)
        m_selection->applySelectionByIds(m_keys);

    const auto chosen = m_selection->getSelectedChatIds();
    const auto isChosen = asSet(chosen);
    m_keys.removeIf([&](const QString& key) {
        return m_closed.contains(key) || (m_open.contains(key) && !isChosen.contains(key));
    });
    const auto known = asSet(m_keys);
    for (const auto& key : chosen) {
        if (!known.contains(key))
            m_keys.append(key);
    }
    m_chats.update(chatsByMessenger(m_keys, m_selection->offered()));
    touch();
}

void RoomForm::setTitle(const QString& title)
{
    m_title = title;
    m_titleError.clear();
    touch();
}

void RoomForm::setApplySignature(bool apply)
{
    m_applySignature = apply;
    touch();
}

void RoomForm::setApplyReplacements(bool apply)
{
    m_applyReplacements = apply;
    touch();
}

bool RoomForm::isFull() const { return m_isNew && m_rooms->rooms().size() >= mostRooms; }

bool RoomForm::isChanged() const
{
    // Chats to which nothing can be sent any more have left the room by
    // themselves: that is no change by the user.
    const auto had = asSet(m_room.chatIds) - m_closed;
    return m_title != m_room.title || m_applySignature != m_room.applySignature
        || m_applyReplacements != m_room.applyReplacements
        || m_picture->stage() != RoomPicture::Unchosen || asSet(m_keys) != had;
}

QString RoomForm::objection() const
{
    if (m_picture->stage() == RoomPicture::Uploading)
        return text("در حال بارگذاری فایل…", "Still uploading…");
    if (m_picture->stage() == RoomPicture::Failed)
        return text("بارگذاری تصویر ناموفق بود. دوباره تلاش کنید.",
            "The picture's upload failed. Pick it again.");
    if (m_keys.isEmpty())
        return text("حداقل یک چت انتخاب کنید", "Pick at least one chat");
    return objectionToChats(m_keys);
}

QCoro::Task<Outcome> RoomForm::save()
{
    const Call call(this);
    follow();
    const auto title = m_title.trimmed();
    if (title.isEmpty()) {
        m_titleError = text(
            "نام اتاق نمی‌تواند خالی باشد", "The room needs a name");
        touch();
        co_return {};
    }
    if (const auto words = objection(); !words.isEmpty())
        co_return Outcome { false, words };

    const RoomWish wish { title, m_keys, m_picture->media(), m_applySignature,
        m_applyReplacements };
    OutcomeWith<ChatRoom> saved;
    if (m_isNew)
        saved = co_await m_rooms->create(wish, m_unconfirmed);
    else
        saved = co_await m_rooms->save(m_room, wish);
    if (!call.isOver() && saved.value) {
        m_id = saved.value->id;
        touch();
    }
    co_return saved;
}

}
