#include "features/account/profile/profile_picture.h"

#include "core/text/text.h"

namespace palindorvex::account {

ProfilePicture::ProfilePicture(Container& container)
    : ChosenPicture(container, "avatars")
{
}

QString ProfilePicture::title() const
{
    return text("تغییر تصویر پروفایل", "Change profile photo");
}

}
