#include "core/text/first_character.h"

#include <QTextBoundaryFinder>

namespace palindorvex {

QString firstCharacter(const QString& text)
{
    const auto isUnseen = [](QChar character) {
        return character.isSpace() || character.category() == QChar::Other_Format;
    };
    const auto start = std::ranges::find_if_not(text, isUnseen) - text.begin();
    const auto seen = text.sliced(start);
    return seen.left(QTextBoundaryFinder(QTextBoundaryFinder::Grapheme, seen).toNextBoundary());
}

}
