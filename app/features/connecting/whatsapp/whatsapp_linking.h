#pragma once

#include "features/platform/platform_controller.h"

#include <QSizeF>

namespace palindorvex::connecting {

/// Links WhatsApp with the service as one more of the user's devices: by a QR code that their phone
/// scans, or by a code that they type into WhatsApp.
///
/// Errors of other pages' requests are not shown. WhatsappSetup is its view.
class WhatsappLinking : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by whatsappLinkingProvider")
    Q_PROPERTY(palindorvex::connecting::WhatsappLinking::Step step READ step NOTIFY changed)
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY changed)
    /// Whether the service is making a code or checking the link.
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    Q_PROPERTY(bool isChecking READ isChecking NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// The message that WhatsApp is not linked yet; empty until a check has found that.
    Q_PROPERTY(QString pending READ pending NOTIFY changed)

    Q_PROPERTY(palindorvex::connecting::WhatsappLinking::Method method READ method WRITE setMethod
            NOTIFY changed)
    /// The better method for this window. A large one belongs to a computer, whose screen the phone
    /// can scan.
    Q_PROPERTY(
        palindorvex::connecting::WhatsappLinking::Method suggested READ suggested NOTIFY changed)
    Q_PROPERTY(QSizeF window MEMBER m_window NOTIFY changed)
    /// The text of the phone number's field.
    Q_PROPERTY(QString phone READ phone WRITE setPhone NOTIFY changed)
    /// The phone number of the account that was linked before; empty if there was none.
    Q_PROPERTY(QString knownPhone READ knownPhone NOTIFY changed)

    Q_PROPERTY(QUrl picture READ picture NOTIFY changed)
    Q_PROPERTY(QString pairingCode READ pairingCode NOTIFY changed)
    /// The time at which the QR code or the code to type expires; invalid where the service doesn't
    /// say.
    Q_PROPERTY(QDateTime expiresAt READ expiresAt NOTIFY changed)

public:
    enum Step { Preparation, Choice, Scan, Number, Pairing };
    Q_ENUM(Step)
    enum Method { ByCode, ByPicture };
    Q_ENUM(Method)

    explicit WhatsappLinking(std::shared_ptr<platform::PlatformController> messengers);

    /// Begins linking. If WhatsApp was linked before (`isAgain`), the preparation is left out.
    Q_INVOKABLE void open(bool isAgain);

    Step step() const { return m_step; }
    bool canGoBack() const { return m_step != (m_isAgain ? Choice : Preparation); }
    bool isChecking() const { return isUnderWay("check:whatsapp"); }
    bool isBusy() const { return isChecking() || isUnderWay("connect:whatsapp"); }
    const QString& error() const { return m_error; }
    const QString& pending() const { return m_pending; }

    /// The chosen method, or the suggested one until the user has chosen.
    Method method() const { return m_method.value_or(suggested()); }
    void setMethod(Method method);
    Method suggested() const;
    const QString& phone() const { return m_phone; }
    void setPhone(const QString& phone);
    QString knownPhone() const;

    QUrl picture() const { return detail().qrcodePicture(); }
    const QString& pairingCode() const { return m_messengers->state().pairingCode; }
    QDateTime expiresAt() const
    {
        return detail().health().challengeExpiresAt.value_or(QDateTime());
    }

    /// Does what the current step's main button says: goes on, asks for a code, or checks the link.
    Q_INVOKABLE void goOn() { takeStep(); }
    QCoro::Task<Outcome> takeStep();
    /// Asks for a new code, unless a phone has used the last one.
    Q_INVOKABLE void renew() { renewCode(); }
    /// Goes one step back. Returns false at the first step, and stays where it is while a request
    /// runs.
    Q_INVOKABLE bool goBack();

Q_SIGNALS:
    /// Emitted when the user has chosen a method; from now on WhatsApp may become linked at any
    /// time.
    void started();
    void connected();

private:
    platform::Platform detail() const { return m_messengers->detail("whatsapp"); }
    bool isUnderWay(const QString& key) const { return m_messengers->busy().contains(key); }
    void show(Step step);
    QCoro::Task<Outcome> begin();
    QCoro::Task<Outcome> sendNumber();
    QCoro::Task<Outcome> makeCode();
    QCoro::Task<Outcome> renewCode();
    QCoro::Task<Outcome> check();
    void follow();

    std::shared_ptr<platform::PlatformController> m_messengers;
    bool m_isAgain = false;
    bool m_isConnected = false;
    Step m_step = Preparation;
    std::optional<Method> m_method;
    QSizeF m_window;
    QString m_phone;
    /// The phone number for which the last code was made.
    QString m_sentPhone;
    QString m_error;
    QString m_pending;
};

inline const Provider<WhatsappLinking> whatsappLinkingProvider { "whatsappLinkingProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<WhatsappLinking>(
            container.read(platform::platformControllerProvider));
    } };

}
