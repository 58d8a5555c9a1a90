#include "core/network/http.h"

namespace palindorvex {

void CancelToken::cancel() const
{
    if (std::exchange(m_state->cancelled, true))
        return;
    for (const auto& action : std::exchange(m_state->actions, {}))
        action();
}

void CancelToken::onCancel(std::function<void()> action) const
{
    m_state->actions.push_back(std::move(action));
}

std::optional<QByteArray> HttpResponse::header(const QByteArray& name) const
{
    for (const auto& header : headers) {
        if (header.name.compare(name, Qt::CaseInsensitive) == 0)
            return header.value;
    }
    return std::nullopt;
}

}
