#include "config/build_settings.h"
#include "service/stand_in.h"

#include <QCoreApplication>
#include <QFile>
#include <QProcess>
#include <QTemporaryDir>
#include <QTimer>

#include <cstdio>

using namespace palindorvex;

namespace {

int rounds = 3;
QStringList exceeded;
constexpr int manyRows = 10'000;

/// Runs a program that prints measurements, one in each line: "name ⇥ milliseconds", or another
/// figure.
class Program {
public:
    Program(const QString& name, const QStringList& arguments = {})
    {
        m_process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        m_process.start(QCoreApplication::applicationDirPath() + '/' + name, arguments);
    }
    ~Program()
    {
        m_process.kill();
        m_process.waitForFinished();
    }

    /// Waits for the next measurement with this name.
    qreal figureOf(const QString& name)
    {
        for (;;) {
            while (!m_process.canReadLine())
                wait(&m_process, &QProcess::readyRead);
            const auto line = QString::fromUtf8(m_process.readLine()).trimmed().split('\t');
            if (line[0] == name)
                return line.value(1).toDouble();
        }
    }
    /// The program's memory in megabytes, measured after a second of rest.
    qreal memory()
    {
        QEventLoop loop;
        QTimer::singleShot(1000, &loop, &QEventLoop::quit);
        loop.exec();
        QFile file("/proc/" + QString::number(m_process.processId()) + "/statm");
        std::ignore = file.open(QFile::ReadOnly);
        return file.readAll().split(' ')[1].toDouble() * 4096 / 1e6;
    }

private:
    /// Waits in an event loop, so that the stand-in of the service can answer meanwhile.
    template <class Signal> void wait(QProcess* process, Signal signal)
    {
        QEventLoop loop;
        QObject::connect(process, signal, &loop, &QEventLoop::quit);
        QObject::connect(process, &QProcess::finished, &loop,
            [] { qFatal("a program that was measured has ended"); });
        loop.exec();
    }

