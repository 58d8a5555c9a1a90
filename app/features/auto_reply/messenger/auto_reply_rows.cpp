#include "features/auto_reply/messenger/auto_reply_rows.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/text.h"

#include <QSet>

#include <algorithm>

namespace palindorvex::auto_reply {

namespace {

QString triggerIcon(const QString& trigger)
{
    if (trigger == "comment")
        return "comment";
    return trigger == "story_reply" ? "story" : "chats";
}

QList<AutoReplyFact> factsOf(const AutoReplyRule& rule)
{
    QList<AutoReplyFact> facts;
    if (rule.match == "keywords") {
        for (const auto& word : rule.keywords)
            facts.append({ "tag", word });
    } else {
        facts.append({ "listChecks", text("به همه‌ی پیام‌ها", "Every message") });
    }
    if (rule.oncePerPerson)
        facts.append({ "user", text("هر نفر یه بار", "Once per person") });
    if (rule.hours)
        facts.append({ "clock",
            localizedDigits(
                text("از %1 تا %2", "%1 to %2").arg(rule.hours->from, rule.hours->to)) });
    if (rule.repliesCount > 0)
        facts.append(
            { "checkCircle", localizedDigits(rule.repliesCount) + text(" پاسخ", " replies") });
    return facts;
}

QString heldBackWords()
{
    return text(
        "فعلاً جواب نمی‌ده: بیشتر از سقفت پاسخ روشن داری. یکی دیگه رو خاموش کن.",
        "Not answering for now: more are on than your limit allows. Switch another one off.");
}

AutoReplyRuleRow ruleRow(const AutoReplyRule& rule, bool isBusy)
{
    AutoReplyRuleRow row { .id = rule.id,
        .name = rule.name,
        .isEnabled = rule.enabled,
        .isOn = rule.isAnswering(),
        .isBusy = isBusy,
        .facts = factsOf(rule),
        .reply = autoReplyPreview(rule.replyText(), text("«اسم مخاطب»", "«their name»")),
        .hidesComment = rule.has("hide_comment") };
    if (rule.enabled && rule.paused)
        row.heldBack = heldBackWords();
    return row;
}

}

QList<AutoReplyRuleRow> autoReplyRuleRows(
    const AutoReplyPlatform& platform, const QList<AutoReplyRule>& rules, const QSet<qint64>& busy)
{
    QList<AutoReplyRuleRow> rows;
    for (const auto& trigger : platform.triggers) {
        const auto first = rows.size();
        for (const auto& rule : rules) {
            if (rule.trigger == trigger.key)
                rows.append(ruleRow(rule, busy.contains(rule.id)));
        }
        if (const auto count = rows.size() - first) {
            rows[first].section = trigger.title;
            rows[first].sectionIcon = triggerIcon(trigger.key);
            rows[first].sectionCount = localizedDigits(count);
        }
    }
    return rows;
}

QList<AutoReplyTriggerChoice> autoReplyTriggerChoices(
    const AutoReplyPlatform& platform, const QString& chosen)
{
    QList<AutoReplyTriggerChoice> choices;
    for (const auto& [key, title, hint] : platform.triggers)
        choices.append({ key, title, hint, triggerIcon(key), key == chosen });
    return choices;
}

QList<AutoReplyTemplateRow> autoReplyTemplateRows(const AutoReplyPlatform& platform)
{
    QList<AutoReplyTemplateRow> rows;
    for (const auto& rule : platform.templates)
        rows.append({ triggerIcon(rule.trigger), rule.name, rule.description });
    return rows;
}

AutoReplyHistoryRow autoReplyHistoryRow(const AutoReplyHistoryItem& item)
{
    QStringList message { item.sender, item.text };
    message.removeAll(QString());
    return { .id = item.id,
        .isAnswered = item.isAnswered,
        .status = item.isAnswered ? text("جواب داده شد", "Answered")
                                  : text("جواب داده نشد", "Not answered"),
        .time = item.createdAt.isValid() ? clockLabel(item.createdAt) : QString(),
        .message = isolateLtrTokens(message.join(": ")),
        .outcome = isolateLtrTokens(item.isAnswered ? item.reply : item.reason) };
}

AutoReplyNotice autoReplyNotice(const AutoReplyPlatform& platform, const AutoReplyAccount* account)
{
    const auto name = getPlatformName(platform.key);
    if (!platform.ready)
        return { "soon", "clock", platform.badge,
            text("پاسخ خودکار %1 به‌زودی اضافه می‌شه.",
                "Auto replies for %1 are coming soon.")
                .arg(name),
            text("همه‌ی پیام‌رسان‌ها", "All messengers"), "autoReplies" };
    if (!account)
        return { "connect", "link", text("اول %1 رو وصل کن", "Connect %1 first").arg(name),
            text(
                "پاسخ خودکار به پیام‌های اکانت وصل‌شده‌ات جواب می‌ده. برای استفاده، اول اکانت %1 رو وصل کن.",
                "Auto replies answer messages on a connected account. To use them, connect your %1 account first.")
                .arg(name),
            text("وصل کن", "Connect"), platform.key };
    if (!account->connected)
        return { "reconnect", "link", text("اتصال %1 قطع شده", "%1 is disconnected").arg(name),
            text(
                "تا دوباره وصل نشی، پاسخ خودکار چیزی نمی‌فرسته. پاسخ‌هایی که ساختی سر جاشون می‌مونن.",
                "Nothing is sent until you reconnect. The auto replies you made stay as they are."),
            text("دوباره وصل شو", "Reconnect"), platform.key, true };
    if (!account->sending)
        return { "sending-off", "send", text("ارسال %1 خاموشه", "Sending on %1 is off").arg(name),
            text(
                "تا ارسال رو روشن نکنی، پاسخ خودکار چیزی نمی‌فرسته. پاسخ‌هایی که ساختی سر جاشون می‌مونن.",
                "Nothing is sent until you turn sending on. The auto replies you made stay as they are."),
            text("رفتن به %1", "Open %1").arg(name), platform.key, true };
    return {};
}

AutoReplyStatus autoReplyStatus(const AutoReplyPlatform& platform, const AutoReplyAccount& account,
    const QList<AutoReplyRule>& rules)
{
    const auto on = std::ranges::count_if(rules, &AutoReplyRule::isAnswering);
    AutoReplyStatus status { .isOn = on > 0 && account.sending };
    if (on > 0 && !account.sending) {
        status.title = text("فعلاً جواب نمی‌ده", "Not answering for now");
        status.text = text(
            "%1 پاسخ روشن داری؛ ارسال که روشن بشه، دوباره جواب می‌دن.",
            "%1 are on; they answer again once sending is on.")
                          .arg(localizedDigits(on));
    } else if (status.isOn) {
        const auto who
            = account.username.isEmpty() ? platform.title : isolateLtr("@" + account.username);
        status.title = text("روشنه و داره جواب می‌ده", "Auto replies are on");
        status.text = text("%1 پاسخ روشن به پیام‌های %2 جواب می‌ده.",
            "%1 on, answering %2.")
                          .arg(localizedDigits(on), who);
    } else if (rules.isEmpty()) {
        status.title = text("هنوز پاسخ خودکاری نساختی", "No auto replies yet");
        status.text = text(
            "یه پاسخ بساز تا وقتی آنلاین نیستی هم به پیام‌ها جواب داده بشه.",
            "Make one so messages get an answer even when you're away.");
    } else {
        const bool isHeldBack = std::ranges::any_of(rules, &AutoReplyRule::enabled);
        status.title = text("فعلاً خاموشه", "Auto replies are off");
        status.text = isHeldBack
            ? heldBackWords()
            : text(
                  "همه‌ی پاسخ‌ها خاموشن. هر وقت خواستی یکی رو روشن کن؛ تنظیماتت سر جاش می‌مونه.",
                  "All of them are off. Switch one on whenever you like.");
    }
    const auto sample = std::ranges::find_if(rules, [](const AutoReplyRule& rule) {
        return rule.isAnswering() && !rule.replyText().isEmpty();
    });
    status.sample = autoReplyPreview(
        sample != rules.end() ? sample->replyText() : platform.templates.value(0).replyText(),
        sampleName());
    return status;
}

QString sampleName() { return text("زووی", "Zuvi"); }

}
