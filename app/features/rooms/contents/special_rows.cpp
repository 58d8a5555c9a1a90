#include "features/rooms/contents/special_rows.h"

#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "features/rooms/bubble/bubble_row.h"
#include "features/rooms/rooms/room_face.h"

#include <QLocale>
#include <QRegularExpression>

namespace palindorvex::rooms {

namespace {

QString shortest(double number)
{
    return QString::number(number, 'f', QLocale::FloatingPointShortest);
}

QString fiveDecimals(double number) { return localizedDigits(QString::number(number, 'f', 5)); }

}

PlaceRow placeRow(const message::Message& message)
{
    static const QRegularExpression pair("(-?\\d+\\.?\\d*)\\s*[,،]\\s*(-?\\d+\\.?\\d*)");
    const auto kind = kindLabel("location");
    PlaceRow place { message.path.isEmpty() ? kind : message.path, kind };
    const auto found = pair.match(message.content);
    if (!found.hasMatch())
        return place;
    const double latitude = found.captured(1).toDouble();
    const double longitude = found.captured(2).toDouble();
    const auto point = shortest(latitude) + "," + shortest(longitude);
    place.details = isolateLtr(fiveDecimals(latitude)) + "، " + isolateLtr(fiveDecimals(longitude));
    place.address = "geo:" + point + "?q=" + point;
    place.webAddress = "https://www.google.com/maps/search/?api=1&query=" + point;
    return place;
}

ContactRow contactRow(const message::Message& message)
{
    static const QRegularExpression number("[+\\d][\\d\\s\\-()]{6,}");
    const auto kind = kindLabel("contact");
    const auto name = message.path.trimmed();
    ContactRow contact { .name = name.isEmpty() ? kind : name, .details = kind };
    contact.initials = RoomFace::initials(contact.name);
    if (const auto found = number.match(message.content); found.hasMatch()) {
        contact.phone = found.captured().trimmed();
        contact.details = isolateLtr(localizedDigits(contact.phone));
    }
    return contact;
}

PollRow pollRow(const message::Message& message)
{
    const auto* question = find(message.poll, "question");
    const auto* options = find(message.poll, "options");
    const auto* multiple = find(message.poll, "multiple");
    PollRow poll { question && question->is_string() ? toQString(question->get_string())
                                                     : message.content,
        message.albumItems, multiple && multiple->is_bool() && multiple->get_bool() };
    if (options && options->is_array()) {
        poll.options.clear();
        for (const auto& option : options->get_array())
            poll.options.append(option.is_string() ? toQString(option.get_string())
                                                   : QString::fromUtf8(toBytes(option)));
    }
    if (poll.question.trimmed().isEmpty())
        poll.question = kindLabel("poll");
    return poll;
}

QString Specials::kindLabel(const QString& kind) { return rooms::kindLabel(kind); }

QString Specials::kindIcon(const QString& kind) { return rooms::kindIcon(kind); }

}