    QProcess m_process;
};

/// A page with a long list, and the steps by which `watched` opens and scrolls it.
struct LongList {
    QString name;
    /// The request that `answer` answers; empty to show the stand-in's own data.
    QString request;
    Json answer;
    QStringList steps;
    QStringList ways { "drag", "wheel" };
};

Json rows(Json (*row)(int id))
{
    boost::json::array rows;
    for (int id = 1; id <= manyRows; ++id)
        rows.push_back(row(id));
    return rows;
}

Json chat(int id)
{
    return { { "id", id }, { "title", "کانال " + std::to_string(id) }, { "type", "channel" },
        { "can_send", true } };
}

Json notification(int id)
{
    return { { "id", id }, { "notification_type", "public" },
        { "title", "خبر " + std::to_string(id) }, { "body", "یک خبر از فروشگاه" },
        { "created_at", "2026-05-20T10:00:00Z" } };
}

// Add the pages and long lists of a new feature here.

const QStringList pages { "/", "/notifications", "/messages/send", "/messages", "/messages/51201",
    "/scheduled-messages", "/chat-rooms", "/chat-rooms/1", "/autosend", "/auto-replies",
    "/auto-replies/whatsapp", "/news", "/platforms", "/platforms/telegram", "/platforms/splus",
    "/tickets", "/tickets/21", "/profile", "/api-keys", "/setting" };
/// The pages that open with a blinking cursor in a text field.
const QStringList writing { "/messages/send", "/chat-rooms/1", "/tickets/21" };

QList<LongList> longLists()
{
    const Json telegram { { "name", "telegram" }, { "status", true }, { "chats", rows(chat) } };
    return {
        { "recipients", "GET /api/v1/chats", { { "data", boost::json::array { telegram } } },
            { "/messages/send", "messenger-telegram", "more-telegram*" } },
        { "notifications", "GET /api/v1/notifications",
            { { "data", { { "data", rows(notification) }, { "meta", { { "last_page", 1 } } } } } },
            { "/notifications" } },
        // The room has 2,000 messages of every kind, with the newest at the bottom.
        { "room", {}, {}, { "/chat-rooms/1" }, { "back" } },
    };
}

qreal median(QList<qreal> figures)
{
    std::ranges::sort(figures);
    return figures[figures.size() / 2];
}

void print(const QString& name, qreal value, const char* unit, qreal limit)
{
    if (value > limit)
        exceeded += name;
    std::printf("%-24s %7.2f %s, %s %.1f\n", qPrintable(name), value, unit,
        value > limit ? "OVER THE LIMIT OF" : "of at most", limit);
    std::fflush(stdout);
}

/// Measures the application and the empty window in turn, so that other work on the machine slows
/// both alike.
void compareWithEmptyWindow(const QString& name, const char* unit, qreal limit, int times,
    const std::function<qreal()>& application, const std::function<qreal()>& emptyWindow)
{
    QList<qreal> ours, empty;
    for (int time = 0; time < times; ++time) {
        ours += application();
        empty += emptyWindow();
    }
    print(name, median(ours) / median(empty), unit, limit);
}

void showWindow(const QStringList&)
{
    const auto work = [](const char* program) {
        return [program] { return Program(program).figureOf("shown"); };
    };
    // This measurement takes a tenth of a second and varies by as much as the limit allows, so it
    // is repeated ten times as often.
    compareWithEmptyWindow("first window", "times the work of an empty one", 1.2, 10 * rounds,
        work("watched"), work("empty_window"));
}

void signIn(const QStringList& session)
{
    const auto memory = [](const char* program, const QStringList& arguments, const char* sign) {
        return [=] {
            Program running(program, arguments);
            running.figureOf(sign);
            return running.memory();
        };
    };
    compareWithEmptyWindow("memory, signed in", "times that of an empty window", 2, rounds,
        memory("watched", session, "start"), memory("empty_window", {}, "shown"));
}

void openPages(const QStringList& session)
{
    QMap<QString, QList<qreal>> stalls, whole;
    for (int round = 0; round < rounds; ++round) {
        Program program("watched", session + pages);
        stalls["start"] += program.figureOf("start");
        for (const auto& page : pages) {
            stalls[page] += program.figureOf(page);
            whole[page] += program.figureOf("whole " + page);
        }
    }
    for (auto page = stalls.begin(); page != stalls.end(); ++page)
        print("open " + page.key(), median(*page), "ms without a break", 30);
    for (auto page = whole.begin(); page != whole.end(); ++page)
        print("whole " + page.key(), median(*page), "ms after the press", 100);
}

void scrollLists(StandIn& service, const QStringList& session)
{
    for (const auto& list : longLists()) {
        if (!list.request.isEmpty())
            service.next(list.request, Fault::changed(list.answer), StandIn::always);
        // The programs run side by side, because each one measures only its own work.
        std::vector<std::unique_ptr<Program>> programs;
        for (int round = 0; round < rounds; ++round)
            programs.push_back(
                std::make_unique<Program>("watched", session + list.steps + list.ways));
        QMap<QString, QList<qreal>> late;
        for (const auto& program : programs) {
            for (const auto& way : list.ways)
                late[way] += program->figureOf(way);
        }
        for (auto way = late.begin(); way != late.end(); ++way)
            print(way.key() + ' ' + list.name, median(*way), "frames over 16 ms", 0);
        service.clearFaults();
    }
}

/// Counts the frames that pages draw once nobody has done anything for a while. There should be
/// none, or those of a blinking cursor. Drawings may move for 20 seconds.
void rest(const QStringList& session)
{
    // A new device shows everything that introduces a feature.
    const QTemporaryDir newDevice;
    const auto device = qgetenv("XDG_CONFIG_HOME");
    qputenv("XDG_CONFIG_HOME", newDevice.path().toUtf8());
    const QStringList rest { "autosend-intro-close", "auto-reply-intro-close", "news-intro-close",
        "pause", "rest" };
    // The pages rest side by side, in a program each.
    std::map<QString, Program> programs;
    for (const auto& page : pages)
        programs.try_emplace(page, "watched", session + QStringList { page } + rest);
    qputenv("XDG_CONFIG_HOME", device);
    for (const auto& page : pages)
        print("at rest " + page, programs.at(page).figureOf("rest"), "frames in 2 s",
            writing.contains(page) ? 5 : 0);
}

}

/// speed [SUBJECT [ROUNDS]]: measures how long users wait, and prints each result beside its limit.
/// Fails if one is above its limit.
int main(int argc, char** argv)
{
    const QCoreApplication application(argc, argv);
    StandIn service(Pace::Fast, quint16(BuildSettings::apiUrl().port()));
    if (!service.isListening())
        qFatal("the port of the service is taken");
    const auto tokens = service.signIn();
    const QStringList session { tokens.access, tokens.refresh };
    const auto wanted = application.arguments().value(1);
    if (const auto fewer = application.arguments().value(2).toInt())
        rounds = fewer;
    std::printf(
        "Medians of %d runs (at rest: one). Times are a program's own work, without waiting.\n",
        rounds);
    const auto measure = [&](const char* subject, auto measurement) {
        if (wanted.isEmpty() || wanted == subject)
            measurement(session);
    };
    measure("window", showWindow);
    measure("memory", signIn);
    measure("pages", openPages);
    measure("rest", rest);
    measure("lists", [&](const QStringList& session) { scrollLists(service, session); });
    if (exceeded.isEmpty())
        return 0;
    std::printf("\nOver the limit: %s\n", qPrintable(exceeded.join(", ")));
    return 1;
}
