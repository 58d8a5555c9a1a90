#include "features/message/sending/outbox_storage.h"

#include "core/design/toasts.h"
#include "features/message/sending/outbox_notices.h"

namespace palindorvex::message {

namespace {

constexpr auto outgoingKey = "outbox_v1";
/// A single draft is stored here by itself, several drafts as a list.
constexpr auto draftsKey = "send_draft_v1";

boost::json::array stored(const QList<WrittenMessage>& messages)
{
    boost::json::array all;
    for (const auto& message : messages)
        all.push_back(storedMessage(message));
    return all;
}

/// Whether one of these messages, which were sent, says the same as the draft.
bool isAmong(const QList<WrittenMessage>& messages, WrittenMessage draft)
{
    return std::ranges::any_of(messages, [&](const auto& message) {
        draft.reference = message.reference;
        return draft.isUnchanged();
    });
}

QList<WrittenMessage> messagesFrom(const Json& stored)
{
    QList<WrittenMessage> messages;
    for (const auto& json :
        stored.is_array() ? stored.get_array() : boost::json::array { stored }) {
        if (auto message = messageFromStored(json))
            messages.append(std::move(*message));
    }
    return messages;
}

}

OutboxStorage::OutboxStorage(std::shared_ptr<Preferences> preferences)
    : m_preferences(std::move(preferences))
{
}

OutboxStorage::Content OutboxStorage::read() const
{
    const auto jsonAt = [this](const char* key) {
        return parseJson(m_preferences->value(key).toString().toUtf8());
    };
    const auto outgoing = jsonAt(outgoingKey);
    Content content { .newest = valueAt<qint64>(outgoing, "newest") };
    if (const auto* messages = find(outgoing, "messages"))
        content.messages = messagesFrom(*messages);
    for (const auto& draft : messagesFrom(jsonAt(draftsKey))) {
        // The program may have ended after a message was sent and before its form was emptied.
        if (!isAmong(content.messages, draft))
            content.messages.append(draft);
    }
    return content;
}

void OutboxStorage::keepOutgoing(const QList<WrittenMessage>& messages, qint64 newest)
{
    write(outgoingKey, { { "messages", stored(messages) }, { "newest", newest } },
        !messages.isEmpty());
    // After a power cut, a message that has gone out must not look unsent.
    if (std::ranges::any_of(
            messages, [](const auto& message) { return message.reference->mayHaveArrived; }))
        m_preferences->flush();
}

void OutboxStorage::keepDrafts(const QList<WrittenMessage>& drafts)
{
    const auto all = stored(drafts);
    write(draftsKey, all.empty() ? Json() : all.size() == 1 ? all[0] : Json(all), !all.empty());
}

void OutboxStorage::write(const char* key, const Json& json, bool hasMessages)
{
    const bool isStored = json.is_null()
        ? !m_preferences->value(key).isValid() || m_preferences->remove(key)
        : m_preferences->setValue(key, QString::fromUtf8(toBytes(json)));
    if (hasMessages && std::exchange(m_isWorking, isStored) && !isStored)
        warningDialog(forgetfulnessNotice());
}

}
