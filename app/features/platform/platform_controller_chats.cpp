// The chats that the user sends to.

#include "core/text/text.h"
#include "features/platform/platform_controller.h"

namespace palindorvex::platform {

namespace {

auto isChat(qint64 id)
{
    return [id](const Chat& chat) { return chat.id == id; };
}

QList<Chat> chatsOf(const Platform& detail) { return detail.chats.value_or(QList<Chat>()); }

/// Puts the chat in the place of the one with its id, or at the end.
void put(QList<Chat>& chats, const Chat& chat)
{
    const auto known = std::ranges::find(chats, chat.id, &Chat::id);
    if (known == chats.end())
        chats.append(chat);
    else
        *known = chat;
}

/// What the user is told after a lost answer. They can safely add the chat again, as the service
/// refuses one that it already has.
QString perhapsAdded()
{
    return text(
        "پاسخ سرویس نرسید و شاید چت اضافه شده باشد. اگر بین چت‌ها نیست، دوباره اضافه‌اش کنید.",
        "The service's answer never arrived, so the chat may have been added. If it isn't among your chats, add it again.");
}

}

QCoro::Task<Outcome> PlatformController::refreshChats(QString name)
{
    Action action(this, "refreshChats:" + name);
    if (action.isRepeated())
        co_return {};
    co_return co_await loadDetail(name);
}

QCoro::Task<OutcomeWith<PreviewChat>> PlatformController::previewChat(
    QString name, QString identifier)
{
    const Call call(this);
    const auto answer = co_await m_service->previewChat(name, identifier);
    if (call.isOver())
        co_return {};
    if (!answer || !answer->status || !answer->data)
        co_return { { false, refusalOf(answer) }, std::nullopt };
    co_return { { true, answer->message }, answer->data };
}

QCoro::Task<OutcomeWith<Chat>> PlatformController::storeChat(
    QString name, QString title, QString value)
{
    Action action(this, "addChat:" + name + ":" + value);
    auto answer = co_await m_service->storeChat(name, title, value);
    if (!answer && isUnanswered(answer.error()) && !action.isOver()) {
        co_await show(name);
        answer = Failure { .message = perhapsAdded(), .mayBeDone = true };
    }
    if (!action.accepts(answer))
        co_return OutcomeWith<Chat> { action.outcome() };
    changeDetail(name, [&](Platform& open) {
        open.chats = open.chats.value_or(QList<Chat>());
        put(*open.chats, answer->data);
    });
    markAsAdded(name, value);
    m_account->updateIntro("chat");
    co_return OutcomeWith<Chat> { action.outcome(), answer->data };
}

QCoro::Task<Outcome> PlatformController::destroyChat(QString name, qint64 id)
{
    Action action(this, "removeChat:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    const auto isGone
        = [id](const Platform& now) { return now.chats && !firstOf(*now.chats, isChat(id)); };
    const auto answer = co_await action.answer(
        [=, this] { return m_service->destroyChat(id); }, look(name, isGone));
    if (action.accepts(answer)) {
        changeDetail(name, [id](Platform& open) {
            if (open.chats)
                open.chats->removeIf(isChat(id));
        });
        forgetAccountChats(name);
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> PlatformController::updateChatExtras(QString name, qint64 id,
    QList<ChatReplacement> replacements, QString signature, ChatSignatureOptions signatureOptions)
{
    Action action(this, "chatExtras:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    const auto isSaved = [=](const Chat& chat) {
        return chat.id == id && chat.replacements == replacements && chat.signature == signature
            && chat.signatureOptions == signatureOptions && !chat.extrasPaused;
    };
    const auto save = [=, this] {
        return m_service->updateChatExtras(id, replacements, signature, signatureOptions);
    };
    auto answer = co_await action.answer(
        save, look(name, [=](const Platform& now) { return firstOf(chatsOf(now), isSaved); }));
    // The message is Persian in every language, as the service's own messages are.
    if (answer && answer->status)
        answer->message = "تنظیمات چت با موفقیت ذخیره شد.";
    if (action.accepts(answer)) {
        const auto replace = [&](Platform& open) {
            if (open.chats)
                std::ranges::replace_if(*open.chats, isChat(id), answer->data);
        };
        for (const auto& name : m_state.details.keys())
            changeDetail(name, replace);
    }
    co_return action.outcome();
}

}
