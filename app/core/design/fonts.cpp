#include "core/design/fonts.h"

#include <QDirIterator>
#include <QFont>
#include <QFontDatabase>

using namespace Qt::StringLiterals;

namespace palindorvex {

void loadFonts()
{
    QDirIterator files(u":/assets/fonts"_s, { u"*.ttf"_s });
    while (files.hasNext())
        QFontDatabase::addApplicationFont(files.next());
    // Dana isn't free; Vazirmatn stands in for it. It also has the Persian letters that Poppins
    // lacks.
    QFont::insertSubstitution(u"Dana"_s, u"Vazirmatn"_s);
    QFont::insertSubstitution(u"Poppins"_s, u"Vazirmatn"_s);
}

}
