/*
 * Paints the pages of the message history in the states worth looking at, each under its own name.
 * A painter gets a stage and a size, signs in, opens a page through one of the helpers and then
 * presses what leads to the wanted state. Faults and changed answers are queued before the page
 * opens, because opening it sends the requests.
 */
#include "harness/screens.h"
#include "features/history/message_words.h"

using namespace palindorvex;
using message::Message;

namespace {

constexpr auto history = "GET /api/v1/messages";

// The fault is queued after the sign-in and right before the page opens, so it is there for the
// page's own request. By default the answer is left as it is.
void showHistory(Stage& stage, QSize size, const Fault& fault = Fault::none())
{
    stage.signIn();
    stage.service.next(history, fault);
    stage.open("History/HistoryScreen", {}, size);
}

/// The id of the newest message for which `isWanted` is true.
qint64 newest(Stage& stage, const std::function<bool(const message::Message&)>& isWanted)
{
    // Reads the service's data directly, without the app. The first match counts as the newest, so
    // this relies on the list being in that order.
    const auto list
        = fromJson<Page<message::Message>>(stage.service.data("/api/v1/messages?per_page=400"));
    const auto found = std::ranges::find_if(list.data, isWanted);
    return found == list.data.end() ? 0 : found->id;
}

// If no message fits, the page opens with the id 0, so a painter's condition has to fit some
// message in the service's data.
void showMessage(
    Stage& stage, QSize size, const std::function<bool(const message::Message&)>& isWanted)
{
    stage.signIn();
    stage.open("History/MessageScreen", { { "messageId", newest(stage, isWanted) } }, size);
}

// The page picks its first view by the width of the window. Painters therefore press the view they
// want, even where it may be open already.
void showSchedule(Stage& stage, QSize size)
{
    stage.signIn();
    stage.open("History/ScheduledMessagesScreen", {}, size);
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("history", [](Stage& stage, QSize size) { showHistory(stage, size); });
    // The answer is held and never released here, so the page stays in its loading state while it
    // is painted.
    screens.paint("history-loading",
        [](Stage& stage, QSize size) { showHistory(stage, size, Fault::none().held()); });
    screens.paint("history-failed", [](Stage& stage, QSize size) {
        showHistory(stage, size, Fault::declined("سرویس در دسترس نیست."));
    });

    // Being partly sent isn't enough: one delivery must also be retryable, so that the picture
    // shows a message that can be sent again.
    screens.paint("message-partly", [](Stage& stage, QSize size) {
        showMessage(stage, size, [](const Message& message) {
            return history::messageStateOf(message) == history::MessageState::Partly
                && message.hasRetryableDelivery();
        });
    });
    // A message whose send can be cancelled is one that still waits for its time.
    screens.paint("message-planned", [](Stage& stage, QSize size) {
        showMessage(stage, size, [](const Message& message) { return message.canCancel; });
    });
    screens.paint("message-album", [](Stage& stage, QSize size) {
        showMessage(stage, size, [](const Message& message) {
            return message.type == "album" && !message.isAttachmentExpired();
        });
    });

    screens.paint("schedule-list", [](Stage& stage, QSize size) {
        showSchedule(stage, size);
        stage.click("showAgenda");
    });
    screens.paint("schedule-month", [](Stage& stage, QSize size) {
        showSchedule(stage, size);
        stage.click("showCalendar");
    });
    // The calendar comes first, as the choice of weeks belongs to it and the page may have opened
    // as a list.
    screens.paint("schedule-week", [](Stage& stage, QSize size) {
        showSchedule(stage, size);
        stage.click("showCalendar");
        stage.click("showWeeks");
    });

    screens.paint("message-album-open", [](Stage& stage, QSize size) {
        showMessage(stage, size, [](const Message& message) {
            return message.type == "album" && !message.isAttachmentExpired();
        });
        // The album's items appear once the message is known, so the press has to wait for them.
        stage.await("albumItem-1");
        stage.click("albumItem-1");
    });
    // Planned and removed messages are left out, so that the one opened has been sent and still
    // exists.
    screens.paint("message-editing", [](Stage& stage, QSize size) {
        showMessage(stage, size, [](const Message& message) {
            return message.type == "text" && !message.canCancel && !message.removedAt;
        });
        stage.click("editMessage");
    });
    screens.paint("message-report", [](Stage& stage, QSize size) {
        showMessage(stage, size, [](const Message& message) { return message.type == "text"; });
        stage.click("reportMessage");
    });
    screens.paint("message-text", [](Stage& stage, QSize size) {
        stage.signIn();
        // Puts these fields over those of the next single message, to have many cases in one
        // picture: marks, an emoji name, code, a quote, a list that starts at 5, links, a reply to
        // a photo without text, and an edit that eitaa doesn't support.
        stage.service.next("GET /api/v1/messages/*",
            Fault::changed({ { "data",
                { { "content",
                      "**تخفیف** ویژه‌ی __یلدا__ :watermelon: با کد `YALDA`\n\n> هر کتاب یک دوست تازه است.\n"
                      "\n```\ntotal = price * 0.8\n```\n5. چاپ پنجم\n6. چاپ** ششم**، با مقدمه‌ای تازه دربارهٔ "
                      "همهٔ کتاب‌هایی که در این سال‌ها از آن نوشته‌اند و خوانده‌اند و هنوز می‌خوانند\n\n"
                      "[سفارش](https://naarvan.example) یا "
                      "[تماس](tel:02112345678)" },
                    { "reply_message",
                        { { "id", 5 }, { "deleted", false }, { "content", "" },
                            { "type", "photo" } } },
                    { "edited_at", "2026-05-20 10:00:00" },
                    { "edit",
                        { { "telegram", { { "edited", 2 } } },
                            { "eitaa",
                                { { "unsupported", 1 },
                                    { "failures",
                                        { { { "title", "کانال نارون" },
                                            { "reason",
                                                "ویرایش پشتیبانی نمی‌شود." } } } } } } } } } } }));
        // Only the content is replaced and not the type, so the record underneath must be a text
        // message that hasn't been removed.
        const auto id = newest(stage,
            [](const Message& message) { return message.type == "text" && !message.removedAt; });
        // The height is fixed at 1400 to give the long text room; only the width follows the asked
        // size.
        stage.open("History/MessageScreen", { { "messageId", id } }, { size.width(), 1400 });
    });
    screens.paint("schedule-chosen-day", [](Stage& stage, QSize size) {
        // The asked width only decides between a wide and a narrow window: above 500 it becomes
        // 1600, otherwise 380.
        showSchedule(stage, { size.width() > 500 ? 1600 : 380, 900 });
        stage.click("showCalendar");
        stage.await("period");
        const auto day = QDate::currentDate().addDays(5);
        // Five days ahead may lie beyond the sheet of this month. Then there is no such cell, and
        // the page is painted without a chosen day.
        if (auto* cell = stage.find("day-" + QString::number(day.toJulianDay())))
            stage.click(cell->objectName());
    });
    // Both pictures use the same window, which is too narrow to open as a calendar. The asked
    // width chooses the period instead: a week above 500, a month otherwise.
    screens.paint("schedule-middle", [](Stage& stage, QSize size) {
        showSchedule(stage, { 900, 800 });
        stage.click("showCalendar");
        if (size.width() > 500)
            stage.click("showWeeks");
        stage.click("nextPeriod");
    });
    screens.paint("schedule-failed", [](Stage& stage, QSize size) {
        // The refusal holds for every list request and not just the next, so changing the view
        // can't load the messages after all.
        stage.service.next("GET /api/v1/messages", Fault::refused(503), StandIn::always);
        showSchedule(stage, size);
        stage.click("showAgenda");
    });
}
