#include "features/news/news_face.h"

#include "core/text/first_character.h"

#include <numeric>

namespace palindorvex::news {

namespace {

constexpr QRgb colors[] = { 0xFF4F46E5, 0xFF0EA5E9, 0xFF14B8A6, 0xFFF59E0B, 0xFFEF4444, 0xFF8B5CF6,
    0xFF10B981, 0xFFEC4899 };

}

NewsFace newsFace(const QString& name, const QString& logo)
{
    const auto characters = name.toUcs4();
    const auto sum = std::accumulate(characters.begin(), characters.end(), quint64(0));
    const auto letter = firstCharacter(name);
    return { name, logo, letter.isEmpty() ? "?" : letter, QColor(colors[sum % std::size(colors)]) };
}

NewsFace newsFace(const NewsSource& source)
{
    return newsFace(source.name, source.logo.value_or(QString()));
}

}
