/*
 * Drives adding chats to a bot, either by address or by checking where /start was sent. find()
 * looks an address up and, if the bot can do something there, adds the chat at once; otherwise the
 * chat stays in m_found with its obstacles. checkChats() refreshes the platform's chats and
 * compares them with the list from before. Only one action runs at a time, and each coroutine asks
 * after a wait whether it is over before it touches members. open() comes first, since the
 * messenger's texts decide which types and ways are allowed.
 */
#include "features/connecting/classic/classic_chat_adding.h"

#include "core/text/text.h"
#include "features/connecting/bots/bot_texts.h"

namespace palindorvex::connecting {

using platform::Chat;
using platform::Platform;
using platform::PreviewChat;

namespace {

/// What can't be done with a chat that was added.
QString limitationOf(const PreviewChat& chat)
{
    // One reason is enough, because canAddFound() lets a chat through only with at least one of
    // the two rights.
    if (!chat.canSend)
        return chat.cannotSendReason;
    return chat.canReceive ? QString() : chat.cannotReceiveReason;
}

}

ClassicChatAdding::ClassicChatAdding(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
{
    // username(), searchName() and botLink() read the platform's details afresh and store nothing,
    // so a change there has to be passed on.
    connect(m_messengers.get(), &Controller::changed, this, &Controller::changed);
}

void ClassicChatAdding::onDispose() { disconnect(m_messengers.get(), nullptr, this, nullptr); }

void ClassicChatAdding::open(const QString& messenger, const QString& type)
{
    m_messenger = messenger;
    m_texts = classicTexts(messenger);
    m_way = m_texts.findsChats ? ByAddress : ByStart;
    // Comes after m_texts is set, because setType() reads noChannels: on "soroush", "channel"
    // turns into "group".
    setType(type);
    Q_EMIT opened();
}

QString ClassicChatAdding::username() const
{
    const auto name = m_messengers->detail(m_messenger).username;
    return name.startsWith('@') ? name.sliced(1) : name;
}

QString ClassicChatAdding::searchName() const
{
    const auto name = username();
    return name.isEmpty() ? QString() : botSearchId(m_messenger, name);
}

QString ClassicChatAdding::botLink() const { return connecting::botLink(m_messenger, username()); }

QString ClassicChatAdding::creatorLink() const { return botCreatorLink(m_messenger); }

void ClassicChatAdding::setWay(Way way)
{
    if (isBusy() || m_way == way || !m_texts.findsChats)
        return;
    m_way = way;
    m_found.reset();
    clearFeedback();
}

void ClassicChatAdding::setType(const QString& type)
{
    if (isBusy())
        return;
    const bool takesChannels = m_texts.noChannels.isEmpty();
    m_type = type == "private" || type == "group" ? type : takesChannels ? "channel" : "group";
    clearFeedback();
}

void ClassicChatAdding::setAddress(const QString& address)
{
    if (m_address == address)
        return;
    m_address = address;
    // The found chat belongs to the old address, and add() would store it. The last success stays
    // while a new address is typed.
    m_found.reset();
    m_error.clear();
    m_hint.clear();
    touch();
}

void ClassicChatAdding::clearFeedback()
{
    m_error.clear();
    m_hint.clear();
    m_registerErrors.clear();
    m_success.clear();
    m_limitation.clear();
    touch();
}

bool ClassicChatAdding::isTooEarlyFor(const PreviewChat& chat) const
{
    return chat.type == "channel" && !m_texts.noChannels.isEmpty();
}

bool ClassicChatAdding::canAddFound() const
{
    return m_found && !isTooEarlyFor(*m_found) && !m_found->alreadyExists
        && (m_found->canSend || m_found->canReceive);
}

QStringList ClassicChatAdding::obstacles() const
{
    QStringList reasons;
    const auto chat = found();
    if (isTooEarlyFor(chat))
        reasons.append(m_texts.noChannels);
    if (!chat.canSend)
        reasons.append(chat.cannotSendReason);
    if (!chat.canReceive)
        reasons.append(chat.cannotReceiveReason);
    // A right can be missing without a reason, and one cause can block both sending and receiving,
    // so blank and repeated lines go.
    reasons.removeAll(QString());
    reasons.removeDuplicates();
    return reasons;
}

QCoro::Task<> ClassicChatAdding::find()
{
    if (isBusy())
        co_return;
    const Call call(this);
    clearFeedback();
    m_found.reset();
    if (m_address.trimmed().isEmpty()) {
        m_error = m_texts.addressLabel;
        co_return;
    }
    // Waits for the lookup to end, or add() would find the controller busy and return.
    co_await preview();
    if (!call.isOver() && canAddFound())
        co_await add();
}

QCoro::Task<> ClassicChatAdding::preview()
{
    Action action(this, "lookup");
    const auto outcome = co_await m_messengers->previewChat(m_messenger, m_address.trimmed());
    if (action.isOver())
        co_return;
    m_found = outcome.value;
    if (!outcome.isSuccessful)
        m_error = outcome.message;
    touch();
}

QCoro::Task<> ClassicChatAdding::add()
{
    if (isBusy() || !canAddFound())
        co_return;
    Action action(this, "add");
    clearFeedback();
    // A copy, because setAddress() can reset m_found during the wait, and the title is still
    // needed after the reset below.
    const auto chat = *m_found;
    const auto outcome = co_await m_messengers->storeChat(m_messenger, {}, chat.identifier);
    if (action.isOver())
        co_return;
    if (outcome.isSuccessful) {
        m_address.clear();
        m_found.reset();
        m_success = text("«%1» اضافه شد", "“%1” was added").arg(chat.title);
        m_limitation = limitationOf(chat);
    } else {
        m_error = outcome.message;
    }
    touch();
}

// Compares by id: with 1 and 2 before and 2, 3 and 4 now, the result is 2. Chats that have gone
// don't lower it.
int ClassicChatAdding::countNew(const Platform& before) const
{
    // Nobody knows which ones are new.
    if (before.name.isEmpty())
        return 0;
    const auto known = before.chats.value_or(QList<Chat>());
    const auto now = m_messengers->detail(m_messenger).chats.value_or(QList<Chat>());
    return int(std::ranges::count_if(now, [&](const Chat& chat) {
        return std::ranges::find(known, chat.id, &Chat::id) == known.end();
    }));
}

QCoro::Task<> ClassicChatAdding::checkChats()
{
    if (isBusy())
        co_return;
    Action action(this, "start");
    clearFeedback();
    // A copy from before the refresh; read afterwards, it would already hold the new chats and the
    // count would be 0.
    const auto before = m_messengers->detail(m_messenger);
    const auto outcome = co_await m_messengers->refreshChats(m_messenger);
    if (action.isOver())
        co_return;
    if (!outcome.isSuccessful) {
        m_error = outcome.message;
        touch();
        co_return;
    }
    const int added = countNew(before);
    // Whoever opened the panel may have sent /start just before.
    const auto window
        = std::chrono::milliseconds(m_openedAt.msecsTo(QDateTime::currentDateTimeUtc()))
        + std::chrono::minutes(2);
    // Five minutes after this controller was made, the window is seven minutes long.
    const auto errors = co_await m_messengers->recentRegisterErrors(m_messenger, window);
    if (action.isOver())
        co_return;
    m_registerErrors = errors;
    if (added)
        m_success = text("%1 چت جدید اضافه شد", "%1 new chats added").arg(added);
    else if (errors.isEmpty())
        m_hint = text(
            "هنوز چت جدیدی پیدا نشد. ربات، دسترسی چت و دستور ارسال‌شده را بررسی کنید و دوباره امتحان "
            "کنید.",
            "No new chat found yet. Check the bot, chat permissions and command, then try again.");
    touch();
}

}
