#include "features/scenes/drawing/examples.h"

#include "core/text/text.h"

namespace palindorvex::scenes {

QString exampleBot() { return text("فروشگاه من", "My shop"); }

QString exampleChat(bool isChannel)
{
    return isChannel ? text("کانال من", "My Channel") : text("گروه من", "My Group");
}

}
