#include "service/data/messengers.h"

namespace palindorvex::service {

namespace {

struct Condition {
    const char* name;
    const char* state;
    const char* reasonCode;
    const char* reason;
    const char* nextAction;
};

/// Every condition in which a messenger can be. Several conditions share one `state` of the health
/// record, so each has a name of its own.
constexpr Condition conditions[] = {
    { "unconfigured", "unconfigured", "", "", "" },
    { "connected", "connected", "", "", "none" },
    { "checking", "checking", "", "", "wait" },
    { "reconnecting", "reconnecting", "",
        "ارتباط قطع شده بود و داریم دوباره وصلش می‌کنیم.",
        "wait" },
    { "awaiting_pairing", "awaiting_pairing", "", "", "" },
    { "awaiting_code", "awaiting_code", "", "", "" },
    { "awaiting_password", "awaiting_password", "", "", "" },
    { "action_required", "action_required", "", "این اتصال به رسیدگی شما نیاز دارد.", "reconnect" },
    { "auth_required", "auth_required", "", "نشست این حساب تمام شده است. دوباره وارد شوید.",
        "reconnect" },
    { "unauthenticated", "unauthenticated", "", "این حساب از سرویس خارج شده است. دوباره وارد شوید.",
        "reconnect" },
    { "service_unavailable", "service_unavailable", "",
        "درگاه این پیام‌رسان فعلاً پاسخ نمی‌دهد. معمولاً چند دقیقه طول می‌کشد.",
        "retry_status" },
    { "contact_support", "action_required", "", "این اتصال باید از طرف پشتیبانی بررسی شود.",
        "contact_support" },
    { "temporary_ban", "action_required", "temporary_ban",
        "واتساپ این شماره را موقتاً محدود کرده است. اتصال را نگه دارید و چند ساعت صبر کنید.",
        "wait" },
    { "client_outdated", "service_unavailable", "client_outdated",
        "اتصال واتساپ در حال به‌روزرسانی است و به‌زودی برمی‌گردد.",
        "wait" },
    { "logged_out", "action_required", "logged_out",
        "این دستگاه از واتساپِ گوشی خارج شده است. دوباره وصلش کنید.", "restart_pairing" },
    { "session_removed", "action_required", "session_removed",
        "این دستگاه از فهرست دستگاه‌های متصلِ واتساپ حذف شده است.",
        "restart_pairing" },
    { "webhook_missing", "action_required", "webhook_missing",
        "دریافت پیام برای این ربات فعال نشده است.", "repair_webhook" },
    { "webhook_mismatch", "action_required", "webhook_mismatch",
        "این ربات به سرویس دیگری وصل است و پیام‌هایش به اینجا نمی‌رسد.",
        "repair_webhook" },
    { "webhook_delivery_error", "action_required", "webhook_delivery_error",
        "پیام‌رسان نمی‌تواند پیام‌های دریافتی را به ما برساند؛ ارسال کار می‌کند.",
        "retry_status" },
    { "token_revoked", "action_required", "", "توکن این ربات عوض شده است. توکن تازه را وارد کنید.",
        "replace_token" },
    { "connecting", "connecting", "", "", "wait" },
    { "official_pending", "official_pending", "", "", "" },
    { "official_required", "official_required", "", "", "reconnect" },
    { "login_expired", "login_expired", "", "", "reconnect" },
    { "two_factor_required", "two_factor_required", "", "", "reconnect" },
    { "two_factor_not_enabled", "two_factor_not_enabled", "", "", "reconnect" },
    { "two_factor_check_failed", "two_factor_check_failed", "", "", "reconnect" },
    { "challenge_required", "challenge_required", "", "", "reconnect" },
    { "challenge_code_required", "challenge_code_required", "", "", "reconnect" },
    { "verification_attempts_exceeded", "verification_attempts_exceeded", "", "", "reconnect" },
    { "invalid_credentials", "invalid_credentials", "", "", "reconnect" },
    { "login_rejected", "login_rejected", "", "", "reconnect" },
    { "instagram_captcha", "instagram_captcha", "", "", "reconnect" },
    { "account_mismatch", "account_mismatch", "", "", "reconnect" },
    { "account_in_use", "account_in_use", "", "", "reconnect" },
    { "account_busy", "account_busy", "", "", "retry" },
    { "instagram_rate_limited", "instagram_rate_limited", "", "", "retry" },
    { "gateway_rate_limited", "gateway_rate_limited", "", "", "retry" },
};

const Condition* find(const QString& name)
{
    for (const auto& condition : conditions) {
        if (name == QLatin1String(condition.name))
            return &condition;
    }
    return nullptr;
}

json::object account(const Messenger& messenger)
{
    const auto phone = messenger.name == "instagram" ? QString() : messenger.credential;
    return { { "id", toJsonString(messenger.name + "-8214") },
        { "username", orNull(messenger.username) }, { "fullname", orNull(messenger.fullname) },
        { "display_name", orNull(messenger.fullname) }, { "phone", orNull(phone) } };
}

json::object metadata(const Messenger& messenger)
{
    if (messenger.name == "instagram") {
        json::object metadata { { "official_available", true } };
        if (messenger.sending)
            metadata["method"] = "official";
        return metadata;
    }
    if (messenger.name == "eitaa_account" && messenger.sending)
        return { { "phone_locked", true }, { "account_id", 8214 }, { "can_receive", true } };
    return {};
}

/// Adds the fields that only the health record of an account has, and not that of a bot.
void addSession(json::object& health, const Messenger& messenger)
{
    const auto connected = messenger.isConnected();
    const auto signedIn = connected || messenger.condition == "reconnecting"
        || messenger.condition == "temporary_ban" || messenger.condition == "service_unavailable";
    if (messenger.sending)
        health["account"] = account(messenger);
    health["auth"] = signedIn ? "authenticated" : "auth_required";
    health["transport"] = connected ? "connected" : "disconnected";
    health["can_receive"] = connected;
    if (messenger.name == "whatsapp")
        health["channel_replies"] = messenger.repliesInChannels;
}

}

bool isCondition(const QString& condition) { return find(condition); }

void bringTrouble(Messengers& messengers)
{
    messengers.find("telegram")->condition = "token_revoked";
    messengers.find("rubika_plus")->condition = "auth_required";
    messengers.find("whatsapp")->condition = "service_unavailable";
}

QString reasonOf(const QString& condition)
{
    const auto* found = find(condition);
    return found ? QString::fromUtf8(found->reason) : QString();
}

json::object health(const Messenger& messenger, const QDateTime& now)
{
    const auto& condition = *find(messenger.condition);
    json::object health {
        { "state", condition.state },
        { "connected", messenger.isConnected() },
        { "reason_code", orNull(condition.reasonCode) },
        { "reason", orNull(QString::fromUtf8(condition.reason)) },
        { "next_action", orNull(condition.nextAction) },
        { "checked_at", instant(now.addSecs(-150)) },
        { "metadata", metadata(messenger) },
    };
    if (messenger.pendingUntil.isValid()) {
        health["challenge_expires_at"] = instant(messenger.pendingUntil);
        health["pending_expires_at"] = messenger.pendingUntil.toSecsSinceEpoch();
    }
    if (messenger.isAccount())
        addSession(health, messenger);
    else
        health["can_read_all_group_messages"] = messenger.isConnected();
    return health;
}

}
