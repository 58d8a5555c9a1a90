#include "features/platform_kit/chats/signature_tip.h"

namespace palindorvex::platform_kit {

namespace {

constexpr auto seen = "platform_signature_tip_seen";

}

SignatureTip::SignatureTip(QObject* parent)
    : QObject(parent)
    , m_preferences(Container::current().read(preferencesProvider))
    , m_isDue(m_preferences->isReadable() && !m_preferences->value(seen).toBool())
{
}

void SignatureTip::dismiss()
{
    m_isDue = false;
    m_preferences->setValue(seen, true);
    Q_EMIT changed();
}

}
