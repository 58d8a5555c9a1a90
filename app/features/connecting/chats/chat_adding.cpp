#include "features/connecting/chats/chat_adding.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/connecting/chats/bot_chat_texts.h"
#include "features/platform_kit/design/setup_texts.h"

#include <QRegularExpression>

namespace palindorvex::connecting {

using namespace std::chrono_literals;

namespace {

/// Failed registrations are also shown when /start was sent this long before the page was opened.
constexpr auto headStart = 120s;

QString subtitleOf(const QString& type, bool isBale)
{
    if (type == "channel")
        return isBale ? text("بازو در کانال شما پست می گذارد", "The bot posts in your channel")
                      : text("ربات در کانال شما پست می گذارد", "The bot posts in your channel");
    if (type == "group")
        return isBale ? text("بازو در گروه پیام می فرستد و پیام ها را می گیرد",
                            "The bot sends and receives messages in a group")
                      : text("ربات در گروه پیام می فرستد و پیام ها را می گیرد",
                            "The bot sends messages in the group and receives them");
    return isBale
        ? text("بازو مستقیم به یک کاربر پیام می دهد", "The bot messages one person directly")
        : text("ربات مستقیم به یک کاربر پیام می دهد", "The bot messages one user directly");
}

QString nameOf(const platform::Platform& bot, bool isBale)
{
    const auto name = bot.fullname.trimmed();
    if (!name.isEmpty())
        return name;
    return isBale ? text("بازوی من", "My bot") : text("ربات من", "My Bot");
}

/// The saved chat with the details of its look-up, because the answer to saving leaves them out.
platform::Chat asFound(platform::Chat saved, const platform::PreviewChat& found)
{
    saved.title = found.title;
    saved.username = found.username;
    if (!found.type.isEmpty())
        saved.type = found.type;
    saved.canSend = found.canSend;
    saved.canReceive = found.canReceive;
    saved.cannotSendReason = found.cannotSendReason;
    saved.cannotReceiveReason = found.cannotReceiveReason;
    saved.role = found.role;
    return saved;
}

}

QString channelNumber(const QString& text)
{
    static const QRegularExpression number(
        QRegularExpression::anchoredPattern("(?!0+$)[0-9]{1,32}"));
    const auto digits = latinDigits(text.trimmed());
    return number.match(digits).hasMatch() ? digits : QString();
}

ChatAdding::ChatAdding(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
{
    connect(m_messengers.get(), &Controller::changed, this, &ChatAdding::follow);
    m_opened.start();
}

void ChatAdding::onDispose() { disconnect(m_messengers.get(), nullptr, this, nullptr); }

void ChatAdding::open(const QString& messenger)
{
    m_bot = { .messenger = messenger };
    m_kinds = addableKinds();
    for (auto& kind : m_kinds)
        kind.subtitle = subtitleOf(kind.type, messenger == "bale");
    if (m_messengers->detail(messenger).name.isEmpty())
        m_messengers->show(messenger);
    follow();
    restart();
}

void ChatAdding::follow()
{
    const auto detail = m_messengers->detail(m_bot.messenger);
    if (!m_known && !detail.name.isEmpty())
        m_known = chatIds();
    const ChatBot bot { .messenger = m_bot.messenger,
        .username = detail.username.startsWith('@') ? detail.username.mid(1) : detail.username,
        .name = nameOf(detail, m_bot.messenger == "bale") };
    if (std::exchange(m_bot, bot) != bot)
        guide();
}

void ChatAdding::guide()
{
    m_steps = m_kind.isEmpty() || m_kind == "direct" ? QList<ChatStep>() : chatSteps(m_bot, m_kind);
    m_length = int(m_steps.size());
    m_steps.resize(mostSteps);
    Q_EMIT guided();
}

// Steps

int ChatAdding::lastStep() const
{
    return m_bot.messenger == "eitaa" ? AtNumber : m_kind == "private" ? AtPerson : AtChat;
}

void ChatAdding::choose(const QString& kind)
{
    m_kind = kind;
    guide();
    show(m_length ? 0 : lastStep());
}

void ChatAdding::skip()
{
    if (m_bot.messenger == "eitaa")
        show(lastStep());
    else
        choose("direct");
}

void ChatAdding::goOn() { show(m_step + 1 < m_length ? m_step + 1 : lastStep()); }

void ChatAdding::goBack()
{
    if (m_step && m_length)
        show(m_step < mostSteps ? m_step - 1 : m_length - 1);
    else if (!isBusy())
        restart();
}

void ChatAdding::restart()
{
    clearAnswers();
    // The gateway to Eitaa only has channels, so there is no kind to choose.
    if (m_bot.messenger == "eitaa") {
        choose("channel");
        return;
    }
    m_kind.clear();
    m_face = Kinds;
    guide();
    touch();
}

void ChatAdding::show(int step)
{
    if (isBusy())
        return;
    m_face = Steps;
    m_step = step;
    clearAnswers();
}

// Finding and adding the chat

void ChatAdding::setIdentifier(const QString& identifier)
{
    if (m_identifier == identifier)
        return;
    m_identifier = identifier;
    clearAnswers();
}

void ChatAdding::clearAnswers()
{
    m_error.clear();
    m_info.clear();
    m_registerErrors.clear();
    m_found.reset();
    touch();
}

QString ChatAdding::whyNotYet(const platform::PreviewChat& chat) const
{
    return chat.type == "channel" ? BotChatTexts(m_bot.messenger).noChannelsYet() : QString();
}

bool ChatAdding::canAddFound() const
{
    return m_found && !m_found->alreadyExists && whyNotYet(*m_found).isEmpty()
        && (m_found->canSend || m_found->canReceive);
}

QStringList ChatAdding::foundLimits() const
{
    const auto found = this->found();
    QStringList limits { whyNotYet(found) };
    if (!found.canSend)
        limits += platform_kit::platformSetupDisplayText(found.cannotSendReason);
    if (!found.canReceive)
        limits += platform_kit::platformSetupDisplayText(found.cannotReceiveReason);
    limits.removeAll(QString());
    limits.removeDuplicates();
    return limits;
}

QCoro::Task<> ChatAdding::findChat()
{
    if (isBusy())
        co_return;
    clearAnswers();
    const auto wanted = m_identifier.trimmed();
    if (wanted.isEmpty()) {
        m_error = words().identifier;
        co_return;
    }
    Action action(this, "lookUp");
    const auto outcome = co_await m_messengers->previewChat(m_bot.messenger, wanted);
    if (action.isOver())
        co_return;
    if (!outcome.isSuccessful) {
        m_error = platform_kit::platformSetupDisplayText(outcome.message);
        co_return;
    }
    m_found = outcome.value;
    if (canAddFound()) {
        const auto found = *std::exchange(m_found, std::nullopt);
        co_await add(found.identifier, found);
    }
}

QCoro::Task<> ChatAdding::addFoundChat()
{
    if (isBusy() || !canAddFound())
        co_return;
    const auto found = *m_found;
    m_error.clear();
    Action action(this, "add");
    co_await add(found.identifier, found);
}

QCoro::Task<> ChatAdding::addByNumber()
{
    if (isBusy())
        co_return;
    clearAnswers();
    const auto number = channelNumber(m_identifier);
    if (number.isEmpty()) {
        m_error = text("شناسه عددی کانال در توومیرل را وارد کنید.",
            "Enter the numeric channel ID from Tovmirel.");
        co_return;
    }
    Action action(this, "add");
    co_await add(number);
}

QCoro::Task<> ChatAdding::add(QString value, std::optional<platform::PreviewChat> found)
{
    const Call call(this);
    const auto outcome = co_await m_messengers->storeChat(m_bot.messenger, {}, value);
    if (call.isOver())
        co_return;
    if (outcome.isSuccessful && outcome.value) {
        finish({ found ? asFound(*outcome.value, *found) : *outcome.value });
        co_return;
    }
    m_found = found;
    m_error = platform_kit::platformSetupDisplayText(outcome.message);
    touch();
}

QCoro::Task<> ChatAdding::checkForChats()
{
    if (isBusy())
        co_return;
    clearAnswers();
    Action action(this, "check");
    const auto known = m_known;
    co_await m_messengers->show(m_bot.messenger);
    if (action.isOver())
        co_return;
    m_error = platform_kit::platformSetupDisplayText(m_messengers->loading(m_bot.messenger).error);
    if (!m_error.isEmpty())
        co_return;

    auto arrived = m_messengers->detail(m_bot.messenger).chats.value_or(QList<platform::Chat>());
    arrived.removeIf(
        [&](const platform::Chat& chat) { return !known || known->contains(chat.id); });
    if (!arrived.isEmpty()) {
        finish(arrived);
        m_haveRegistered = true;
        co_return;
    }
    const auto errors = co_await m_messengers->recentRegisterErrors(
        m_bot.messenger, std::chrono::milliseconds(m_opened.elapsed()) + headStart);
    if (action.isOver())
        co_return;
    m_registerErrors = errors;
    if (errors.isEmpty())
        m_info = text(
            "هنوز چت جدیدی پیدا نشد. ربات، دسترسی چت و دستور ارسال‌شده را بررسی کنید و دوباره امتحان کنید.",
            "No new chat found yet. Check the bot, chat permissions and command, then try again.");
}

void ChatAdding::finish(const QList<platform::Chat>& added)
{
    m_identifier.clear();
    clearAnswers();
    m_added = added;
    m_haveRegistered = false;
    m_known.reset();
    follow();
    m_face = Done;
}

QString ChatAdding::success() const
{
    const auto chosen = std::ranges::find(m_kinds, m_kind, &AddableKind::type);
    // A user who sends /start to the bot itself adds their own account, and not the channel that
    // they chose.
    const auto isChosen = [this](const platform::Chat& chat) { return chat.type == m_kind; };
    return chosen != m_kinds.end() && std::ranges::all_of(m_added, isChosen)
        ? chosen->success
        : text("چت وصل شد!", "Chat connected!");
}

QSet<qint64> ChatAdding::chatIds() const
{
    QSet<qint64> ids;
    for (const auto& chat :
        m_messengers->detail(m_bot.messenger).chats.value_or(QList<platform::Chat>()))
        ids.insert(chat.id);
    return ids;
}

}
