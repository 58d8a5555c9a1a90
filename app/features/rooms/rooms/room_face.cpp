#include "features/rooms/rooms/room_face.h"

#include "core/text/first_character.h"

#include <QRegularExpression>

#include <array>

namespace palindorvex::rooms {

namespace {

struct Gradient {
    const char* from;
    const char* to;
};

const Gradient& gradientOf(const QString& title)
{
    static const std::array<Gradient, 5> gradients { { { "#6366F1", "#8B5CF6" },
        { "#0EA5E9", "#22D3EE" }, { "#10B981", "#34D399" }, { "#F59E0B", "#FBBF24" },
        { "#EF4444", "#F87171" } } };
    return gradients[title.isEmpty() ? 0 : title.front().unicode() % gradients.size()];
}

}

QString RoomFace::initials(const QString& title)
{
    static const QRegularExpression blanks("\\s+");
    QString initials;
    for (const auto& word : title.trimmed().split(blanks, Qt::SkipEmptyParts).mid(0, 2))
        initials += firstCharacter(word);
    return initials.isEmpty() ? "؟" : initials;
}

QColor RoomFace::from(const QString& title) { return gradientOf(title).from; }

QColor RoomFace::to(const QString& title) { return gradientOf(title).to; }

}
