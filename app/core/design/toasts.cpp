#include "core/design/toasts.h"

#include "core/state/auth_state.h"
#include "core/state/operations.h"

#include <QQmlEngine>

#include <algorithm>

namespace palindorvex {

using namespace std::chrono_literals;

Toasts::Toasts(QObject* parent)
    : QAbstractListModel(parent)
{
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
}

Toasts* Toasts::create(QQmlEngine*, QJSEngine*)
{
    return Container::current().read(toastsProvider).get();
}

int Toasts::rowCount(const QModelIndex& parent) const
{
    return parent.isValid() ? 0 : int(m_toasts.size());
}

QVariant Toasts::data(const QModelIndex& index, int role) const
{
    const auto& toast = m_toasts[index.row()];
    switch (role) {
    case IdRole:
        return toast.id;
    case KindRole:
        return toast.kind;
    case MessageRole:
        return toast.message;
    case DurationRole:
        return int(toast.duration.count());
    case ActionRole:
        return toast.actionLabel;
    default:
        return {};
    }
}

QHash<int, QByteArray> Toasts::roleNames() const
{
    return { { IdRole, "toastId" }, { KindRole, "kind" }, { MessageRole, "message" },
        { DurationRole, "duration" }, { ActionRole, "actionLabel" } };
}

int Toasts::show(Toast toast)
{
    // An older notice that says the same goes, unless it has a button: that may do something of its
    // own.
    const auto same = std::ranges::find_if(m_toasts, [&](const Toast& other) {
        return other.kind == toast.kind && other.message == toast.message && !other.action;
    });
    if (same != m_toasts.end())
        dismiss(same->id);
    toast.id = ++m_lastId;
    beginInsertRows({}, 0, 0);
    m_toasts.prepend(std::move(toast));
    endInsertRows();
    return m_lastId;
}

void Toasts::showError(const QString& message) { show({ 0, Error, message, 5s, {}, {} }); }

void Toasts::showWarning(const QString& message) { show({ 0, Warning, message, 3s, {}, {} }); }

int Toasts::showInfo(const QString& message, int milliseconds)
{
    return show({ 0, Info, message, std::chrono::milliseconds(milliseconds), {}, {} });
}

void Toasts::dismiss(int toastId)
{
    const auto toast = std::ranges::find(m_toasts, toastId, &Toast::id);
    if (toast == m_toasts.end())
        return;
    const int row = int(toast - m_toasts.begin());
    beginRemoveRows({}, row, row);
    m_toasts.removeAt(row);
    endRemoveRows();
}

void Toasts::runAction(int toastId)
{
    const auto toast = std::ranges::find(m_toasts, toastId, &Toast::id);
    if (toast == m_toasts.end())
        return;
    const auto action = toast->action;
    dismiss(toastId);
    if (action)
        action();
}

void failedDialog(const QString& message)
{
    Container::current().read(toastsProvider)->showError(message);
}

void warningDialog(const QString& message)
{
    Container::current().read(toastsProvider)->showWarning(message);
}

void successDialog(const QString& message, const QString& actionLabel, std::function<void()> action)
{
    const auto duration = actionLabel.isEmpty() ? 4s : 10s;
    Container::current()
        .read(toastsProvider)
        ->show({ 0, Toasts::Success, message, duration, actionLabel, std::move(action) });
}

QCoro::Task<> tellFailure(QCoro::Task<Outcome> operation)
{
    const auto auth = Container::current().read(authStateProvider);
    const auto session = auth->session();
    const auto outcome = co_await std::move(operation);
    if (!outcome.isSuccessful && !outcome.message.isEmpty() && session == auth->session())
        failedDialog(outcome.message);
}

std::function<void()> infoDialog(const QString& message, std::chrono::milliseconds duration)
{
    const auto toasts = Container::current().read(toastsProvider);
    const int id = toasts->showInfo(message, int(duration.count()));
    return [toasts, id] { toasts->dismiss(id); };
}

}
