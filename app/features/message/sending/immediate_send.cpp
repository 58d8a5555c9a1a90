/*
 * Posts one message over a connection of its own and turns the answer into a SendOutcome. The
 * token from freshToken() goes into post(), where an AnswerReader takes the head, then the data,
 * and last the result of the request. Progress is passed on while events come in, but the outcome
 * is decided only when the request has ended. The functions at the end read the answer for a
 * queued message.
 */
#include "features/message/sending/immediate_send.h"

#include "core/text/text.h"

#include <QRegularExpression>
#include <QStringDecoder>
#include <QTimer>

namespace palindorvex::message {

namespace {

/// The longest wait for more of the answer. The service answers when it has served the first
/// messenger, and may need long for each.
constexpr auto longestSilence = 330s;
/// The longest wait for the whole of an answer that comes in one piece.
constexpr auto longestBody = 30s;

QString unknownError() { return text("خطای ناشناخته", "Unknown error"); }

/// Whether a gateway has answered in place of the service. It doesn't know what became of the
/// message.
bool isGatewayStatus(int status) { return status == 502 || status == 503 || status == 504; }

std::optional<QString> textAt(const Json& json, const char* key)
{
    const auto* value = find(json, key);
    return value && value->is_string() ? std::optional(toQString(value->get_string()))
                                       : std::nullopt;
}

// A value of the wrong type counts as missing, so one odd field doesn't cost the rest of the
// event.
template <class Number> std::optional<Number> numberAt(const Json& json, const char* key)
{
    const auto* value = find(json, key);
    try {
        return value ? std::optional(fromJson<Number>(*value)) : std::nullopt;
    } catch (const ParseError&) {
        return std::nullopt;
    }
}

// Only a real boolean counts. In an event, "status" may also be a string that tells how a
// messenger fares, and that is no error.
bool isFalse(const Json& json, const char* key)
{
    const auto* value = find(json, key);
    return value && value->is_bool() && !value->get_bool();
}

/// The service's words without its own signs, since the views show a status by icons.
QString withoutSigns(QString words)
{
    // The last entry is the variation selector that can follow an emoji; left behind, it would be
    // an invisible character that trimmed() doesn't remove. "✅ Sent" becomes "Sent".
    for (const auto* sign : { "🔘", "✅", "❌", "🔄", "\uFE0F" })
        words.remove(sign);
    return words.trimmed();
}

SendProgress progressFrom(const Json& event)
{
    SendProgress progress { .messageId = numberAt<qint64>(event, "message_id") };
    const auto platform = textAt(event, "platform");
    const auto status = textAt(event, "status");
    // Without both fields, the messenger's name stays empty, and readLine() then doesn't count the
    // event as news of a messenger.
    if (platform && status)
        progress.on = { *platform, deliveryOf(*status),
            withoutSigns(textAt(event, "status_message").value_or(QString())),
            numberAt<int>(event, "success_count"), numberAt<int>(event, "failed_count") };
    return progress;
}

/// Reads the answer to one message as it comes in: a stream of events, or a single piece of JSON.
class AnswerReader {
public:
    AnswerReader(ImmediateSend::OnProgress onProgress, CancelToken cancel)
        : m_onProgress(std::move(onProgress))
        , m_cancel(std::move(cancel))
    {
    }

    void begin(const HttpResponse& head)
    {
        m_status = head.status;
        // An answer without a content type is read as a stream; one with an error status never is.
        m_isStream = m_status < 300
            && !head.header("content-type").value_or(QByteArray()).contains("application/json");
        if (m_isStream)
            return;
        // Runs from the head on, and further data doesn't extend it. When it fires, the whole
        // request is cancelled.
        m_limit.setSingleShot(true);
        m_limit.callOnTimeout([cancel = m_cancel] { cancel.cancel(); });
        m_limit.start(longestBody);
    }

    void read(const QByteArray& data)
    {
        if (!m_isStream) {
            m_body += data;
            return;
        }
        // The decoder keeps its state between calls, so a character split over two pieces of data
        // is still read whole.
        m_rest += m_decoder.decode(data);
        static const QRegularExpression lineEnd("[\r\n]");
        auto lines = m_rest.split(lineEnd);
        // The last part has no line end yet and waits for more data. "data: {}\r\ndat" gives the
        // lines "data: {}" and an empty one, which readLine() skips, and leaves "dat".
        m_rest = lines.takeLast();
        for (const auto& line : lines)
            readLine(line);
        if (m_decoder.hasError())
            m_cancel.cancel();
    }

