#pragma once

#include "features/platform/platform_controller.h"

namespace palindorvex::platform_kit {

/// How large files may be for a messenger, and whether larger videos are compressed for it.
///
///     MessengerFileLimits { id: limits; messenger: "eitaa_account" }
class MessengerFileLimits : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messenger MEMBER m_messenger WRITE setMessenger NOTIFY changed)
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY changed)
    /// How large a file to the messenger may be, such as "تا ۵۰ مگابایت"; empty without a limit.
    Q_PROPERTY(QString sending READ sending NOTIFY changed)
    Q_PROPERTY(QString receiving READ receiving NOTIFY changed)
    Q_PROPERTY(QString note READ note NOTIFY changed)

    Q_PROPERTY(bool hasCompression READ hasCompression NOTIFY changed)
    Q_PROPERTY(bool canCompress READ canCompress NOTIFY changed)
    Q_PROPERTY(bool isCompressing READ isCompressing NOTIFY changed)
    Q_PROPERTY(QString compressionNote READ compressionNote NOTIFY changed)

public:
    explicit MessengerFileLimits(QObject* parent = nullptr);

    void setMessenger(const QString& messenger);
    bool isKnown() const { return limits().sendBytes || limits().receiveBytes; }
    QString sending() const;
    QString receiving() const;
    QString note() const;
    bool hasCompression() const { return row().videoCompression.has_value(); }
    /// Whether the compression can be switched: not while a change is being saved, nor for a
    /// messenger that isn't connected.
    bool canCompress() const;
    bool isCompressing() const;
    QString compressionNote() const;

    Q_INVOKABLE void compress(bool isOn) { save(isOn); }

Q_SIGNALS:
    void changed();

private:
    const platform::IndexPlatform& row() const;
    FileLimits limits() const { return row().fileLimits.value_or(FileLimits()); }
    QCoro::Task<> save(bool isOn);

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
};

}
