// The chats that the user sends to.

#include "features/platform/operation.h"

namespace palindorvex::platform {

namespace {

/// Puts the chat in the place of the one with its id, or at the end.
void put(QList<Chat>& chats, const Chat& chat)
{
    // Only ids are compared, through the projection `&Chat::id`, so a chat whose other fields have
    // changed still counts as the same one. It is overwritten where it stands, which keeps the
    // order of the list.
    const auto known = std::ranges::find(chats, chat.id, &Chat::id);
    if (known == chats.end())
        chats.append(chat);
    else
        *known = chat;
}

}

QCoro::Task<Outcome> PlatformController::refreshChats(QString name)
{
    Operation operation(this,
        { .loading = &PlatformState::isLoadingChatRefresh,
            .successful = &PlatformState::isSuccessfulShow,
            .tickets = &m_chatRefreshes });
    const auto answer = co_await m_service->show(name);
    // Leaves before anything is written: forget() invalidates m_chatRefreshes when the messenger
    // is unlinked, and this older answer would fill its detail in again.
    if (operation.isLate())
        co_return {};
    if (!operation.accepts(answer))
        co_return operation.outcome();
    operation.say(answer->message);
    auto detail = answer->data.value_or(Platform());
    if (detail.name == "whatsapp") {
        applyWhatsappPlatform(detail);
    } else if (detail.status || detail.health().state == "auth_required") {
        // An absent list is made an empty one, so that the detail says there are no chats.
        // Elsewhere withKnownChats() reads an absent list as one the service left out.
        detail.chats = detail.chats.value_or(QList<Chat>());
        showDetail(name, detail);
    }
    co_return operation.outcome();
}

QCoro::Task<Outcome> PlatformController::previewChat(QString name, QString identifier)
{
    // Emptied before the request, so that a slow or refused one does not leave the preview of
    // another chat on show.
    m_state.chatPreview.reset();
    Operation operation(this,
        { .loading = &PlatformState::isLoadingPreview,
            .tickets = &m_previews,
            .keepsMessage = true });
    const auto answer = co_await m_service->previewChat(name, identifier);
    if (operation.isLate())
        co_return {};
    if (operation.accepts(answer)) {
        operation.say({});
        m_state.chatPreview = answer->data;
    }
    co_return operation.outcome();
}

void PlatformController::clearPreview()
{
    // A preview still being fetched becomes late by this and returns without writing. The flag is
    // lowered here by hand, as that request has been given up.
    m_previews.invalidate();
    m_state.isLoadingPreview = false;
    m_state.chatPreview.reset();
    touch();
}

QCoro::Task<Outcome> PlatformController::storeChat(QString name, QString title, QString value)
{
    Operation operation(this, { .loading = &PlatformState::isLoadingChatStore });
    const auto answer = co_await m_service->storeChat(name, title, value);
    if (!operation.accepts(answer))
        co_return operation.outcome();
    operation.say(answer->message);
    // The messenger may no longer be on show after the wait; then there is no detail to write
    // into. An absent list is made first, because put() needs one to work on.
    if (auto* open = shown(name)) {
        open->chats = open->chats.value_or(QList<Chat>());
        put(*open->chats, answer->data);
    }
    markAsAdded(name, value);
    m_account->updateIntro("chat");
    co_return operation.outcome();
}

void PlatformController::markAsAdded(const QString& name, const QString& value)
{
    auto* lists = m_state.accountChats(name);
    // An empty value would match each listed chat that has no value, so it marks nothing.
    if (!lists || value.isEmpty())
        return;
    for (auto& list : *lists) {
        // The mark is only raised here, never taken away: a chat that was already added stays so,
        // whatever its value is.
        for (auto& chat : list.chats)
            chat.alreadyAdded = chat.alreadyAdded || chat.value == value;
    }
}

QCoro::Task<Outcome> PlatformController::destroyChat(int id)
{
    Operation operation(this, { .loading = &PlatformState::isLoadingChatDestroy });
    const auto answer = co_await m_service->destroyChat(id);
    if (!operation.accepts(answer))
        co_return operation.outcome();
    operation.say(answer->message);
    // Chats are matched by id alone in whatever detail is open. An id that is not there changes
    // nothing.
    if (m_state.platform && m_state.platform->chats)
        m_state.platform->chats->removeIf([id](const Chat& chat) { return chat.id == id; });
    co_return operation.outcome();
}

QCoro::Task<Outcome> PlatformController::updateChatExtras(int id,
    QList<ChatReplacement> replacements, QString signature, ChatSignatureOptions signatureOptions)
{
    Operation operation(this, { .loading = &PlatformState::isLoadingChatUpdateExtras });
    const auto answer
        = co_await m_service->updateChatExtras(id, replacements, signature, signatureOptions);
    if (!operation.accepts(answer))
        co_return operation.outcome();
    // In Persian whatever the language, as the service's own words are.
    operation.say("تنظیمات چت با موفقیت ذخیره شد.");
    if (m_state.platform && m_state.platform->chats) {
        // The saved chat replaces the old one whole. Unlike put(), this adds nothing when the id
        // is not in the open detail.
        for (auto& chat : *m_state.platform->chats) {
            if (chat.id == id)
                chat = answer->data;
        }
    }
    co_return operation.outcome();
}

}
