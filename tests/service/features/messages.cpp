/*
 * Lists an account's messages and lets clients cancel, edit, remove, reschedule and retry them.
 * Routes for a single message go through one wrapper, which first sends what is due and then looks
 * the message up, so an action works on the current delivery state. The actions change the stored
 * JSON record in place and answer with a copy of it. A removal can span several requests: it is
 * noted on the record and completed once no delivery is pending or running.
 */
#include "service/account.h"

#include <QSet>

namespace palindorvex::service {

namespace {

// A message counts as failed as soon as one of its deliveries is "failed" or "some", even if the
// others went through.
bool hasFailed(const json::object& message)
{
    return std::ranges::any_of(message.at("platform_status").as_array(), [](const Json& delivery) {
        const auto status = text(delivery, "status");
        return status == "failed" || status == "some";
    });
}

bool isInWindow(const json::object& message, const Request& request)
{
    // A bound that is missing or can't be parsed gives an invalid date and leaves its side of the
    // window open.
    const auto from = fromSolarHijri(request.value("sent_from")).date();
    const auto until = fromSolarHijri(request.value("sent_until")).date();
    if (!from.isValid() && !until.isValid())
        return true;
    const auto due = text(message, "send_at");
    // Messages without a sending time are placed by the day of their creation. Whole days are
    // compared and both bounds are included, so a message due late on the day of sent_until still
    // matches.
    const auto day = fromWallClock(due.isEmpty() ? text(message, "created_at") : due).date();
    return (!from.isValid() || day >= from) && (!until.isValid() || day <= until);
}

/// Whether the message is of this kind. "mine" are those that the user has sent or scheduled
/// themselves; messages of every kind can be "failed".
bool isOfKind(const json::object& message, const QString& kind)
{
    // "failed" is judged by the deliveries and not by the message's own status. An empty kind lets
    // every message through.
    const auto own = text(message, "status");
    if (kind == "failed")
        return hasFailed(message);
    if (kind == "mine")
        return own == "normal" || own == "scheduled";
    return kind.isEmpty() || kind == own;
}

/// Whether the message belongs to the list that the request asks for.
bool isAskedFor(const json::object& message, const Request& request)
{
    if (!isOfKind(message, request.value("status")))
        return false;
    const auto search = request.value("search").trimmed();
    // The search looks for the trimmed words as one piece of the content, without regard to case.
    if (!search.isEmpty() && !text(message, "content").contains(search, Qt::CaseInsensitive))
        return false;
    return isInWindow(message, request);
}

// Writes a summary of the quoted message into the given record, so callers pass a copy and not the
// stored message. A quoted message that has been removed is still shown with its content but
// marked as deleted; one that can't be found is reduced to its id and that mark.
void addReply(json::object& message, Messages& messages)
{
    const auto id = number(message, "reply_to_id");
    // An id of 0 means that the message is not a reply.
    if (!id)
        return;
    const auto* quoted = messages.find(id);
    message["reply_message"] = quoted ? Json { { "id", id },
        { "deleted", !quoted->at("removed_at").is_null() }, { "content", quoted->at("content") },
        { "type", quoted->at("type") }, { "file_url", quoted->at("file_url") } }
                                      : Json { { "id", id }, { "deleted", true } };
}

// The message is taken by value so that the added reply_message stays out of the stored record.
Answer shown(const QString& words, json::object message, Messages& messages)
{
    addReply(message, messages);
    return done(words, message);
}

/// The results of an edit or a deletion by messenger. Some messengers support neither, and where a
/// message can't be delivered, these fail too.
Json outcomes(const json::object& message, const char* successKey, const QString& cannot,
    const Messages::Obstacle& obstacle)
{
    static const QSet<QString> rigid { "eitaa", "soroush", "instagram" };
    json::object outcomes;
    for (const auto& group : message.at("chats").as_array()) {
        const auto messenger = text(group, "name");
        int reached = 0;
        int failed = 0;
        json::array failures;
        for (const auto& chat : group.at("chats").as_array()) {
            // Chats that the message never reached have no copy to edit or delete, so they count
            // neither as successes nor as failures.
            if (text(chat, "status") != "success")
                continue;
            ++reached;
            // This test comes before the obstacle, so a chat of such a messenger is reported as
            // unsupported even when it has an obstacle as well.
            if (rigid.contains(messenger))
                failures.push_back({ { "title", chat.at("title") },
                    { "reason", toJsonString(cannot) }, { "unsupported", true } });
            else if (const auto reason = obstacle(chat); !reason.isEmpty()) {
                ++failed;
                failures.push_back({ { "title", chat.at("title") },
                    { "reason", toJsonString(reason) }, { "unsupported", false } });
            }
        }
        // Both sorts of failure share one list, so the unsupported ones are what remains after the
        // failed ones. With three chats reached and one obstacle, this gives 1 - 1 = 0 unsupported
        // and 3 - 0 - 1 = 2 successes. With three chats reached on a rigid messenger, it gives 3 -
        // 0 = 3 unsupported and 0 successes.
        const int unsupported = int(failures.size()) - failed;
        outcomes[messenger.toStdString()] = { { successKey, reached - unsupported - failed },
            { "failed", failed }, { "unsupported", unsupported }, { "failures", failures } };
    }
    return outcomes;
}

Answer cancel(json::object& message, Messages& messages)
{
    if (!isTrue(message, "can_cancel"))
        return declined(
            "این پیام ارسال شده است و دیگر لغو نمی‌شود.",
            message);
    // Clearing this also makes a second cancellation, or a later rescheduling, be declined.
    message["can_cancel"] = false;
    message["is_cancelled"] = true;
    return shown("ارسال این پیام لغو شد.", message, messages);
}

Answer edit(json::object& message, const Request& request, Messages& messages, const QDateTime& now)
{
    const auto content = text(request.json(), "content").trimmed();
    if (content.isEmpty())
        return refused(422, "متن پیام خالی است.");
    if (!message.at("removed_at").is_null())
        return declined(
            "این پیام حذف شده است و ویرایش نمی‌شود.", message);
    // The new content is stored whatever the messengers make of it; what happened in the chats is
    // recorded separately under "edit".
    message["content"] = toJsonString(content);
    message["edited_at"] = wallClock(now);
    message["edit"] = outcomes(message, "edited",
        "این پیام‌رسان ویرایش پیام را پشتیبانی نمی‌کند.",
        messages.currentObstacles());
    return shown("پیام ویرایش شد.", message, messages);
}

// Delays a removal: as long as one delivery is pending or running, finishRemoval leaves the
// message alone.
bool isOnItsWay(const json::object& message)
{
    return std::ranges::any_of(message.at("platform_status").as_array(), [](const Json& delivery) {
        const auto status = text(delivery, "status");
        return status == "pending" || status == "running";
    });
}

/// Deletes the sent copies, if that was requested. A message that is still being sent is deleted
/// afterwards.
void finishRemoval(json::object& message, const Messages& messages, const QDateTime& now)
{
    // removed_at must still be null, so calling this again after a finished removal changes
    // nothing.
    const bool isWaiting
        = isTrue(message, "removal_requested") && message.at("removed_at").is_null();
    if (!isWaiting || isOnItsWay(message))
        return;
    // The request is done, so that the user can repeat it for chats in which the deletion has
    // failed.
    message["removal_requested"] = false;
    // The time is set even if the deletion failed in some chats; the failures are listed under
    // "removal".
    message["removed_at"] = wallClock(now);
    message["removal"] = outcomes(message, "deleted",
        "این پیام‌رسان حذف پیام را پشتیبانی نمی‌کند.",
        messages.currentObstacles());
}

Answer remove(json::object& message, Messages& messages, const QDateTime& now)
{
    message["removal_requested"] = true;
    // Resetting the time lets a removal be repeated, because finishRemoval passes over messages
    // that already have one.
    message["removed_at"] = nullptr;
    finishRemoval(message, messages, now);
    // If deliveries are still under way, finishRemoval has left the request open, and the words
    // say that the deletion follows.
    return shown(isOnItsWay(message)
            ? "پیام بعد از پایان ارسال حذف می‌شود."
            : "پیام از پیام‌رسان‌ها حذف شد.",
        message, messages);
}

Answer reschedule(
    json::object& message, const Request& request, Messages& messages, const QDateTime& now)
{
    // The time arrives as a form field in the Solar Hijri calendar, unlike the JSON bodies of the
    // edit and retry requests.
    const auto due = fromSolarHijri(QString::fromUtf8(request.form().value("send_at").value));
    // A time equal to the present is refused too.
    if (!due.isValid() || due.moment() <= now)
        return refused(422, "زمان ارسال باید در آینده باشد.");
    if (!isTrue(message, "can_cancel"))
        return declined(
            "این پیام ارسال شده است و زمانش عوض نمی‌شود.",
            message);
    messages.schedule(message, due);
    return shown("زمان ارسال تغییر کرد.", message, messages);
}

/// Answers only when the failed deliveries have been repeated.
Answer retry(int id, const QString& messenger, Messages& messages)
{
    return { .later =
                 [=, &messages] {
                     // The message is looked up by its id when the answer falls due, so no
                     // reference to the record has to be kept during the wait.
                     auto& message = *messages.find(id);
                     messages.repeat(message, messenger);
                     // The deliveries are judged after the repetition, so the words reflect its
                     // result.
                     return shown(hasFailed(message)
                             ? "به بعضی چت‌ها باز هم نرسید."
                             : "پیام دوباره ارسال شد.",
                         message, messages);
                 },
        .after = 2500 };
}

}

void serveMessages(Account& account)
{
    auto& messages = account.messages;
    // Registers a route whose action receives the stored message itself, so that changes to it
    // last. Due messages are sent before the lookup, and an unknown id gets a 404 without the
    // action being called. The action is copied into the handler because the handler outlives this
    // function.
    const auto onMessage = [&](const QString& route, auto action) {
        account.router.on(route, [&messages, action](const Request& request) {
            messages.sendDue();
            auto* message = messages.find(request.id());
            return message ? action(*message, request) : refused(404, "این پیام پیدا نشد.");
        });
    };

    account.router.on("GET /api/v1/messages", [&messages](const Request& request) {
        messages.sendDue();
        // A missing or non-numeric room becomes 0, which selects the messages of all rooms.
        const auto room = request.value("chat_room_id").toInt();
        auto list = room ? messages.ofRoom(room) : messages.list();
        // Filtering has to come before paging, or pages would be cut from messages that weren't
        // asked for.
        std::erase_if(list, [&](auto* message) { return !isAskedFor(*message, request); });
        auto found = page(request, list);
        if (request.value("with_reply") == "true" || request.value("with_reply") == "1") {
            // Replies are added to the records on the page, which are separate from the stored
            // messages.
            for (auto& message : found.at("data").as_array())
                addReply(message.as_object(), messages);
        }
        return done("پیام‌ها دریافت شد.", found);
    });
    account.router.on("GET /api/v1/messages/schedule-times", [](const Request&) {
        return done("زمان‌های پرکاربرد دریافت شد.",
            Json { { "times",
                { { { "hour", 9 }, { "minute", 30 } }, { { "hour", 20 }, { "minute", 0 } } } } });
    });
    onMessage("GET /api/v1/messages/{id}", [&](json::object& message, const Request&) {
        // Fetching a message completes a removal that had to wait for its deliveries, so a client
        // that polls this route sees removed_at appear.
        finishRemoval(message, messages, account.clock.now());
        return shown("پیام دریافت شد.", message, messages);
    });
    onMessage("DELETE /api/v1/messages/{id}/cancel",
        [&](json::object& message, const Request&) { return cancel(message, messages); });
    onMessage(
        "POST /api/v1/messages/{id}/edit", [&](json::object& message, const Request& request) {
            return edit(message, request, messages, account.clock.now());
        });
    onMessage("POST /api/v1/messages/{id}/remove", [&](json::object& message, const Request&) {
        return remove(message, messages, account.clock.now());
    });
    onMessage("POST /api/v1/messages/{id}/reschedule",
        [&](json::object& message, const Request& request) {
            return reschedule(message, request, messages, account.clock.now());
        });
    // The record itself is unused here: the wrapper's lookup merely ensures that the id exists
    // before the delayed answer is set up.
    onMessage("POST /api/v1/messages/{id}/retry", [&](json::object&, const Request& request) {
        return retry(request.id(), text(request.json(), "platform"), messages);
    });
}

}
