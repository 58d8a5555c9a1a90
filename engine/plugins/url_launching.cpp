#include "engine/plugins.h"
#include "engine/services.h"

#include <QDesktopServices>

namespace palindorvex::plugins {

namespace {

class DesktopUrlLauncher : public engine::UrlLauncher {
public:
    bool open(const QUrl& address) override { return QDesktopServices::openUrl(address); }
};

}

void registerUrlLaunching(engine::PluginRegistrar* registrar)
{
    registrar->services.add<engine::UrlLauncher>(std::make_shared<DesktopUrlLauncher>());
}

}
