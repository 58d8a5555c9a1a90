#include "core/network/transport_error.h"
#include "core/text/text.h"
#include "harness/test.h"

#include <QScopeGuard>

using namespace palindorvex;

class TransportErrorTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void tellsTheUserWhatFailed_data();
    void tellsTheUserWhatFailed();
    void speaksTheUsersLanguage();
};

void TransportErrorTest::tellsTheUserWhatFailed_data()
{
    QTest::addColumn<int>("status");
    QTest::addColumn<QByteArray>("body");
    QTest::addColumn<QString>("message");

    QTest::newRow("the service's words")
        << 422 << QByteArray(R"({"message": " نام تکراری است "})") << " نام تکراری است ";
    QTest::newRow("an error without message")
        << 400 << QByteArray(R"({"message": null, "error": "one", "detail": "two"})") << "one";
    QTest::newRow("an error object")
        << 404 << QByteArray(R"({"error": {"message": "inner"}})") << "inner";
    QTest::newRow("a blank message") << 400 << QByteArray(R"({"message": "  ", "error": "other"})")
                                     << "Bad request. Please try again later";
    QTest::newRow("a page") << 404 << QByteArray("<html>") << "Not found. Please try again later";
    QTest::newRow("a web server's page for a large file")
        << 413 << QByteArray("<html>")
        << "The file is larger than the service accepts. Please choose a smaller one";
    QTest::newRow("words about the session")
        << 401 << QByteArray(R"({"message": "token"})") << "Unauthorized. Please try again later";
    QTest::newRow("words of a crash") << 500 << QByteArray(R"({"message": "trace"})")
                                      << "Internal server error. Please try again later";
    QTest::newRow("maintenance") << 503 << QByteArray(R"({"message": "back at 9"})") << "back at 9";
    QTest::newRow("no words") << 503 << QByteArray()
                              << "Service unavailable. Please try again later";
    QTest::newRow("an unknown status")
        << 409 << QByteArray("{}") << "Unknown error occurred. Please try again later";
}

void TransportErrorTest::tellsTheUserWhatFailed()
{
    QFETCH(int, status);
    QFETCH(QByteArray, body);
    QFETCH(QString, message);
    setLanguage(Language::English);
    const auto restore = qScopeGuard([] { setLanguage(Language::Persian); });

    const auto failure = mapTransportErrorToFailure(
        { TransportErrorKind::BadResponse, HttpResponse { status, {}, body }, {} });

    QCOMPARE(failure.message, message);
    QCOMPARE(failure.transport->status(), status);
}

void TransportErrorTest::speaksTheUsersLanguage()
{
    const auto failure
        = mapTransportErrorToFailure({ TransportErrorKind::ConnectionTimeout, {}, {} });
    QCOMPARE(failure.message,
        "اتصال به سرور با زمان‌سنجی تمام شد. لطفاً بعداً تلاش کنید");
}

PALINDORVEX_TEST(TransportErrorTest)
#include "transport_error_test.moc"
