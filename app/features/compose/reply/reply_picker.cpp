#include "features/compose/reply/reply_picker.h"

#include <QPointer>

namespace palindorvex::compose {

namespace {

constexpr int perPage = 20;

std::optional<QString> given(const QString& text)
{
    return text.isEmpty() ? std::nullopt : std::optional(text);
}

}

ReplyPicker::ReplyPicker(QObject* parent)
    : QObject(parent)
    , m_messages(Container::current().read(message::messageControllerProvider))
{
    connect(m_messages.get(), &Controller::changed, this, &ReplyPicker::update);
    update();
}

void ReplyPicker::setKind(const QString& kind)
{
    m_kind = kind;
    load(true);
}

void ReplyPicker::setSearch(const QString& search)
{
    m_search = search;
    load(true);
}

QCoro::Task<> ReplyPicker::load(bool clear)
{
    const QPointer self(this);
    const auto messages = m_messages;
    m_error.clear();
    Q_EMIT changed();
    co_await messages->index(
        clear, { .perPage = perPage, .search = given(m_search), .status = given(m_kind) });
    const auto& state = messages->state();
    if (!self || state.isLoadingIndex)
        co_return;
    m_error = state.isSuccessful ? QString() : state.message;
    Q_EMIT changed();
}

void ReplyPicker::update()
{
    QList<MessagePreview> rows;
    for (const auto& message : m_messages->state().items)
        rows.append(messagePreview(message));
    m_rows.update(rows);
    Q_EMIT changed();
}

void ReplyPicker::pick(int id)
{
    const auto& messages = m_messages->state().items;
    const auto message = std::ranges::find(messages, id, &message::Message::id);
    if (message != messages.end())
        m_messages->setReply(*message);
}

}
