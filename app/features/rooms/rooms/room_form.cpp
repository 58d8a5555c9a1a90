#include "features/rooms/rooms/room_form.h"

#include "common/merged.h"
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
    m_oldList = m_selection->offered();
    fill(m_rooms->find(room).value_or(ChatRoom()));
    loadChats();
    if (!m_isNew)
        readAgain();
}

QCoro::Task<> RoomForm::readAgain()
{
    const Call call(this);
    const auto room = m_id;
    const auto now = co_await m_rooms->show(room);
    if (!call.isOver() && room == m_id && now && now->status && !isChanged())
        fill(now->data);
}

void RoomForm::fill(const ChatRoom& room)
{
    m_room = room;
    m_title = room.title;
    m_applySignature = room.applySignature;
    m_applyReplacements = room.applyReplacements;
    m_keys = room.chatIds;
    m_selection->applySelectionByIds(m_keys);
    follow();
}

void RoomForm::follow()
{
    const auto& list = m_selection->offered();
    const bool isFresh = !list.isSharedWith(m_oldList);
    m_working.clear();
    QSet<QString> open;
    QStringList offered;
    for (const auto& messenger : list) {
        if (messenger.status != true)
            continue;
        if (isFresh)
            m_working.insert(messenger.name);
        for (const auto& chat : messenger.chats) {
            if (chat.canSend)
                open.insert(messenger.name + ":" + QString::number(chat.id));
        }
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
        return hasLeft(key) || (m_open.contains(key) && !isChosen.contains(key));
    });
    const auto known = asSet(m_keys);
    for (const auto& key : chosen) {
        if (!known.contains(key))
            m_keys.append(key);
    }
    m_chats.update(chatsByMessenger(m_keys, list));
    touch();
}

bool RoomForm::hasLeft(const QString& key) const
{
    return m_working.contains(key.section(':', 0, 0)) && !m_open.contains(key);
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
    auto before = m_room.chatIds;
    before.removeIf([this](const QString& key) { return hasLeft(key); });
    return m_title != m_room.title || m_applySignature != m_room.applySignature
        || m_applyReplacements != m_room.applyReplacements
        || m_picture->stage() != RoomPicture::Unchosen || asSet(m_keys) != asSet(before);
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
    Action action(this, "save");
    if (action.isRepeated())
        co_return {};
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
    if (m_isNew) {
        saved = co_await m_rooms->create(wish, m_unconfirmed);
    } else {
        const auto before = wishOf(m_room);
        const auto now = co_await m_rooms->show(m_id);
        if (!now || !now->status)
            co_return outcomeOf(now);
        saved = co_await m_rooms->save(m_id, merged(before, wish, wishOf(now->data)));
    }
    if (!action.isOver() && saved.value) {
        m_id = saved.value->id;
        touch();
    }
    // The service may have refused a chat that was removed elsewhere.
    if (!action.isOver() && !saved.isSuccessful)
        loadChats();
    co_return saved;
}

}