    // The order matters. A gateway's status says nothing of the message's fate, so it comes before
    // the other error statuses, which are refusals even if the request failed. Without a head
    // m_status is still 0, and the transport error decides: only a message that never left is
    // surely not sent.
    SendOutcome outcome(const HttpResult& result)
    {
        if (isGatewayStatus(m_status))
            return { SendOutcome::AnswerLost, lostAnswerNotice() };
        if (m_status >= 300)
            return { SendOutcome::Refused, refusal(bodyOf(result)) };
        if (!result && result.error().neverLeft)
            return { SendOutcome::NeverLeft, mapTransportErrorToFailure(result.error()).message };
        if (!result || m_decoder.hasError())
            return { SendOutcome::AnswerLost, lostAnswerNotice() };
        return m_isStream ? endOfStream() : wholeAnswer(parseJson(m_body));
    }

private:
    // Gives an empty value when the error carries no response; refusal() then falls back on its
    // own words.
    static Json bodyOf(const HttpResult& result)
    {
        return !result && result.error().response ? result.error().response->json() : Json();
    }

    void readLine(const QString& text)
    {
        const auto line = text.trimmed();
        // A stream also has blank lines and other fields; only the data, after these five
        // characters, is read.
        if (!line.startsWith("data:"))
            return;
        const auto event = parseJson(line.mid(5).trimmed().toUtf8());
        if (!event.is_object())
            return;
        if (isFalse(event, "status")) {
            // The error is only noted here. Reading goes on, and endOfStream() turns it into a
            // refusal, even if some messengers were served before.
            m_error = textAt(event, "message").value_or(unknownError());
            return;
        }
        const auto progress = progressFrom(event);
        // An event with nothing but the message's id doesn't count, since it doesn't show that a
        // messenger was served.
        m_hasServedAny |= !progress.on.messenger.isEmpty();
        m_onProgress(progress);
    }

    QString refusal(const Json& body) const
    {
        return textAt(body, "message")
            .value_or(m_status == 401 ? unauthorised().message : unknownError());
    }

    SendOutcome endOfStream()
    {
        // The last event may come without a line end, so what is left over is read before anything
        // is decided.
        readLine(std::exchange(m_rest, {}));
        if (m_error)
            return { SendOutcome::Refused, *m_error };
        // The answer has ended without news of any messenger: the service went down while it had
        // the message.
        if (!m_hasServedAny)
            return { SendOutcome::AnswerLost, lostAnswerNotice() };
        return { SendOutcome::Delivered };
    }

    // A queued id is looked for first, then an explicit false. Any other answer, even with a
    // status below 300, leaves the message's fate open.
    static SendOutcome wholeAnswer(const Json& answer)
    {
        if (queuedSendMessageId(answer))
            return { SendOutcome::Queued, {}, answer };
        if (isFalse(answer, "status"))
            return { SendOutcome::Refused, textAt(answer, "message").value_or(unknownError()) };
        return { SendOutcome::AnswerLost, lostAnswerNotice() };
    }

    ImmediateSend::OnProgress m_onProgress;
    CancelToken m_cancel;
    QTimer m_limit;
    int m_status = 0;
    bool m_isStream = false;
    QByteArray m_body;

