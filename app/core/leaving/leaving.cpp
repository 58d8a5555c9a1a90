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
        sum.isUnclear |= standing.isUnclear;
    }
    return sum;
}

QString titleOf(const Leaving::Standing& standing)
{
    const int count = standing.failed ? standing.failed : standing.onTheirWay;
    const bool isOne = count == 1;
    const auto number = localizedDigits(count);
    if (standing.isUnclear)
        return isOne
            ? text("معلوم نیست پیامت ارسال شده باشه", "Your message may not have been sent")
            : text("معلوم نیست %1 پیام ارسال شده باشه", "%1 messages may not have been sent")
                  .arg(number);
    if (standing.failed)
        return isOne ? text("پیامت ارسال نشد", "Your message wasn't sent")
                     : text("%1 پیام ارسال نشد", "%1 messages weren't sent").arg(number);
    return isOne ? text("پیامت هنوز توی راهه", "Your message is still on its way")
                 : text("%1 پیام هنوز توی راهه", "%1 messages are still on their way").arg(number);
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
    if (isHeldUp() && !hasFailed())
        return true;
    // Who is asked, and goes another way, has answered.
    stay();
    if (!onTheirWay())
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
    m_watches.clear();
    m_go = {};
    touch();
}

void Leaving::look()
{
    if (!isHeldUp())
        return;
    const auto standing = sumOf(m_watches);
    if (standing == Standing()) {
        leaveAnyway();
        return;
    }
    m_standing = standing;
    m_title = titleOf(standing);
    m_explanation = standing.failed ? questionOf(m_way, standing.onTheirWay) : waitingFor(m_way);
    m_anyway = anywayOf(m_way);
    touch();
}

int Leaving::onTheirWay() const
{
    int messages = 0;
    for (const auto& sender : m_senders)
        messages += sender()().onTheirWay;
    return messages;
}

void Leaving::setLosses(int messages)
{
    m_losses = messages == 0 ? QString()
        : messages == 1
        ? text("پیامی که توی راه بود ارسال نشد.", "A message on its way wasn't sent.")
        : text("%1 پیامی که توی راه بود ارسال نشد.", "%1 messages on their way weren't sent.")
              .arg(localizedDigits(messages));
    touch();
}

}
