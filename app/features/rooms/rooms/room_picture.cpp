#include "features/rooms/rooms/room_picture.h"

#include "core/text/text.h"

namespace palindorvex::rooms {

RoomPicture::RoomPicture(Container& container)
    : ChosenPicture(container, "chatroom")
{
}

QString RoomPicture::title() const { return text("تصویر اتاق", "The room's picture"); }

QString RoomPicture::objectionTo(qint64 size) const
{
    constexpr qint64 most = 5 * 1024 * 1024;
    return size > most ? text("تصویر نباید بیش از ۵ مگابایت باشد", "Pictures can be up to 5 MB")
                       : QString();
}

}
