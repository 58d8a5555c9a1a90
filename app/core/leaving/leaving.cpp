#include "core/leaving/leaving.h"

#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex {

namespace {

Leaving::Standing sumOf(const QList<Leaving::Watch>& watches)
{
    Leaving::Standing sum;
    for (const auto& watch : watches) {
        const auto standing = watch();
        sum.onTheirWay += standing.onTheirWay;
        sum.failed += standing.failed;
        sum.refused += standing.refused;
        sum.hasDrafts |= standing.hasDrafts;
    }
    return sum;
}

QString titleOf(const Leaving::Standing& standing)
{
    if (standing.failed == 1)
        return text("پیامت ارسال نشد", "Your message wasn't sent");
    if (standing.failed)
        return text("%1 پیام ارسال نشد", "%1 messages weren't sent")
            .arg(localizedDigits(standing.failed));
    if (standing.onTheirWay == 1)
        return text("پیامت هنوز توی راهه", "Your message is still on its way");
    return text("%1 پیام هنوز توی راهه", "%1 messages are still on their way")
        .arg(localizedDigits(standing.onTheirWay));
}

QString waitingFor(Leaving::Way way)
{
    switch (way) {
    case Leaving::Close:
        return text(
            "همین که به سرویس برسه، برنامه خودش بسته می‌شه.",
            "The application closes by itself once the service has everything.");
    case Leaving::Update:
        return text(
            "همین که به سرویس برسه، به‌روزرسانی خودش شروع می‌شه.",
            "The update begins by itself once the service has everything.");
    case Leaving::SignOut:
        return text(
            "همین که به سرویس برسه، از حسابت خارج می‌شی. اگه منتظر نمونی، ممکنه ارسال نشه.",
            "You are signed out once the service has everything. What doesn't get there before is lost.");
    }
    Q_UNREACHABLE();
}

QString questionOf(Leaving::Way way, int onTheirWay)
{
    const auto question = way == Leaving::SignOut
        ? text(
              "اگه الان از حسابت خارج بشی، متنش هم پاک می‌شه.",
              "If you sign out now, its text is deleted too.")
        : text(
              "متنش اینجا می‌مونه تا دفعه‌ی بعد دوباره بفرستیش.",
              "Its text stays here, so that you can send it again next time.");
    if (!onTheirWay)
        return question;
    return text("%1 پیام دیگه هنوز توی راهه.", "Still on the way: %1.")
               .arg(localizedDigits(onTheirWay))
        + "\n" + question;
}

QString anywayOf(Leaving::Way way)
{
    switch (way) {
    case Leaving::Close:
        return text("به هر حال ببند", "Close anyway");
    case Leaving::Update:
        return text("به هر حال به‌روز کن", "Update anyway");
    case Leaving::SignOut:
        return text("به هر حال خارج شو", "Sign out anyway");
    }
    Q_UNREACHABLE();
}

QString lossesOf(const Leaving::Standing& standing)
{
    if (!standing.onTheirWay && !standing.refused && !standing.hasDrafts)
        return {};
    return text(
        "هر چی نوشتی و هنوز نرفته، با ورود دوباره برمی‌گرده. تا اون موقع برنامه رو نبند.",
        "What you have written and not sent comes back once you sign in again. Don't close the application until then.");
}

}

Leaving::Leaving()
{
    using namespace std::chrono_literals;
    m_patience.setSingleShot(true);
    m_patience.setInterval(5s);
    m_patience.callOnTimeout(this, &Leaving::goOn);
}

void Leaving::addSender(const Controller& sender, std::function<Watch()> watch)
{
    m_senders.append(std::move(watch));
    connect(&sender, &Controller::changed, this, &Leaving::look);
}

void Leaving::leave(Way way, std::function<void()> go)
{
    if (!holdsUp(way, go))
        go();
}

bool Leaving::holdsUp(Way way, std::function<void()> go)
{
    if (isHeldUp() && !hasFailed() && way == m_way)
        return true;
    Q_EMIT wanted();
    if (!m_actions)
        return holdsUpForMessages(way, std::move(go));
    m_afterActions = [=, this] {
        if (!holdsUpForMessages(way, go))
            go();
    };
    // Closing the window a second time doesn't start the five seconds anew.
    if (!m_patience.isActive())
        m_patience.start();
    return true;
}

void Leaving::endAction()
{
    --m_actions;
    // An action that ends often begins the next one, which counts from the next turn.
    const auto look = [this] {
        if (!m_actions)
            goOn();
    };
    QMetaObject::invokeMethod(this, look, Qt::QueuedConnection);
}

void Leaving::goOn()
{
    m_patience.stop();
    if (const auto next = std::exchange(m_afterActions, {}))
        next();
}

bool Leaving::holdsUpForMessages(Way way, std::function<void()> go)
{
    // Leaving once more, or in another way, takes the place of the question that is open.
    forget();
    if (!standing().onTheirWay)
        return false;
    for (const auto& sender : std::as_const(m_senders))
        m_watches.append(sender());
    m_way = way;
    m_go = std::move(go);
    look();
    return true;
}

void Leaving::leaveAnyway()
{
    m_watches.clear();
    touch();
    if (const auto go = std::exchange(m_go, {}))
        go();
}

void Leaving::stay()
{
    forget();
    Q_EMIT stayed();
}

void Leaving::onReset()
{
    m_patience.stop();
    m_afterActions = {};
    forget();
}

void Leaving::forget()
{
    m_watches.clear();
    m_go = {};
    touch();
}

void Leaving::look()
{
    const auto now = Leaving::standing();
    const bool hasUnsent = now.hasDrafts || now.refused;
    if (std::exchange(m_hasUnsent, hasUnsent) != hasUnsent)
        touch();
    if (!isHeldUp())
        return;
    const auto standing = sumOf(m_watches);
    if (!standing.onTheirWay && !standing.failed) {
        leaveAnyway();
        return;
    }
    m_standing = standing;
    m_title = titleOf(standing);
    m_explanation = standing.failed ? questionOf(m_way, standing.onTheirWay) : waitingFor(m_way);
    m_anyway = anywayOf(m_way);
    touch();
}

Leaving::Standing Leaving::standing() const
{
    QList<Watch> watches;
    for (const auto& sender : m_senders)
        watches.append(sender());
    return sumOf(watches);
}

QString Leaving::unsentNotice() const
{
    if (!m_hasUnsent)
        return {};
    return text("هر چی نوشتی و هنوز نرفته هم پاک می‌شه.",
        "What you have written and not sent is deleted too.");
}

void Leaving::setLosses(const Standing& standing)
{
    m_losses = lossesOf(standing);
    touch();
}

}
