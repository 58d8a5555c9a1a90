#include "features/connecting/instagram/instagram_sign_in.h"

#include "core/system/addresses.h"
#include "core/text/text.h"
#include "features/platform_data/instagram_presentation.h"

#include <QGuiApplication>

namespace palindorvex::connecting {

InstagramSignIn::InstagramSignIn(std::shared_ptr<platform::InstagramController> instagram)
    : m_instagram(std::move(instagram))
{
    connect(m_instagram.get(), &Controller::changed, this, &InstagramSignIn::follow);
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](auto state) {
        if (state == Qt::ApplicationActive && step() == Confirmation && !isBusy())
            check();
    });
}

void InstagramSignIn::open(bool isAgain)
{
    m_isAgain = isAgain;
    m_step = isAgain ? Login : Preparation;
    m_isConnected = health().connected;
    m_error = platform::instagramSignInReason(page());
    touch();
}

void InstagramSignIn::follow()
{
    const bool isConnected = health().connected;
    if (!std::exchange(m_isConnected, isConnected) && isConnected)
        Q_EMIT connected();
    touch();
}

InstagramSignIn::Step InstagramSignIn::step() const
{
    const bool isPending = !m_ignoresPending && platform::instagramAwaitingApproval(health());
    return isPending ? Confirmation : m_step;
}

QCoro::Task<bool> InstagramSignIn::takeStep()
{
    if (isBusy())
        co_return false;
    if (step() == Confirmation)
        co_return co_await check();
    if (step() == Login)
        co_return co_await signIn();
    m_step = Login;
    touch();
    co_return true;
}

QCoro::Task<bool> InstagramSignIn::signIn()
{
    if (isBusy())
        co_return false;
    const Call call(this);
    m_error.clear();
    const auto opened = co_await m_instagram->officialAuthorize();
    if (call.isOver())
        co_return false;
    if (!opened.value) {
        m_error = opened.message;
        touch();
        co_return false;
    }
    m_step = Confirmation;
    m_ignoresPending = false;
    m_isNotYet = false;
    m_address = *opened.value;
    Q_EMIT started();
    if (!openWebPage(QUrl(m_address)))
        m_error = text("مرورگر باز نشد. نشانی ورود را کپی کنید و در مرورگر باز کنید.",
            "The browser did not open. Copy the sign-in link and open it in a browser.");
    touch();
    co_return true;
}

QCoro::Task<bool> InstagramSignIn::check()
{
    const Call call(this);
    m_error.clear();
    m_isNotYet = false;
    const auto loaded = co_await m_instagram->load(true);
    if (call.isOver())
        co_return false;
    const auto now = health();
    const bool isLoaded = loaded.isSuccessful;
    m_error = isLoaded ? platform::instagramSignInReason(page()) : loaded.message;
    if (isLoaded && (now.state == "login_expired" || platform::instagramPendingExpired(now))) {
        m_step = Login;
        m_ignoresPending = true;
    }
    m_isNotYet = isLoaded && !now.connected;
    follow();
    co_return now.connected;
}

bool InstagramSignIn::goBack()
{
    if (!canGoBack())
        return false;
    if (isBusy())
        return true;
    if (m_isAgain && step() == Login) {
        Q_EMIT cancelled();
        return true;
    }
    m_step = step() == Confirmation ? Login : Preparation;
    m_ignoresPending = true;
    m_isNotYet = false;
    m_error.clear();
    touch();
    return true;
}

}
