#include "service/account.h"

namespace palindorvex::service {

void serveComments(Account& account)
{
    account.router.on("GET /api/v1/comments/my",
        [](const Request&) { return done("هنوز نظری ننوشته‌اید.", Json()); });
}

}
