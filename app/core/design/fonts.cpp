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
    // From the program itself: as files, they would be copied, and again by each typeface in use.
    while (files.hasNext())
        QFontDatabase::addApplicationFontFromData(QResource(files.next()).uncompressedData());
    // Dana isn't free; Vazirmatn stands in for it. It also has the Persian letters that Poppins
    // lacks. Named after it, the emoji are drawn in colour, not from any typeface that has them.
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
