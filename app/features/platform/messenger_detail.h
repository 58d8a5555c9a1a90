#pragma once

#include "features/platform/platform_controller.h"

namespace palindorvex::platform {

/// The detail of one messenger, for a view that shows it.
///
///     MessengerDetail { id: splus; messenger: "splus" }
///     DetailPage { loading: splus.loading; onRefresh: splus.load(); … splus.platform.fullname … }
class MessengerDetail : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messenger MEMBER m_messenger NOTIFY changed)
    /// The messenger's detail; its `name` is empty while it is not known.
    Q_PROPERTY(palindorvex::platform::Platform platform READ platform NOTIFY changed)
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)

public:
    explicit MessengerDetail(QObject* parent = nullptr);

    Platform platform() const { return m_messengers->detail(m_messenger); }
    bool isKnown() const { return !platform().name.isEmpty(); }
    LoadState loading() const { return m_messengers->loading(m_messenger); }
    Q_INVOKABLE void load() { m_messengers->show(m_messenger); }

Q_SIGNALS:
    void changed();

private:
    std::shared_ptr<PlatformController> m_messengers;
    QString m_messenger;
};

}
