/*
 * Shows QML how far the start has come, through two read-only properties that share one signal:
 * start() sets the error when reading the token fails, and isDone once it gets past that.
 */
#pragma once

#include "core/network/token_service.h"
#include "core/router/router.h"
#include "core/state/controller.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// Restores a stored session, once a run, and then opens the first page.
class StartUp : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by startUpProvider")
    Q_PROPERTY(bool isDone READ isDone NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)

public:
    explicit StartUp(Container& container);

    QCoro::Task<> start();

    bool isDone() const { return m_isDone; }
    const QString& error() const { return m_error; }

private:
    std::shared_ptr<TokenService> m_tokens;
    std::shared_ptr<AuthState> m_auth;
    std::shared_ptr<Router> m_router;
    // Stays false after a failed token read, so a view has to look at the error too.
    bool m_isDone = false;
    QString m_error;
};

// With Lifetime::Run each read gives the same StartUp, so its state outlives the page that shows
// it.
inline const Provider<StartUp> startUpProvider { "startUpProvider", Lifetime::Run,
    [](Container& container) { return std::make_shared<StartUp>(container); } };

}
