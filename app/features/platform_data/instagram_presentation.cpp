/*
 * Turns the service's Instagram states, error codes and destination kinds into the words, titles
 * and icon names that the screens show. Health states and error codes go through two separate
 * tables that share wordings through constants, so one code can read differently as a state and as
 * an error. The health label tests for a live connection, an expired sign-in and passing trouble
 * before it consults the state table, and the sign-in reason builds on that label. Destination
 * texts come from a single table of kinds, combined with the chat's type. The only things kept
 * between calls are constant tables, filled on first use.
 */
#include "features/platform_data/instagram_presentation.h"

#include "core/network/service_clock.h"
#include "core/network/transport_error.h"
#include "core/text/isolation.h"
#include "core/text/text.h"

#include <QSet>

namespace palindorvex::platform {

namespace {

// One message in both languages. The initializers are positional, Persian first; swapped texts
// would still compile and show each language in place of the other.
struct Words {
    const char* persian;
    const char* english;
};

// Hands both wordings to text() at each call. The static tables therefore hold pairs and not
// finished strings, which would stay in the language of their first use.
QString inLanguage(const Words& words) { return text(words.persian, words.english); }

// Shared by four health states, among them the two-factor and challenge ones, and by the error
// code "official_required", so a change of wording here reaches them all.
constexpr Words officialRequired {
    "اتصال رسمی: «ورود با اینستاگرام» را بزنید، وارد همین پیج شوید و دسترسی پالیندورکس را تأیید کنید، بعد به همین صفحه برگردید.",
    "Official connection: tap “Sign in with Instagram”, sign in to this page and approve Palindorvex's access, then come back to this page."
};
// As an error this also answers "account_conflict"; as a health state only "account_mismatch"
// leads here.
constexpr Words otherPage {
    "این پیج اینستاگرام با پیج وصل‌شده فرق دارد. برای تغییر پیج، اول اتصال پیج فعلی را قطع کنید.",
    "This is a different Instagram page. To switch pages, first unlink the current one."
};
constexpr Words pageInUse {
    "این پیج اینستاگرام قبلاً به حساب دیگری در پالیندورکس متصل شده است. ابتدا اتصال آن را از آن حساب حذف کنید یا پیج دیگری وصل کنید.",
    "This Instagram page is already connected to another Palindorvex account. Unlink it from that account first, or connect a different page."
};
constexpr Words notApproved {
    "اینستاگرام ورود را تأیید نکرد. دوباره روی «ورود با اینستاگرام» بزنید و حساب موردنظر را انتخاب کنید.",
    "Instagram did not approve the sign-in. Try Continue with Instagram again and select the page you want to connect."
};
constexpr Words declined {
    "اینستاگرام ورود را نپذیرفت. صفحه ورود اینستاگرام را دوباره باز کنید و دسترسی انتشار را برای همان پیج تأیید کنید.",
    "Instagram declined the sign-in. Reopen the Instagram sign-in page and approve publishing access for the same page."
};
constexpr Words securityCheck {
    "اینستاگرام برای ورود بررسی امنیتی می‌خواهد. بررسی را در خود اینستاگرام کامل کنید و سپس دوباره اتصال را بررسی کنید.",
    "Instagram requires a security check. Complete it in Instagram, then check the connection again."
};
constexpr Words twoFactorOff {
    "تأیید دومرحله‌ای برای این صفحه اینستاگرام خاموش است. آن را در اینستاگرام روشن کنید (مراحل پایین را ببینید) و دوباره وارد شوید.",
    "Two-factor authentication is off for this Instagram page. Turn it on in Instagram (see the steps below), then sign in again."
};
constexpr Words twoFactorUnclear {
    "اینستاگرام روشن بودن تأیید دومرحله‌ای را تأیید نکرد. چند دقیقه صبر کنید و دوباره وارد شوید.",
    "Instagram didn't confirm that two-factor authentication is on. Wait a few minutes, then sign in again."
};
constexpr Words tooManyCodes { "کدهای نادرست زیادی وارد شد. برای گرفتن کد تازه دوباره وارد شوید.",
    "Too many incorrect codes. Sign in again to get a new code." };
// Not in stateWords(): instagramHealthLabel tests for "login_expired" itself, together with a
// pending time that has run out, and instagramSignInReason uses the same words.
constexpr Words signInExpired { "زمان تکمیل ورود تمام شد. دوباره وارد شوید.",
    "The time to finish signing in ran out. Sign in again." };
// Besides its three error codes, this is what the health label says for a state it has no words
// for, when the connection still has an account id.
constexpr Words signedOut {
    "اینستاگرام این دستگاه را از پیج خارج کرده است. دوباره با همین پیج وارد شوید؛ چت‌های شما حفظ می‌شوند.",
    "Instagram signed this device out. Sign in again with the same page; your chats are kept."
};
constexpr Words wrongInput { "کد یا اطلاعات واردشده درست نیست. بررسی کنید و دوباره تلاش کنید.",
    "The code or details you entered aren't correct. Check them and try again." };
// Used for error codes only. The state "instagram_rate_limited" gets the short "Temporarily
// limited" from instagramHealthLabel instead.
constexpr Words limitedForAWhile {
    "اینستاگرام فعالیت این پیج را برای مدتی محدود کرده است. پیج شما متصل می‌ماند؛ چند دقیقه دیگر دوباره امتحان کنید.",
    "Instagram has limited this page's activity for a while. Your page stays connected; try again in a few minutes."
};
// Used for error codes only. As health states, "service_unavailable", "account_busy" and
// "gateway_rate_limited" read "Service unavailable".
constexpr Words unreachable {
    "پالیندورکس فعلاً به اینستاگرام دسترسی ندارد. پیج شما متصل می‌ماند و چیزی از دست نمی‌رود؛ چند دقیقه دیگر «بررسی اتصال» را بزنید.",
    "Palindorvex can't reach Instagram right now. Your page stays connected and nothing is lost; tap Check connection again in a few minutes."
};
constexpr Words notCompleted {
    "اینستاگرام فعلاً این کار را انجام نداد. چند دقیقه صبر کنید و بعد دوباره امتحان کنید.",
    "Instagram couldn't complete this right now. Wait a few minutes before trying again."
};
constexpr Words officialUnavailable { "اتصال رسمی اینستاگرام هنوز در دسترس نیست.",
    "The official Instagram connection isn't available yet." };

/// What an unlinked page's state tells the user to do.
const QHash<QString, Words>& stateWords()
{
    // Built on the first call and then shared, so iterators from separate stateWords() calls
    // belong to one hash and can be compared. Keep the keys unique: in a QHash initializer list a
    // later duplicate silently replaces the earlier entry.
    static const QHash<QString, Words> words {
        { "official_required", officialRequired },
        { "two_factor_required", officialRequired },
        { "challenge_code_required", officialRequired },
        { "challenge_required", officialRequired },
        { "account_mismatch", otherPage },
        { "account_in_use", pageInUse },
        { "invalid_credentials", notApproved },
        { "login_rejected", declined },
        { "instagram_captcha", securityCheck },
        { "two_factor_not_enabled", twoFactorOff },
        { "two_factor_check_failed", twoFactorUnclear },
        { "verification_attempts_exceeded", tooManyCodes },
        { "official_pending", { "در انتظار تأیید اتصال", "Awaiting pairing confirmation" } },
        { "unconfigured", { "متصل نیست", "Not connected" } },
    };
    // "connected" and the temporary states have no entry here, because instagramHealthLabel
    // answers them before it looks in this table.
    return words;
}

const QHash<QString, Words>& errorWords()
{
    // Looked up by instagramErrorLabel alone. A code that can also arrive as a health state needs
    // its own entry in stateWords(); adding it here doesn't change the health label.
    static const QHash<QString, Words> words {
        { "unavailable",
            { "اینستاگرام هنوز در دسترس نیست. لطفاً بعداً دوباره سر بزنید.",
                "Instagram isn't available yet. Please check back later." } },
        { "unlink_failed",
            { "قطع اتصال انجام نشد. لطفاً کمی بعد دوباره تلاش کنید.",
                "Unlinking didn't finish. Please try again in a moment." } },
        { "session_expired",
            { "نشست شما در پالیندورکس منقضی شده است. دوباره وارد برنامه شوید.",
                "Your Palindorvex session expired. Sign in to the app again." } },
        { "invalid_input", wrongInput },
        { "invalid_code", wrongInput },
        { "two_factor_invalid", wrongInput },
        { "challenge_code_invalid", wrongInput },
        { "rate_limited", limitedForAWhile },
        { "instagram_rate_limited", limitedForAWhile },
        { "service_unavailable", unreachable },
        { "account_busy", unreachable },
        { "gateway_rate_limited", unreachable },
        { "gateway_error", unreachable },
        { "login_paused",
            { "ورود به اینستاگرام موقتاً محدود شده است. کمی صبر کنید و دوباره از «ورود با اینستاگرام» اقدام کنید.",
                "Instagram sign-in is temporarily limited. Wait a little, then try Continue with Instagram again." } },
        { "login_cooldown",
            { "برای این پیج تلاش‌های ورود زیادی ثبت شده است. تا پایان شمارش معکوس صبر کنید و بعد دوباره امتحان کنید.",
                "There were too many sign-in attempts for this page. Wait for the countdown, then try again." } },
        { "instagram_restricted", notCompleted },
        { "instagram_error", notCompleted },
        { "login_failed", notCompleted },
        { "upstream_timeout", notCompleted },
        { "upstream_unavailable", notCompleted },
        { "invalid_credentials", notApproved },
        { "login_rejected", declined },
        { "instagram_captcha", securityCheck },
        { "account_mismatch", otherPage },
        { "account_conflict", otherPage },
        { "account_in_use", pageInUse },
        { "login_expired", signInExpired },
        { "login_required", signedOut },
        { "account_not_found", signedOut },
        { "disconnected", signedOut },
        { "two_factor_not_enabled", twoFactorOff },
        { "two_factor_check_failed", twoFactorUnclear },
        { "verification_code_invalid",
            { "این کد درست نیست. آن را بررسی کنید و جدیدترین کد را وارد کنید.",
                "That code isn't correct. Check it and enter the latest code." } },
        { "verification_code_expired",
            { "این کد منقضی شده است. جدیدترین کد اپ احراز هویت را وارد کنید یا کد پیامکی تازه بفرستید.",
                "That code has expired. Enter the newest code from your authenticator app, or send a new SMS code." } },
        { "verification_attempts_exceeded", tooManyCodes },
        { "verification_method_unavailable",
            { "این روش برای صفحه اینستاگرام شما روشن نیست. روش دیگری را انتخاب کنید.",
                "This method isn't turned on for your Instagram page. Choose another method." } },
        { "sms_not_sent",
            { "اول کد پیامکی را بفرستید، بعد آن را وارد کنید.",
                "Send an SMS code first, then enter it." } },
        { "sms_resend_too_soon",
            { "پیش از ارسال کد پیامکی دیگر کمی صبر کنید.",
                "Please wait a little before sending another SMS code." } },
        { "sms_limit_reached",
            { "برای این ورود پیامک دیگری فرستاده نمی‌شود. از اپ احراز هویت استفاده کنید یا بعداً دوباره وارد شوید.",
                "No more SMS codes can be sent for this sign-in. Use your authenticator app, or sign in again later." } },
        { "sms_rate_limited",
            { "اینستاگرام فعلاً به این صفحه پیامک نمی‌فرستد. از اپ احراز هویت استفاده کنید یا بعداً تلاش کنید.",
                "Instagram isn't sending SMS codes to this page right now. Use your authenticator app, or try again later." } },
        { "sms_send_failed",
            { "اینستاگرام نتوانست کد پیامکی را بفرستد. کمی بعد دوباره تلاش کنید یا از اپ احراز هویت استفاده کنید.",
                "Instagram couldn't send the SMS code. Try again in a moment, or use your authenticator app." } },
        { "official_not_configured", officialUnavailable },
        { "invalid_return_url", officialUnavailable },
        { "professional_account_required",
            { "فقط حساب Business یا Creator", "Business or Creator accounts only" } },
        { "official_unsupported",
            { "می‌توانید پست، پست چندتایی، ریلز و استوری منتشر کنید. ارسال دایرکت، پیام گروه و کانال و نوت در دسترس نیست.",
                "You can publish posts, carousels, Reels and stories. Direct messages, groups, channels and notes are unavailable." } },
        { "official_required", officialRequired },
        { "publish_failed",
            { "اینستاگرام این مورد را منتشر نکرد؛ دوباره امتحان کنید.",
                "Instagram didn't publish this; try again." } },
        { "publish_unconfirmed",
            { "انتشار هنوز تأیید نشده است؛ پیج را بررسی کنید.",
                "Publishing isn't confirmed yet; check the page." } },
    };
    return words;
}

// How one destination kind is presented: its name, a line on what can be published there, and the
// name of its icon.
struct Kind {
    Words label;
    Words rule;
    QString icon;
};

// Returns a reference into static data, which stays valid after the call. A kind that isn't in the
// table, the empty one included, is treated as a direct chat.
const Kind& kindOf(const QString& kind)
{
    // Shared by feed, broadcast and direct. It has to be declared before the tables, which copy it
    // when they are built.
    static const Words postRule { "عکس، ویدیو یا پست اسلایدی همراه کپشن",
        "Photo, video or carousel with a caption" };
    static const QHash<QString, Kind> kinds {
        { "feed", { { "پست", "Post" }, postRule, "collections_outlined" } },
        { "story",
            { { "استوری", "Story" },
                { "هر عکس یا ویدیو یک استوری، بدون متن",
                    "Each photo or video as a story, no text" },
                "web_stories_outlined" } },
        { "reel",
            { { "ریلز", "Reel" }, { "یک ویدیو همراه کپشن", "One video with a caption" },
                "movie_outlined" } },
        { "note",
            { { "نوت", "Note" }, { "متن کوتاه، تا ۶۰ کاراکتر", "Short text, up to 60 characters" },
                "sticky_note_2_outlined" } },
        { "broadcast", { { "کانال", "Channel" }, postRule, "campaign_outlined" } },
    };
    static const Kind direct { { "دایرکت", "Direct" }, postRule, "chat_bubble_outline_outlined" };
    const auto found = kinds.constFind(kind);
    return found == kinds.cend() ? direct : *found;
}

// Reads a missing connection as "unconfigured". That state has an entry in stateWords(), and
// instagramHealthLabel relies on this to return before it dereferences the connection.
QString stateOf(const Health& connection)
{
    return connection ? connection->state : "unconfigured";
}

bool isPublication(const QString& type) { return type == "publication"; }

}

// Needs an unconnected link with a known deadline; without a deadline a sign-in never expires
// here. The deadline second itself counts as expired: with pendingExpiresAt 1000, a service time
// of 999 gives false and 1000 gives true.
bool instagramPendingExpired(const Health& connection)
{
    return connection && !connection->connected && connection->pendingExpiresAt
        && *connection->pendingExpiresAt <= serviceTime().toSecsSinceEpoch();
}

// The state stays "official_pending" in the data after the deadline passes, so the time has to be
// tested as well. A pending sign-in without a deadline counts as awaiting.
bool instagramAwaitingApproval(const Health& connection)
{
    return stateOf(connection) == "official_pending" && !instagramPendingExpired(connection);
}

// Either sign is enough: a next action of "retry" makes any state temporary, even one that isn't
// in the set. Whether the link is connected plays no part, so callers that care must test that
// first.
bool instagramTemporary(const Health& connection)
{
    static const QSet<QString> temporary { "service_unavailable", "account_busy",
        "instagram_rate_limited", "gateway_rate_limited" };
    return connection
        && (connection->nextAction == "retry" || temporary.contains(connection->state));
}

// Temporary trouble other than Instagram's own rate limit; "gateway_rate_limited" does count as
// the service being down. The call to instagramTemporary must stand first, since it also proves
// that the connection exists before its state is read.
bool instagramServiceDown(const Health& connection)
{
    return instagramTemporary(connection) && connection->state != "instagram_rate_limited";
}

// The order of the tests decides the words. For example, the state "login_rejected" with the next
// action "retry" reads "Service unavailable", because the temporary tests come before the state
// table.
QString instagramHealthLabel(const Health& connection, std::optional<bool> status)
{
    // `status` matters only for a live link. An absent status doesn't equal false, so it reads as
    // plain "Connected".
    if (connection && connection->connected) {
        return status == false ? text("متصل؛ ارسال متوقف است", "Connected, sending paused")
                               : text("متصل", "Connected");
    }
    const auto state = stateOf(connection);
    if (instagramPendingExpired(connection) || state == "login_expired")
        return inLanguage(signInExpired);
    // The narrower test has to come first. What is left for the next one is just
    // "instagram_rate_limited"; the other way round, each outage would read "Temporarily limited".
    if (instagramServiceDown(connection))
        return text("سرویس در دسترس نیست", "Service unavailable");
    if (instagramTemporary(connection))
        return text("موقتاً محدود شده", "Temporarily limited");
    if (const auto words = stateWords().constFind(state); words != stateWords().cend())
        return inLanguage(*words);
    // Reached only with a connection, as a missing one has already matched "unconfigured" above.
    // An account id shows that a page was linked before, so the words ask for a new sign-in and
    // not for a check of the details.
    if (connection->account && !connection->account->id.isEmpty())
        return inLanguage(signedOut);
    return text(
        "ورود قبلی کامل نشد. نام کاربری و رمز عبور را بررسی کنید و چند دقیقه دیگر دوباره امتحان کنید.",
        "The last sign-in didn't complete. Check the username and password, then try again in a few minutes.");
}

// Passes page.status along for the label's sake, but it has no effect here: the label reads it
// only for a connected link, and that case has returned by then.
QString instagramSignInReason(const Platform& page)
{
    // States of a sign-in not yet begun or still under way, which give the user no reason to sign
    // in again.
    static const QStringList beginnings { "unconfigured", "connecting", "official_pending" };
    const auto health = page.health();
    if (health.connected)
        return {};
    // Must come before the check of `beginnings`. A sign-in in "official_pending" whose time has
    // run out would otherwise match that list and yield an empty reason.
    if (instagramPendingExpired(page.connection))
        return inLanguage(signInExpired);
    return beginnings.contains(health.state) ? QString()
                                             : instagramHealthLabel(page.connection, page.status);
}

// A code without an entry gets the message of unexpectedFailure(), so new service codes still show
// some text until they are added to errorWords().
QString instagramErrorLabel(const QString& code)
{
    const auto words = errorWords().constFind(code);
    return words == errorWords().cend() ? unexpectedFailure().message : inLanguage(*words);
}

QString instagramKindLabel(const QString& kind) { return inLanguage(kindOf(kind).label); }

QString instagramKindShort(const QString& kind) { return inLanguage(kindOf(kind).rule); }

QString instagramKindIcon(const QString& kind) { return kindOf(kind).icon; }

// The kind "broadcast" outweighs the type: "broadcast" with type "group" is still a channel. Types
// other than "channel" and "group" read as "Direct".
QString instagramConversationLabel(const QString& kind, const QString& type)
{
    if (kind == "broadcast" || type == "channel")
        return text("کانال", "Channel");
    return type == "group" ? text("گروه دایرکت", "Group direct") : text("دایرکت", "Direct");
}

QString instagramChatTypeLabel(const Chat& chat)
{
    return instagramConversationLabel(chat.destinationKind, chat.type);
}

// A publication is named after its kind and its own title is ignored: kind "reel" with type
// "publication" gives "Reel". Other chats keep their title.
QString instagramChatTitle(const QString& title, const QString& kind, const QString& type)
{
    return isPublication(type) ? instagramKindLabel(kind) : title;
}

QString instagramChatSubtitle(const QString& kind, const QString& type)
{
    // Without this test kindOf would fall back to the direct chat, and a publication without a
    // kind would get that kind's rule as its subtitle.
    if (kind.isEmpty())
        return {};
    // Kind "story" as a publication gives the rule "Each photo or video as a story, no text"; kind
    // "broadcast" with type "channel" gives "Channel".
    return isPublication(type) ? instagramKindShort(kind) : instagramConversationLabel(kind, type);
}

QString instagramHandle(const QString& username)
{
    // Takes off one leading @ before one is added, so "page" and "@page" both become "@page".
    const auto name = username.startsWith('@') ? username.mid(1) : username;
    return isolateLtr('@' + name);
}

}
