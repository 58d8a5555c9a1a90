#pragma once

#include "features/account/base_controller.h"
#include "features/account/updates/app_update.h"
#include "features/account/updates/update_snooze.h"

namespace palindorvex::account {

/// What an update's prompt says.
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
    /// The release notes.
    QStringList points;
    /// The button's label.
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
    /// Stays until the application ends.
    bool isForcedOpen() const { return m_open == Open::Forced; }
    bool isChecking() const { return m_isChecking; }

    /// After the account has loaded: offers its update unless the user wants it later.
    Q_INVOKABLE void offerUpdate();
    /// Offers the account's update at the user's own wish.
    Q_INVOKABLE void showUpdatePrompt();
    /// Asks the service for a new version and tells the outcome.
    Q_INVOKABLE void check() { checkForUpdateNow(); }
    QCoro::Task<> checkForUpdateNow();

    /// The prompt was closed: the user wants this version later.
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
