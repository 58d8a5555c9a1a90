#include "core/design/fonts.h"

#include <QDirIterator>
#include <QFont>
#include <QFontDatabase>
#include <QResource>

using namespace Qt::StringLiterals;

namespace palindorvex {

void loadFonts()
{
    QDirIterator files(u":/assets/fonts"_s, { u"*.ttf"_s });
    // Loaded as data, the fonts stay where they lie in the program. Loaded as files, Qt would copy
    // them, and once more for each typeface in use.
    while (files.hasNext())
        QFontDatabase::addApplicationFontFromData(QResource(files.next()).uncompressedData());
    // Dana isn't free, so Vazirmatn stands in for it. Vazirmatn also has the Persian letters that
    // Poppins lacks. The emoji typefaces are named after it, or Qt would draw emoji without colour,
    // from any typeface that has them.
    const auto families = QStringList { u"Vazirmatn"_s } + emojiFamilies();
    QFont::insertSubstitutions(u"Dana"_s, families);
    QFont::insertSubstitutions(u"Poppins"_s, families);
}

const QStringList& emojiFamilies()
{
    static const QStringList families { u"Segoe UI Emoji"_s, u"Noto Color Emoji"_s,
        u"Apple Color Emoji"_s };
    return families;
}

}
