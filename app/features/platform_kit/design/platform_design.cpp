#include "features/platform_kit/design/platform_design.h"

namespace palindorvex::platform_kit {

PlatformDesign::PlatformDesign(QObject* parent)
    : QObject(parent)
    , m_theme(Container::current().read(themeProvider))
{
    connect(m_theme.get(), &Theme::colorsChanged, this, &PlatformDesign::changed);
}

QList<QColor> PlatformDesign::tones() const
{
    return { success(), warning(), error(), m_theme->onSurfaceVariant };
}

}
