/*
 * Holds at most one review in memory and lets the customer read, post, edit and delete it. The
 * handlers share it through a shared pointer. Posting and editing use the same write step, and the
 * two routes with an id pass through one wrapper that first checks the id against the stored
 * review.
 */
#include "service/account.h"

namespace palindorvex::service {

namespace {

/// A customer's review of the application. Each customer has one.
struct Review {
    std::optional<json::object> written;
    // Kept outside the review so that it outlives a deletion: the first review gets 71, and one
    // written after deleting it gets 72.
    int lastId = 70;

    Answer write(const Request& request, const QString& words)
    {
        const auto json = request.json();
        for (const auto* field : { "name", "body" }) {
            if (text(json, field).trimmed().isEmpty())
                return refused(422, "نام و متن نظر را بنویسید.");
        }
        const auto rating = number(json, "rating");
        if (rating < 1 || rating > 5)
            return refused(422, "از یک تا پنج ستاره بدهید.");
        // An edit keeps its id but rebuilds the rest, so approval goes back to false. The loop
        // above has made sure that both fields hold text.
        written = { { "id", written ? written->at("id") : Json(++lastId) },
            { "name", *find(json, "name") }, { "body", *find(json, "body") }, { "rating", rating },
            { "source", "app" }, { "approved", false }, { "created_at", "1405/02/30 10:20" } };
        return done(words, *written);
    }
};

}

void serveComments(Account& account)
{
    const auto review = std::make_shared<Review>();
    const auto onReview = [&account, review](const QString& method, auto action) {
        account.router.on(
            method + " /api/v1/comments/{id}", [review, action](const Request& request) {
                // The review is tested first because its id can't be read when there is none.
                const bool isKnown
                    = review->written && number(*review->written, "id") == request.id();
                return isKnown ? action(request) : refused(404, "این نظر پیدا نشد.");
            });
    };
    account.router.on("GET /api/v1/comments/my", [review](const Request&) {
        return review->written ? done("نظر شما دریافت شد.", *review->written)
                               : done("هنوز نظری ننوشته‌اید.", Json());
    });
    account.router.on("POST /api/v1/comments", [review](const Request& request) {
        return review->written
            ? refused(409, "نظر شما پیش‌تر ثبت شده است.")
            : review->write(request, "نظر شما ثبت شد. ممنون از وقتی که گذاشتید.");
    });
    onReview("PATCH",
        [review](const Request& request) { return review->write(request, "نظر شما ویرایش شد."); });
    onReview("DELETE", [review](const Request&) {
        review->written.reset();
        return done("نظر شما حذف شد.");
    });
}

}
