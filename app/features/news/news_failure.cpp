#include "features/news/news_failure.h"

#include "core/network/transport_error.h"
#include "core/text/text.h"

namespace palindorvex::news {

namespace {

const HttpResponse* responseOf(const Failure& failure)
{
    const auto* error = failure.transport.get();
    return error && error->response ? &*error->response : nullptr;
}

}

QString newsFailureCode(const Failure& failure)
{
    const auto* response = responseOf(failure);
    const auto body = response ? response->json() : Json();
    const auto* code = find(body, "code");
    return code && code->is_string() ? toQString(code->get_string()) : QString();
}

bool isNotAvailable(const Failure& failure)
{
    const auto* response = responseOf(failure);
    return newsFailureCode(failure) == "news_not_available"
        || (response && response->status == 403);
}

bool haveTermsChanged(const Failure& failure)
{
    return newsFailureCode(failure) == "news_terms_changed";
}

QString newsFailureText(const Failure& failure)
{
    // Without a transport error, the answer couldn't be read: its message is written for users
    // already.
    if (!failure.transport)
        return failure.message;
    const auto* response = responseOf(failure);
    if (!response)
        return text("اتصال برقرار نشد؛ دوباره امتحان کن.", "Couldn't connect; try again.");
    if (serviceMessage(response->json()))
        return failure.message;
    if (isNotAvailable(failure))
        return text(
            "کوروان هنوز برای حسابت فعال نشده.", "News alerts isn't on for your account yet.");
    return newsFailureText();
}

QString newsFailureText() { return text("کوروان باز نشد.", "News alerts couldn't load."); }

}