    QStringDecoder m_decoder { QStringDecoder::Utf8 };
    QString m_rest;
    bool m_hasServedAny = false;
    std::optional<QString> m_error;
};

}

QString lostAnswerNotice()
{
    return text(
        "دریافت نتیجه قطع شد. ممکن است پیام ارسال شده باشد؛ پیش از تلاش دوباره، وضعیت ارسال را بررسی کنید.",
        "The response was interrupted. The message may have been sent; check its status before retrying.");
}

// A failure without a transport error, or one before the message left, leaves no doubt. Of the
// answers with an error status, 503 gives true and 500 gives false.
bool isAnswerLost(const Failure& failure)
{
    if (!failure.transport || failure.transport->neverLeft)
        return false;
    using enum TransportErrorKind;
    const auto kind = failure.transport->kind;
    return kind == SendTimeout || kind == ReceiveTimeout || kind == ConnectionError
        || kind == Unknown || isGatewayStatus(failure.transport->status());
}

Failure unauthorised()
{
    // Built from a 401 made here, so that it goes through the same mapping as one from the
    // service.
    return mapTransportErrorToFailure({ TransportErrorKind::BadResponse, HttpResponse { 401 } });
}

ImmediateSend::ImmediateSend(Container& container)
    : m_network(container.read(networkServiceProvider))
    , m_auth(container.read(authStateProvider))
    , m_service(container.read(serviceAddressProvider)->url)
{
}

QCoro::Task<ServiceResult<QString>> ImmediateSend::freshToken()
{
    // Noted before the first wait, because the user can change during either request; it is
    // compared after the last one.
    const auto session = m_auth->session();
    // Any small request renews an expired token on its way. When no answer comes, the message is
    // sent with the token that there is.
    const auto answer = co_await m_network->send({ .path = "/api/v1/comments/my" });
    // Only a 401 and a request that never left end the attempt here. After a timeout or a 500, the
    // token at hand is still tried.
    if (!answer && answer.error().status() == 401)
        co_return unauthorised();
    if (!answer && answer.error().neverLeft)
        co_return mapTransportErrorToFailure(answer.error());
    // An empty token is treated like a changed session: nobody is signed in.
    const auto token = co_await m_network->ownToken();
    // The next user's token must not carry this one's message.
    if (session != m_auth->session() || (token && token->isEmpty()))
        co_return unauthorised();
    if (!token)
        co_return mapTransportErrorToFailure(token.error());
    co_return *token;
}

// The arguments are taken by value because they must outlast the call: the coroutine still uses
// them after it has been suspended.
QCoro::Task<SendOutcome> ImmediateSend::post(
    Json message, QString token, OnProgress onProgress, CancelToken cancel)
{
    HttpRequest request { .method = "POST", .path = "/api/v1/messages" };
    request.body = std::move(message);
    request.headers
        = { { "Accept", "text/event-stream" }, { "Authorization", "Bearer " + token.toUtf8() },
              { "Accept-Language", localeName().toUtf8() },
              { "X-Client-Capabilities", "instagram-v1,instagram-v2,send-queue-v1" } };
    request.patience = longestSilence;
    // Copied and not moved, since the reader needs the token too, to end the request from its
    // side.
    request.cancel = cancel;

    // The callbacks hold a reference to the reader. It lives until the awaited request has ended,
    // and as it is declared before the connection, it is also destroyed after it.
    AnswerReader reader(std::move(onProgress), cancel);
    request.onHead = [&reader](const HttpResponse& head) { reader.begin(head); };
    request.onData = [&reader](const QByteArray& data) { reader.read(data); };

    HttpClient connection(m_service);
    const auto result = co_await connection.send(std::move(request));
    co_return reader.outcome(result);
}

// {"data": {"queued": true, "id": 7}} gives 7. Without the id, or with "queued" as a string, there
// is no value.
std::optional<qint64> queuedSendMessageId(const Json& answer)
{
    const auto* data = find(answer, "data");
    const auto* queued = data ? find(*data, "queued") : nullptr;
    return queued && *queued == Json(true) ? numberAt<qint64>(*data, "id") : std::nullopt;
}

MessengerProgresses queuedSendPlatforms(MessengerProgresses messengers, const Json& answer)
{
    // Keeps only the messenger's name, so words and counts of an earlier attempt don't show up in
    // this one.
    for (auto& progress : messengers)
        progress = { progress.messenger, Delivery::Pending };
    const auto* data = find(answer, "data");
    const auto* listed = data ? find(*data, "platform_status") : nullptr;
    // Without a list in the answer, all the messengers given stay pending.
    if (!listed || !listed->is_array())
        return messengers;
    for (const auto& entry : listed->get_array()) {
        const auto name = textAt(entry, "name");
        const auto status = textAt(entry, "status");
        // An entry that lacks its name or status is passed over, and its messenger keeps waiting.
        if (name && status)
            messengers.take({ *name, deliveryOf(*status) });
    }
    return messengers;
}

}
