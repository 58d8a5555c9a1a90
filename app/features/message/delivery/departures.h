#pragma once

#include "core/leaving/leaving.h"
#include "features/message/sending/outbox.h"

namespace palindorvex::message {

/// Has everybody who wants to leave wait for the messages on their way.
class Departures : public Controller {
    Q_OBJECT

public:
    explicit Departures(Container& container);

    /// Each message that a page gives to the outbox.
    void follow(const std::shared_ptr<Outgoing>& outgoing);

private:
    Leaving::Watch watch() const;

    std::shared_ptr<Outbox> m_outbox;
    QList<std::weak_ptr<Outgoing>> m_followed;
};

inline const Provider<Departures> departuresProvider { "departuresProvider", Lifetime::Session,
    [](Container& container) { return std::make_shared<Departures>(container); } };

}
