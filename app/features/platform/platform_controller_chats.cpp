// The chats that the user sends to.

#include "features/platform/unheard.h"

namespace palindorvex::platform {

namespace {

/// Puts the chat in the place of the one with its id, or at the end.
void put(QList<Chat>& chats, const Chat& chat)
{
    const auto known = std::ranges::find(chats, chat.id, &Chat::id);
    if (known == chats.end())
        chats.append(chat);
    else
        *known = chat;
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
    if (action.isRepeated())
        co_return {};
    const auto answer = co_await m_service->storeChat(name, title, value);
    if (!action.accepts(answer)) {
        // Nobody has heard whether it was added: the messenger's chats tell.
        if (!answer && isUnanswered(answer.error()) && !action.isOver())
            show(name);
        co_return OutcomeWith<Chat> { action.outcome() };
    }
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
    const auto answer = co_await m_service->destroyChat(id);
    const auto isGone = [id](const Platform& now) {
        return now.chats && std::ranges::find(*now.chats, id, &Chat::id) == now.chats->end();
    };
    const bool isUnheard = co_await isDoneUnheard(this, name, &action, &answer, isGone);
    if (action.accepts(answer) || isUnheard) {
        changeDetail(name, [id](Platform& open) {
            if (open.chats)
                open.chats->removeIf([id](const Chat& chat) { return chat.id == id; });
        });
        forgetAccountChats(name);
    }
    co_return isUnheard ? Outcome { .isSuccessful = true } : action.outcome();
}

QCoro::Task<Outcome> PlatformController::updateChatExtras(qint64 id,
    QList<ChatReplacement> replacements, QString signature, ChatSignatureOptions signatureOptions)
{
    Action action(this, "chatExtras:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    auto answer
        = co_await m_service->updateChatExtras(id, replacements, signature, signatureOptions);
    // In Persian whatever the language, as the service's own words are.
    if (answer && answer->status)
        answer->message = "تنظیمات چت با موفقیت ذخیره شد.";
    if (action.accepts(answer)) {
        const auto replace = [&](Platform& open) {
            if (open.chats)
                std::ranges::replace_if(
                    *open.chats, [id](const Chat& chat) { return chat.id == id; }, answer->data);
        };
        for (const auto& name : m_state.details.keys())
            changeDetail(name, replace);
    }
    co_return action.outcome();
}

}
