#pragma once

#include "features/account/base_controller.h"
#include "features/account/updates/app_update.h"
#include "features/account/updates/update_snooze.h"

namespace palindorvex::account {

/// The texts of an update prompt.
struct UpdateOffer {
    Q_GADGET
    QML_VALUE_TYPE(updateOffer)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString message MEMBER message)
    Q_PROPERTY(QString runningVersion MEMBER runningVersion)
    Q_PROPERTY(QString version MEMBER version)
    Q_PROPERTY(QString versions MEMBER versions)
    Q_PROPERTY(QStringList points MEMBER points)
    Q_PROPERTY(QString action MEMBER action)
public:
    QString title;
    QString message;
    QString runningVersion;
    QString version;
    /// Both versions in one sentence, to be read aloud.
    QString versions;
    /// The release notes, point by point.
    QStringList points;
    /// The label of the button that starts the update.
    QString action;
    bool operator==(const UpdateOffer&) const = default;
};

QString updateActionLabel(const UpdateInfo& info);

/// Offers updates to the user. UpdateLayer.qml shows what is open here, once in the window.
class UpdatePrompts : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by updatePromptsProvider")
    Q_PROPERTY(palindorvex::account::UpdateOffer offer READ offer NOTIFY changed)
    Q_PROPERTY(bool isPromptOpen READ isPromptOpen NOTIFY changed)
    Q_PROPERTY(bool isForcedOpen READ isForcedOpen NOTIFY changed)
    Q_PROPERTY(bool isChecking READ isChecking NOTIFY changed)

public:
    explicit UpdatePrompts(Container& container);

    UpdateOffer offer() const;
    bool isPromptOpen() const { return m_open == Open::Prompt; }
    /// Whether the forced update covers the window. It stays until the application ends.
    bool isForcedOpen() const { return m_open == Open::Forced; }
    bool isChecking() const { return m_isChecking; }

    /// Offers the update that the loaded account names, unless the user has postponed it.
    Q_INVOKABLE void offerUpdate();
    /// Offers the update even if it was postponed, as the user has asked for it.
    Q_INVOKABLE void showUpdatePrompt();
    /// Asks the service for a new version and tells the outcome.
    Q_INVOKABLE void check() { checkForUpdateNow(); }
    QCoro::Task<> checkForUpdateNow();

    /// Closes the prompt. This version isn't offered again for three days.
    Q_INVOKABLE void postpone();
    Q_INVOKABLE void startUpdate();

private:
    enum class Open { Nothing, Prompt, Forced };
    void open(const UpdateInfo& info);

    std::shared_ptr<BaseController> m_account;
    std::shared_ptr<AppUpdate> m_update;
    UpdateSnooze m_snooze;
    UpdateInfo m_info;
    Open m_open = Open::Nothing;
    bool m_isChecking = false;
};

inline const Provider<UpdatePrompts> updatePromptsProvider { "updatePromptsProvider",
    Lifetime::Watched,
    [](Container& container) { return std::make_shared<UpdatePrompts>(container); } };

}
