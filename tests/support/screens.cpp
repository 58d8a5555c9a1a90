/*
 * Registers the pictures of the support pages: the list of tickets, one ticket and the card for a
 * review. Each callback first prepares the service, the files or the user, then opens the page,
 * and last clicks and types until the wanted state is reached. Faults keep a page in its loading
 * or failed state. The helpers above paintScreens() hold the steps that several pictures share.
 */
#include "harness/screens.h"
#include "features/support/review/app_review_service.h"
#include "features/support/ticket_controller.h"
#include "harness/prepared_selector.h"

#include <QTemporaryDir>

using namespace palindorvex;
using namespace palindorvex::support;

namespace {

// Signing in with another phone than StandIn::phone gives the list without tickets.
constexpr auto newUser = "09350000001";

void openTickets(Stage& stage, QSize size, const QString& phone = StandIn::phone)
{
    stage.signIn(phone);
    // Sizes narrower than 600 are painted 380 wide at their own height: 420 × 800 becomes 380 ×
    // 800, while 1280 × 720 stays.
    stage.open("Support/TicketsScreen", {}, size.width() < 600 ? QSize(380, size.height()) : size);
}

// Doesn't sign in, unlike openTickets(), because some callers have to send replies or queue faults
// between signing in and opening the page.
void openTicket(Stage& stage, QSize size, int id)
{
    stage.open("Support/TicketScreen", { { "ticketId", id } },
        size.width() < 600 ? QSize(380, size.height()) : size);
}

/// Makes files that the user "chooses" in the next file dialog.
void prepareFiles(Stage& stage, const QTemporaryDir& folder)
{
    // The selector gives these paths instead of showing a dialog. It has to be in the container
    // before the page asks for it, so call this before opening a page.
    const auto selector = std::make_shared<PreparedSelector>();
    for (const auto* name :
        { "فاکتور خرداد.pdf", "screenshot-of-the-failed-album.png", "logs.zip" }) {
        QFile file(folder.filePath(name));
        // WriteOnly empties a file that is already there, so several pictures can use the same
        // folder and names.
        if (!file.open(QIODevice::WriteOnly) || file.write(QByteArray(90'000, 'x')) < 0)
            qFatal("no place for files");
        selector->paths.append(file.fileName());
    }
    stage.container.replace<engine::FileSelector>(fileSelectorProvider, selector);
}

void openReview(Stage& stage, QSize size, const std::optional<AppReview>& review)
{
    stage.signIn();
    // Saved through the service and awaited before the card opens, so the card loads it like any
    // earlier review. Without a review the card opens with an empty form.
    if (review)
        std::ignore = await(stage.container.read(appReviewServiceProvider)->save(*review));
    stage.open("Support/AppReviewCard", {}, size);
}

}

void palindorvex::paintScreens(Screens& screens)
{
    // The callbacks that attach files hold this by reference, and its end deletes the files, so
    // they have to run before this function returns.
    const QTemporaryDir folder;
    screens.paint("tickets", [](Stage& stage, QSize size) { openTickets(stage, size); });
    screens.paint(
        "tickets-empty", [](Stage& stage, QSize size) { openTickets(stage, size, newUser); });
    screens.paint("tickets-loading", [](Stage& stage, QSize size) {
        // Holds the next two GET requests and never releases them, which keeps the page loading.
        stage.service.next("GET *", Fault::none().held(), 2);
        openTickets(stage, size);
    });
    screens.paint("tickets-failed", [](Stage& stage, QSize size) {
        // Only the list of tickets is refused, so that the picture can show its failure next to an
        // opened question.
        stage.service.next("GET /api/v1/tickets", Fault::refused(503));
        openTickets(stage, size);
        stage.click("faq:2");
    });
    screens.paint("tickets-new", [&](Stage& stage, QSize size) {
        prepareFiles(stage, folder);
        openTickets(stage, size);
        stage.click("newTicket");
        stage.click("topic:bug_error");
        stage.click("subject");
        stage.type("آلبوم به ایتا نمی‌رسد");
        stage.click("attach");
    });

    screens.paint("ticket", [&](Stage& stage, QSize size) {
        prepareFiles(stage, folder);
        stage.signIn();
        const auto tickets = stage.container.read(ticketControllerProvider);
        // Both replies are stored before the page opens. The first brings a web address, a mail
        // address, an empty line and three files, one with a long name; the second is short and
        // follows at once.
        await(tickets->reply({ 17,
            "ممنون! طبق راهنمای https://palindorvex.example/help/rubika?from=ticket رفتم جلو، ولی هنوز وصل نمی‌شه.\n\nاگه لازمه، به shop@books.example هم جواب بدید.",
            { { .name = "photo.jpg", .source = QByteArray(70'000, 'x') },
                { .name = "a very long report of what has happened.pdf",
                    .source = QByteArray("x") },
                { .name = "logs.zip", .source = QByteArray("x") } } }));
        await(tickets->reply({ 17, "خبری نشد؟" }));
        openTicket(stage, size, 17);
        stage.click("reply");
        stage.type("یه فایل دیگه هم هست");
        stage.click("attach");
    });
    screens.paint("ticket-closed", [](Stage& stage, QSize size) {
        stage.signIn();
        openTicket(stage, size, 12);
    });
    screens.paint("ticket-closing", [](Stage& stage, QSize size) {
        stage.signIn();
        openTicket(stage, size, 21);
        stage.click("ticketOptions");
        // The question about closing is left unanswered, since the picture is of the question.
        stage.click("closeTicket");
    });
    screens.paint("ticket-loading", [](Stage& stage, QSize size) {
        stage.signIn();
        // Queued after signing in, so that no request made by signing in can use up the fault
        // meant for the ticket.
        stage.service.next("GET *", Fault::none().held());
        openTicket(stage, size, 21);
    });
    screens.paint("ticket-failed", [](Stage& stage, QSize size) {
        stage.signIn();
        stage.service.next("GET *", Fault::refused(503));
        openTicket(stage, size, 21);
    });

    screens.paint("review-new", [](Stage& stage, QSize size) { openReview(stage, size, {}); });
    screens.paint("review", [](Stage& stage, QSize size) {
        openReview(stage, size,
            AppReview { .name = "کتاب‌فروشی نرگس",
                .body
                = "هر روز با همین برنامه به همه‌ی کانال‌ها می‌فرستم.",
                .rating = 4 });
    });
}
