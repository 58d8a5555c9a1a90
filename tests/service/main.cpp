#include "service/stand_in.h"

#include <QCommandLineParser>
#include <QCoreApplication>

#include <cstdio>

int main(int argc, char** argv)
{
    QCoreApplication application(argc, argv);
    QCommandLineParser options;
    options.setApplicationDescription("The local stand-in of the hosted service.");
    options.addHelpOption();
    options.addOptions({ { "port", "Listen on this port.", "N", PALINDORVEX_STAND_IN_PORT },
        { "fast", "Deliver and pair without a person's pauses." } });
    options.process(application);

    using palindorvex::Pace;
    const palindorvex::StandIn service(options.isSet("fast") ? Pace::Fast : Pace::Lifelike,
        quint16(options.value("port").toUInt()));
    if (!service.isListening()) {
        std::fprintf(stderr, "Port %s is taken.\n", qPrintable(options.value("port")));
        return 1;
    }
    std::printf("%s  (09121234567, code 12345)\n", qPrintable(service.url().toString()));
    std::fflush(stdout);
    return QCoreApplication::exec();
}
