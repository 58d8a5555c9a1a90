#include "features/platform/messenger_detail.h"

namespace palindorvex::platform {

MessengerDetail::MessengerDetail(QObject* parent)
    : QObject(parent)
    , m_messengers(Container::current().read(platformControllerProvider))
{
    connect(m_messengers.get(), &Controller::changed, this, &MessengerDetail::changed);
}

}
