#pragma once

#include "core/state/controller.h"

namespace palindorvex::message {

/// Keeps the form of a message that was sent until the service has it, even when its page was left:
/// its files are nowhere else, and only the same message, sent again, goes out once.
class UnsentForm : public Controller {
public:
    void keep(std::shared_ptr<Controller> form) { m_form = std::move(form); }
    bool isKept() const { return bool(m_form); }
    /// In the next turn, so that the form may ask for it itself.
    void letGo()
    {
        QMetaObject::invokeMethod(
            this, [form = std::exchange(m_form, nullptr)] {}, Qt::QueuedConnection);
    }

private:
    void onReset() override { m_form.reset(); }
    void onDispose() override { m_form.reset(); }

    std::shared_ptr<Controller> m_form;
};

inline const Provider<UnsentForm> unsentFormProvider { "unsentFormProvider", Lifetime::Session,
    [](Container&) { return std::make_shared<UnsentForm>(); } };

}
