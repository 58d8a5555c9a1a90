#include "core/design/fonts.h"

#include <QDirIterator>
#include <QFont>
#include <QFontDatabase>
#include <QResource>
#include <QtEndian>

using namespace Qt::StringLiterals;

namespace palindorvex {

namespace {

/// The font as Qt should read it. On Windows, Qt takes the place of underlines with the wrong sign,
/// and would draw them through Persian letters. It also draws these lines, and those that strike
/// text out, thinner than a pixel where the font says so, and they are hardly seen.
QByteArray forThisSystem(QByteArray font)
{
#ifdef Q_OS_WIN
    const int tables = qFromBigEndian<quint16>(font.constData() + 4);
    for (int table = 0; table < tables; ++table) {
        const auto* entry = font.constData() + 12 + 16 * table;
        if (!QByteArrayView(entry, 4).startsWith("post"))
            continue;
        auto* underline = font.data() + qFromBigEndian<quint32>(entry + 8) + 8;
        qToBigEndian<qint16>(-qFromBigEndian<qint16>(underline), underline);
        auto* thickness = underline + 2;
        qToBigEndian<qint16>(qFromBigEndian<qint16>(thickness) * 3 / 2, thickness);
        break;
    }
#endif
    return font;
}

}

void loadFonts()
{
    QDirIterator files(u":/assets/fonts"_s, { u"*.ttf"_s });
    // Loaded as data, the fonts stay where they lie in the program. Loaded as files, Qt would copy
    // them, and once more for each typeface in use.
    while (files.hasNext()) {
        const auto font = QResource(files.next()).uncompressedData();
        QFontDatabase::addApplicationFontFromData(forThisSystem(font));
    }
    // Dana isn't free, so Vazirmatn stands in for it. Vazirmatn also has the Persian letters that
    // Poppins lacks. The emoji typefaces are named after it, or Qt would draw emoji without colour,
    // from any typeface that has them.
    const auto families = QStringList { u"Vazirmatn"_s } + emojiFamilies();
    QFont::insertSubstitutions(u"Dana"_s, families);
    QFont::insertSubstitutions(u"Poppins"_s, families);
    // Windows has no typeface of this name.
    QFont::insertSubstitutions(u"monospace"_s, { u"Consolas"_s, u"Courier New"_s });
}

const QStringList& emojiFamilies()
{
    static const QStringList families { u"Segoe UI Emoji"_s, u"Noto Color Emoji"_s,
        u"Apple Color Emoji"_s };
    return families;
}

}
