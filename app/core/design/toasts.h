#pragma once

#include "core/state/container.h"

#include <QAbstractListModel>
#include <QCoroTask>
#include <QtQml/qqmlregistration.h>

#include <chrono>
#include <functional>

class QJSEngine;
class QQmlEngine;

namespace palindorvex {

struct Outcome;

/// The short notices at the top of the window, newest first.
class Toasts : public QAbstractListModel {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    enum Kind { Error, Warning, Success, Info };
    Q_ENUM(Kind)
    enum Role { IdRole = Qt::UserRole, KindRole, MessageRole, DurationRole, ActionRole };

    struct Toast {
        int id = 0;
        Kind kind = Info;
        QString message;
        std::chrono::milliseconds duration;
        /// The label of a button under the text; empty when there is none.
        QString actionLabel;
        std::function<void()> action;
    };

    /// The constructor needs an argument, or QML would make a list of its own.
    explicit Toasts(QObject* parent);
    static Toasts* create(QQmlEngine*, QJSEngine*);

    int rowCount(const QModelIndex& parent = {}) const override;
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

    /// Shows the notice and returns its id, with which `dismiss` takes it down early.
    int show(Toast toast);

    Q_INVOKABLE void showError(const QString& message);
    Q_INVOKABLE void showWarning(const QString& message);
    Q_INVOKABLE int showInfo(const QString& message, int milliseconds = 3000);
    Q_INVOKABLE void dismiss(int toastId);
    Q_INVOKABLE void runAction(int toastId);

private:
    QList<Toast> m_toasts;
    int m_lastId = 0;
};

inline const Provider<Toasts> toastsProvider { "toastsProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<Toasts>(nullptr); } };

/// The standard ways to report a failure, a warning, a success and a piece of news.
void failedDialog(const QString& message);
void warningDialog(const QString& message);
void successDialog(
    const QString& message, const QString& actionLabel = {}, std::function<void()> action = {});
/// Waits for the operation, and shows a toast when it fails, wherever the user is by then. It is
/// for operations whose success the page shows.
QCoro::Task<> tellFailure(QCoro::Task<Outcome> operation);
/// Shows a piece of news, and returns a function that takes it down.
std::function<void()> infoDialog(
    const QString& message, std::chrono::milliseconds duration = std::chrono::seconds(3));

}
