#pragma once

#include "features/message/sending/message_controller.h"

namespace palindorvex::compose {

/// The single file of the message, on its way to the service; see FileCard.
class AttachedFile : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)
    Q_PROPERTY(bool isPicture READ isPicture NOTIFY changed)
    Q_PROPERTY(bool isEditable READ isEditable NOTIFY changed)
    Q_PROPERTY(QString icon READ icon NOTIFY changed)

    Q_PROPERTY(bool isUploading READ isUploading NOTIFY changed)
    /// The upload has ended without the service having the file.
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY changed)
    /// From 0 to 1.
    Q_PROPERTY(qreal progress READ progress NOTIFY changed)
    Q_PROPERTY(QString status READ status NOTIFY changed)

public:
    explicit AttachedFile(QObject* parent = nullptr);

    bool isPicture() const;
    bool isEditable() const;
    QString icon() const;
    bool isUploading() const { return m_messages->state().isUploading; }
    bool hasFailed() const { return !isUploading() && !m_messages->state().hasMedia(); }
    qreal progress() const;
    QString status() const;

Q_SIGNALS:
    void changed();

private:
    std::shared_ptr<message::MessageController> m_messages;
    QString m_name;
};

}
