#pragma once

#include "features/platform/platform_controller.h"

namespace palindorvex::platform_kit {

/// Something that one piece of a page does with a messenger. It hears of its own outcome only,
/// whatever else is done meanwhile.
///
///     MessengerOrder { id: order; messenger: "bale"; onRefused: reason => … }
///     Button { busy: order.isRunning; onClicked: order.unlink() }
class MessengerOrder : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messenger MEMBER m_messenger NOTIFY changed)
    Q_PROPERTY(bool isRunning MEMBER m_isRunning NOTIFY changed)

public:
    explicit MessengerOrder(QObject* parent = nullptr);

    Q_INVOKABLE void unlink() { run(m_messengers->destroy(m_messenger)); }
    Q_INVOKABLE void removeChat(qint64 id) { run(m_messengers->destroyChat(m_messenger, id)); }
    /// Some chat is being removed, by this piece or by another one.
    Q_INVOKABLE bool isRemovingChat() const;

Q_SIGNALS:
    void changed();
    void done();
    /// With the service's words, as far as they are fit to be shown.
    void refused(const QString& reason);

private:
    QCoro::Task<> run(QCoro::Task<Outcome> order);

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    bool m_isRunning = false;
};

}
