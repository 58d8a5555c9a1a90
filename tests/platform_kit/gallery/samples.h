#pragma once

#include "features/platform_kit/design/platform_status.h"
#include "features/platform_kit/guides/guide_row.h"

namespace palindorvex::kit_gallery {

/// Sample data, as the controllers of the pages would give it.
class Samples : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus status READ status CONSTANT)
    /// The steps to add a chat of a messenger whose chats the service can't list.
    Q_PROPERTY(QList<palindorvex::platform_kit::GuideRow> steps READ steps CONSTANT)

public:
    static platform_kit::PlatformStatus status()
    {
        return platform_kit::platformHeaderStatus(true);
    }
    static QList<platform_kit::GuideRow> steps();
};

}
