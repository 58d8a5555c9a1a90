#include "features/platform_kit/components/code_text.h"

#include "core/design/theme.h"

#include <QClipboard>
#include <QGuiApplication>

namespace palindorvex::platform_kit {

QFont CodeText::font()
{
    QFont font("monospace");
    font.setPixelSize(Container::current().read(themeProvider)->font(14).pixelSize());
    font.setLetterSpacing(QFont::AbsoluteSpacing, 0.5);
    return font;
}

QString CodeText::copied() { return QGuiApplication::clipboard()->text().trimmed(); }

}
