#include "core/network/transport_error.h"

#include "core/text/text.h"

#include <QLoggingCategory>

namespace palindorvex {

namespace {

Q_LOGGING_CATEGORY(log, "palindorvex.network", QtInfoMsg)

std::optional<QString> readableText(const Json* value)
{
    if (!value || !value->is_string())
        return std::nullopt;
    const auto text = toQString(value->get_string());
    return text.trimmed().isEmpty() ? std::nullopt : std::optional(text);
}

QString statusMessage(int status)
{
    switch (status) {
    case 400:
        return text("درخواست نامعتبر. لطفاً بعداً تلاش کنید", "Bad request. Please try again later");
    case 401:
        return text("دسترسی غیرمجاز. لطفاً بعداً تلاش کنید", "Unauthorized. Please try again later");
    case 403:
        return text("دسترسی ممنوع است. لطفاً بعداً تلاش کنید", "Forbidden. Please try again later");
    case 404:
        return text("یافت نشد. لطفاً بعداً تلاش کنید", "Not found. Please try again later");
    case 413:
        return text(
            "حجم فایل بیشتر از حدی است که سرویس می‌پذیرد. لطفاً فایل کوچک‌تری انتخاب کنید",
            "The file is larger than the service accepts. Please choose a smaller one");
    case 422:
        return text("خطای اعتبارسنجی. لطفاً ورودی خود را بررسی کنید",
            "Validation error. Please check your input.");
    case 429:
        return text(
            "تعداد درخواست‌ها زیاد است. لطفاً کمی بعد تلاش کنید",
            "Too many requests. Please try again in a while");
    case 498:
        return text(
            "توکن تازه‌سازی منقضی شده است. لطفاً بعداً تلاش کنید",
            "Refresh token expired. Please try again later");
    case 500:
        return text("خطای داخلی سرور. لطفاً بعداً تلاش کنید",
            "Internal server error. Please try again later");
    case 502:
    case 503:
    case 504:
        return text("سرویس در دسترس نیست. لطفاً بعداً تلاش کنید",
            "Service unavailable. Please try again later");
    default:
        return text(
            "خطای ناشناخته‌ای رخ داده است. لطفاً بعداً تلاش کنید",
            "Unknown error occurred. Please try again later");
    }
}

QString responseMessage(int status, const Json& body)
{
    if (status == 401 || status == 498 || status == 500)
        return statusMessage(status);
    return serviceMessage(body).value_or(statusMessage(status));
}

QString messageOf(const TransportError& error)
{
    switch (error.kind) {
    case TransportErrorKind::ConnectionTimeout:
        return text(
            "اتصال به سرور با زمان‌سنجی تمام شد. لطفاً بعداً تلاش کنید",
            "Connection timeout with API server. Please try again later");
    case TransportErrorKind::SendTimeout:
        return text(
            "ارسال به سرور زمان‌سنجی تمام شد. اتصال اینترنت خود را بررسی کنید و دوباره تلاش کنید",
            "Send timeout with API server. Check your internet connection and try again");
    case TransportErrorKind::ReceiveTimeout:
        return text(
            "دریافت از سرور زمان‌سنجی تمام شد. اتصال اینترنت خود را بررسی کنید و دوباره تلاش کنید",
            "Receive timeout with API server. Check your internet connection and try again");
    case TransportErrorKind::BadCertificate:
        return text("گواهی نامعتبر از سرور دریافت شد. لطفاً بعداً تلاش کنید",
            "Bad certificate with API server. Please try again later");
    case TransportErrorKind::BadResponse:
        return responseMessage(error.status(), error.response ? error.response->json() : Json());
    case TransportErrorKind::Cancelled:
        return text("درخواست به سرور لغو شد", "Request to API server was cancelled");
    case TransportErrorKind::ConnectionError:
        return text("خطا در اتصال به سرور. لطفاً بعداً تلاش کنید",
            "Connection error with API server. Please try again later");
    case TransportErrorKind::Unknown:
        break;
    }
    return statusMessage(0);
}

}

Failure mapTransportErrorToFailure(TransportError error)
{
    qCDebug(log).noquote() << "failed with status" << error.status() << error.cause;
    auto message = messageOf(error);
    return { std::move(message), std::make_shared<TransportError>(std::move(error)) };
}

Failure unexpectedFailure()
{
    return {
        text(
            "خطای غیرمنتظره‌ای رخ داده است. لطفاً بعداً تلاش کنید",
            "Unexpected error occurred. Please try again later"),
        nullptr
    };
}

bool isUnanswered(const Failure& failure)
{
    const auto* error = failure.transport.get();
    return !error || (!error->neverLeft && (error->status() < 400 || error->status() >= 500));
}

Failure lostAnswer()
{
    return { .message
        = text(
            "پاسخ سرویس نرسید و شاید این کار انجام شده باشد. وقتی ارتباط برگردد، وضعیت درستش را می‌بینید.",
            "The service's answer never arrived, so this may have been done. Once the connection is back, you'll see how it stands."),
        .mayBeDone = true };
}

Failure lostAnswerToForm()
{
    return { .message
        = text(
            "پاسخ سرویس نرسید و شاید این کار انجام شده باشد. دوباره تلاش کنید؛ دوبار انجام نمی‌شود.",
            "The service's answer never arrived, so this may have been done. Try again: it won't be done twice."),
        .mayBeDone = true };
}

bool isMissing(const Failure& failure)
{
    return failure.transport && failure.transport->status() == 404;
}

std::optional<QString> serviceMessage(const Json& body)
{
    for (const auto* key : { "message", "error", "detail" }) {
        const auto* value = find(body, key);
        // Only the first key with a value counts, whatever it holds.
        if (value && !value->is_null()) {
            const auto words = readableText(value);
            return words ? words : readableText(find(*value, "message"));
        }
    }
    return std::nullopt;
}

}
