#pragma once

#include "features/message/sending/sendable_chats.h"

namespace palindorvex::compose {

/// Whether a messenger takes messages now; see PlatformChatCheckbox.
class MessengerStatus : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messenger MEMBER m_messenger WRITE setMessenger NOTIFY changed)
    Q_PROPERTY(bool isOn READ isOn NOTIFY changed)
    Q_PROPERTY(QString label READ label NOTIFY changed)
    /// The types of chats that the messenger has.
    Q_PROPERTY(QStringList chatTypes READ chatTypes NOTIFY changed)

public:
    explicit MessengerStatus(QObject* parent = nullptr);

    void setMessenger(const QString& messenger);
    bool isOn() const { return m_status == true; }
    QString label() const;
    QStringList chatTypes() const;

Q_SIGNALS:
    void changed();

private:
    void follow();

    std::shared_ptr<message::SendableChats> m_chats;
    QString m_messenger;
    /// Whether sending is on; nothing while the messenger isn't connected.
    std::optional<bool> m_status;
};

}
