#pragma once

#include "core/state/controller.h"
#include "features/account/base_controller.h"
#include "features/platform/platform_service.h"
#include "features/platform/platform_state.h"

namespace palindorvex::platform {

/// How one operation went, for whoever started it. Empty when it was not done, since the same was
/// under way already, or when something newer made it pointless.
struct Outcome {
    bool isSuccessful = false;
    /// The service's words, or the reason of a failure.
    QString message;
};

/// The user's messengers: the directory, one messenger in detail, and everything that can be done
/// with them and their chats.
///
/// Messengers go by their keys, such as "telegram" or "eitaa_account". Operations write what they
/// learn into the state and never fail to their caller. A refused operation changes nothing but the
/// message.
class PlatformController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by platformControllerProvider")
    Q_PROPERTY(palindorvex::platform::PlatformState state READ state NOTIFY changed)

public:
    PlatformController(
        std::shared_ptr<PlatformService> service, std::shared_ptr<account::BaseController> account);

    const PlatformState& state() const { return m_state; }

    /// Loads the directory.
    QCoro::Task<Outcome> index();
    /// Loads one messenger, whose page is on show from here on.
    QCoro::Task<Outcome> show(QString name);
    /// Replaces the messenger's row in the directory, if it has one.
    void syncDirectoryEntry(const IndexPlatform& row);

    // Connecting. An account signs in by steps, which the detail and the phone numbers of the state
    // tell.

    /// The value is a bot's token, or the phone number to which an account's code is sent.
    QCoro::Task<Outcome> store(QString name, QString value);
    QCoro::Task<Outcome> submitRubikaPlusPasskey(QString phone, QString passKey);
    QCoro::Task<Outcome> splusVerify(QString code);
    QCoro::Task<Outcome> rubikaPlusVerify(QString code);
    /// The value is the code, or the two-step password.
    QCoro::Task<Outcome> eitaaAccountVerify(QString value, bool isPassword);
    // Back to the phone number.
    Q_INVOKABLE void resetEitaaAccountLogin();
    Q_INVOKABLE void clearSplusPhone();
    Q_INVOKABLE void clearRubikaPlusPhone();

    /// Starts a new pairing, by "qr" or "phone".
    QCoro::Task<Outcome> connectWhatsapp(QString method, QString phone = {});
    /// Successful once WhatsApp is linked.
    QCoro::Task<Outcome> checkWhatsappConnection();
    Q_INVOKABLE void clearPairingCode();

    /// Switches sending to the messenger on or off.
    QCoro::Task<Outcome> update(QString name, bool isOn);
    /// Unlinks the messenger.
    QCoro::Task<Outcome> destroy(QString name);

    /// Lets the bot receive messages again.
    QCoro::Task<Outcome> repairBot(QString name);
    QCoro::Task<Outcome> repairTelegram() { return repairBot("telegram"); }
    QCoro::Task<Outcome> loadBotLogs(QString name);
    /// The chats that the bot could not register within the last while.
    QCoro::Task<QList<BotLog>> recentRegisterErrors(QString name, std::chrono::milliseconds window);

    // The chats in a linked account, from which the user picks.

    QCoro::Task<> loadWhatsappChats(QString type, QString search = {});
    QCoro::Task<> loadSplus(QString type, QString search = {}, bool refresh = false);
    QCoro::Task<> loadRubikaPlus(QString type, QString search = {}, bool refresh = false);
    /// `more` asks for the next page of the same search.
    QCoro::Task<> loadEitaaAccount(QString type, QString search = {}, bool more = false);

    // The chats that the user sends to.

    /// Loads the messenger's chats again.
    QCoro::Task<Outcome> refreshChats(QString name);
    /// Looks a chat up by its link, name or number.
    QCoro::Task<Outcome> previewChat(QString name, QString identifier);
    Q_INVOKABLE void clearPreview();
    /// The value is what a look-up or the account's list calls the chat.
    QCoro::Task<Outcome> storeChat(QString name, QString title, QString value);
    QCoro::Task<Outcome> destroyChat(int id);
    QCoro::Task<Outcome> updateChatExtras(int id, QList<ChatReplacement> replacements,
        QString signature, ChatSignatureOptions signatureOptions);

private:
    class Operation;
    using CodeRequest = QCoro::Task<ServiceResult<ShowResponse>> (PlatformService::*)(QString);
    using ChatLists = AccountChatsByType PlatformState::*;
    using ChatRequest
        = QCoro::Task<ServiceResult<ShowChatResponse>> (PlatformService::*)(ChatQuery);

    /// Whether the messenger's page was opened last, or none was.
    bool isOnShow(const QString& name) const;
    /// The detail of that messenger, or null when another one is on show.
    Platform* shown(const QString& name);
    void showDetail(const QString& name, const Platform& detail);
    void takeShownDetail(const QString& name, const Platform& detail);
    void reloadSoon(const QString& name);
    /// Puts the detail's on or off and its health into the directory.
    void patchRowFrom(const Platform& detail);

    QCoro::Task<Outcome> requestConnection(QString name, QString value, QString passKey);
    void takeConnection(const QString& name, const StoreResponse& answer, Operation& operation);
    void takePassKeyStep(StoreResponse answer, Operation& operation);
    /// False when the account doesn't wait for a code.
    bool takeCodeStep(const Platform& detail);
    void takeConnected(const QString& name, const Platform& detail);
    void takeEitaaAccount(const Platform& detail);
    Platform withKnownChats(Platform detail);
    QCoro::Task<Outcome> verify(QString name, CodeRequest request, QString code);
    /// The detail of an account whose code was right, until it is loaded again.
    Platform signedIn(const Platform& detail);
    /// The answers of a sign-in that is under way don't count any more.
    void abandonSignIn();

    void applyWhatsappPlatform(Platform detail);
    /// Also drops the answers about it that are on their way.
    void forgetWhatsappLink();
    /// Looks for the linked account's name where the answers had none.
    QCoro::Task<> hydrateWhatsappProfile();

    /// Clears what was known of a messenger that is unlinked.
    void forget(const QString& name);

    QCoro::Task<> loadAccountChats(ChatLists lists, ChatRequest request, ChatQuery query);
    AccountChats& startLoad(AccountChats& list);
    /// The list, unless something newer happened to it.
    AccountChats* endLoad(AccountChatsByType& lists, const QString& type, quint64 load);
    void markAsAdded(const QString& name, const QString& value);

    std::shared_ptr<PlatformService> m_service;
    std::shared_ptr<account::BaseController> m_account;
    PlatformState m_state;
    /// The messenger whose page was opened last.
    QString m_shown;

    Tickets m_directoryLoads;
    Tickets m_shows;
    Tickets m_signIns;
    Tickets m_whatsappLinks;
    Tickets m_profileLoads;
    Tickets m_logLoads;
    Tickets m_chatRefreshes;
    Tickets m_previews;
    Tickets m_accountChatLoads;
};

inline const Provider<PlatformController> platformControllerProvider { "platformControllerProvider",
    Lifetime::Watched, [](Container& container) {
        return std::make_shared<PlatformController>(container.read(platformServiceProvider),
            container.read(account::baseControllerProvider));
    } };

}
