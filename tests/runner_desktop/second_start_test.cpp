#include "harness/test.h"

#include <QProcess>
#include <QTemporaryDir>

/// Tests what happens when the program is started more than once.
class SecondStartTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void leavesItToTheFirstOne();
    void opensAfterACrash();
    void opensForAnotherUser();
};

namespace {

/// The program as a process, which is killed with this object as by a crash.
class Program : public QProcess {
public:
    explicit Program(const QString& dataHome = {})
    {
        if (!dataHome.isEmpty()) {
            auto environment = QProcessEnvironment::systemEnvironment();
            environment.insert("XDG_DATA_HOME", dataHome);
            setProcessEnvironment(environment);
        }
        start(PALINDORVEX_PROGRAM, QStringList());
    }
    ~Program() override
    {
        kill();
        waitForFinished();
    }
    /// Whether the program ended at once, because another one was running.
    bool hasGivenWay()
    {
        return waitForFinished(20'000) && exitStatus() == NormalExit && !exitCode();
    }
};

}

void SecondStartTest::leavesItToTheFirstOne()
{
    Program first;
    QVERIFY(!first.waitForFinished(1000));
    QVERIFY(Program().hasGivenWay());
    QVERIFY(Program().hasGivenWay());
    QVERIFY(!first.waitForFinished(0));
}

void SecondStartTest::opensAfterACrash()
{
    {
        Program crashed;
        QVERIFY(!crashed.waitForFinished(1000));
        QVERIFY(Program().hasGivenWay());
    }
    Program next;
    QVERIFY(!next.waitForFinished(1000));
    QVERIFY(Program().hasGivenWay());
}

void SecondStartTest::opensForAnotherUser()
{
    const QTemporaryDir home;
    Program first;
    Program others(home.path());
    QVERIFY(!others.waitForFinished(1000));
    QVERIFY(Program(home.path()).hasGivenWay());
    QVERIFY(Program().hasGivenWay());
}

PALINDORVEX_TEST(SecondStartTest)
#include "second_start_test.moc"
