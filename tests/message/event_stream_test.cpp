/*
 * Sends raw HTTP bytes, cut at chosen places, through a local socket and checks what the immediate
 * send makes of them. A row of data holds the pieces, the expected outcome and the expected
 * progress. `RawServer` writes the pieces, `post` reports progress to a callback while they
 * arrive, and the callback joins the reports into one string that is compared once the outcome is
 * there.
 */
#include "features/message/sending/immediate_send.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QTcpServer>
#include <QTcpSocket>

using namespace palindorvex;
using namespace palindorvex::message;

/// How the answer to a message is read, whatever pieces it comes in.
class EventStreamTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsWhateverComes_data();
    void readsWhateverComes();
};

namespace {

/// Answers the first request with these pieces, one after the other, and hangs up.
class RawServer : public QTcpServer {
public:
    // No port is given, so the system picks a free one, which `url` then reads. The pieces are
    // captured by value because the handlers run long after the constructor has returned.
    explicit RawServer(QList<QByteArray> pieces)
    {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this, pieces] {
            auto* socket = nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, socket, [socket, pieces] {
                // The request may arrive in several parts. Its JSON body `{"a":1}` ends with its
                // only brace of this kind, so nothing is answered before the body is complete.
                if (!socket->readAll().contains("}"))
                    return;
                for (const auto& piece : pieces) {
                    socket->write(piece);
                    // Flushing and pausing keep the pieces apart on their way; written at once,
                    // they could arrive as one and the cuts would test nothing.
                    socket->flush();
                    QTest::qWait(10);
                }
                // The stream's head gives no length, so hanging up is what marks its end.
                socket->disconnectFromHost();
            });
        });
    }
    QUrl url() const { return QUrl(QString("http://127.0.0.1:%1").arg(serverPort())); }
};

constexpr auto streamHead = "HTTP/1.1 200 OK\r\nContent-Type: text/event-stream\r\n\r\n";

}

void EventStreamTest::readsWhateverComes_data()
{
    QTest::addColumn<QList<QByteArray>>("pieces");
    QTest::addColumn<SendOutcome::Kind>("kind");
    QTest::addColumn<QString>("message");
    QTest::addColumn<QString>("events");
    const QString none;

    // Lines end in `\r\n`, `\r` or `\n`, with none, one or two blanks after the colon. The bare 5
    // and the lone brace are no objects and report nothing. 2.0 and 12.0 are read as whole
    // numbers, while 1e99 fits no integer and is dropped.
    QTest::newRow("all line ends, with and without blanks, among other fields")
        << QList<QByteArray> { streamHead,
               ": hello\nevent: progress\r\ndata:{\"platform\":\"bale\",\"status\":\"some\","
               "\"success_count\":2.0}\r\rdata: 5\ndata: {\n",
               "data:  {\"message_id\":12.0}\ndata: {\"message_id\":1e99}\n" }
        << SendOutcome::Delivered << none << "bale:some:2 id:12 ";
    // The letter س is the two bytes D8 B3, and the cut falls between them. The tick before the
    // words is removed, and the last line counts although no line end follows it.
    QTest::newRow("cut within a letter and a line") << QList<QByteArray> { streamHead,
        "data: {\"platform\":\"bale\",\"status\":\"success\",\"status_message\":\"✅ \xD8",
        "\xB3لام\"}" } << SendOutcome::Delivered << none
                                                    << "bale:success:سلام ";
    QTest::newRow("without a type") << QList<QByteArray> { "HTTP/1.1 200 OK\r\n\r\n",
        "data: {\"platform\":\"x\",\"status\":\"pending\"}\n" }
                                    << SendOutcome::Delivered << none << "x:pending:";
    // The last error gives the words, and the messenger that follows it is still reported but does
    // not turn the refusal into a delivery.
    QTest::newRow("an error before the messengers") << QList<QByteArray> { streamHead,
        "data: {\"status\":false,\"message\":\"یک\"}\n",
        "data: {\"status\":false,\"message\":\"دو\"}\ndata: {\"platform\":\"x\",\"status\":\"failed\"}\n" }
                                                    << SendOutcome::Refused << "دو"
                                                    << "x:failed:";
    // A message that is a number is no text, so the general words for an unknown error are used.
    QTest::newRow("an error without words")
        << QList<QByteArray> { streamHead, "data: {\"status\":false,\"message\":7}\n" }
        << SendOutcome::Refused << "خطای ناشناخته" << none;
    // An id alone does not show that any messenger was reached, so the answer counts as lost even
    // though the id is reported.
    QTest::newRow("no messenger") << QList<QByteArray> { streamHead, "data: {\"message_id\":12}\n" }
                                  << SendOutcome::AnswerLost << lostAnswerNotice() << "id:12 ";
    // The bytes FF and FE never occur in UTF-8. They spoil the outcome, but not the progress that
    // was reported before them.
    QTest::newRow("no text at all")
        << QList<QByteArray> { streamHead, "data: {\"platform\":\"x\",\"status\":\"success\"}\n",
               "data: \xFF\xFE\n" }
        << SendOutcome::AnswerLost << lostAnswerNotice() << "x:success:";
    QTest::newRow("an error that is no JSON")
        << QList<QByteArray> { "HTTP/1.1 500 Oops\r\nContent-Length: 4\r\n\r\n", "oops" }
        << SendOutcome::Refused << "خطای ناشناخته" << none;
    QTest::newRow("not queued after all") << QList<
        QByteArray> { "HTTP/1.1 200 OK\r\nContent-Type: application/json; charset=utf-8\r\n\r\n",
        "{\"data\":{\"queued\":false,\"id\":5}}" }
                                          << SendOutcome::AnswerLost << lostAnswerNotice() << none;
}

void EventStreamTest::readsWhateverComes()
{
    QFETCH(QList<QByteArray>, pieces);
    QFETCH(QString, events);
    RawServer server(pieces);
    Container container;
    // Both replacements come before the first read of the sending service: requests go to the
    // local server, and keys are kept in memory instead of the device's storage.
    container.replace(serviceAddressProvider, std::make_shared<ServiceAddress>(server.url()));
    container.replace<engine::SecureStore>(
        platformSecureStorageProvider, std::make_shared<MemoryStore>());

    QString seen;
    // A report may carry an id, a status, both or neither, and only what is there is written down.
    // A blank follows an id or a count but not mere words, hence the trimming at the end.
    const auto note = [&](const SendProgress& progress) {
        if (progress.messageId)
            seen += QString("id:%1 ").arg(*progress.messageId);
        if (const auto& on = progress.on; on.status)
            seen += on.messenger + ":" + deliveryWord(*on.status) + ":" + on.words
                + (on.successCount ? QString::number(*on.successCount) + " " : "");
    };
    const auto outcome
        = await(container.read(immediateSendProvider)->post(Json { { "a", 1 } }, "key", note, {}));
    QTEST(outcome.kind, "kind");
    QTEST(outcome.message, "message");
    QCOMPARE(seen.trimmed(), events.trimmed());
}

PALINDORVEX_TEST(EventStreamTest)
#include "event_stream_test.moc"
