#pragma once

#include "core/state/operations.h"
#include "features/account/base_controller.h"
#include "features/platform/platform_service.h"
#include "features/platform/platform_state.h"

#include <map>

namespace palindorvex::platform {

/// The user's messengers: the directory, the detail of each one that was opened, and everything
/// that can be done with them and their chats.
///
/// A messenger is named by its key, such as "telegram" or "eitaa_account". While an operation runs,
/// the controller is busy with the key in its comment, where NAME stands for the messenger. One
/// thing at a time is done with a messenger.
class PlatformController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by platformControllerProvider")
    Q_PROPERTY(palindorvex::platform::PlatformState state READ state NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState directoryLoading READ directoryLoading NOTIFY changed)

public:
    PlatformController(
        std::shared_ptr<PlatformService> service, std::shared_ptr<account::BaseController> account);

    const PlatformState& state() const { return m_state; }
    const LoadState& directoryLoading() const { return m_directoryLoading.state(); }
    /// The detail of that messenger; its `name` is empty while it is not known.
    Platform detail(const QString& name) const { return m_state.details.value(name); }
    /// Whether the messenger's detail is being loaded, and why that failed.
    LoadState loading(const QString& name) const { return stateOf(m_detailLoadings, name); }
    LoadState botLogsLoading(const QString& name) const { return stateOf(m_botLogsLoadings, name); }

    /// Loads the directory.
    QCoro::Task<Outcome> index();
    /// Loads one messenger's detail. The old detail stays until the new one is there.
    QCoro::Task<Outcome> show(QString name);
    /// Replaces the messenger's row in the directory, if it has one.
    void syncDirectoryEntry(const IndexPlatform& row);

    // Connecting a messenger; busy with "connect:NAME". An account signs in step by step: its
    // detail and the phone numbers in `state` tell which step is due.

    /// Connects a bot by its token, or has a code sent to an account's phone number.
    QCoro::Task<Outcome> store(QString name, QString value);
    QCoro::Task<Outcome> submitRubikaPlusPasskey(QString phone, QString passKey);
    QCoro::Task<Outcome> splusVerify(QString code);
    QCoro::Task<Outcome> rubikaPlusVerify(QString code);
    /// Goes on with the sign-in by the code, or by the two-step password.
    QCoro::Task<Outcome> eitaaAccountVerify(QString value, bool isPassword);
    // These three lead back to the phone number: the messenger is as it was before the first step.
    Q_INVOKABLE void resetEitaaAccountLogin();
    Q_INVOKABLE void clearSplusPhone();
    Q_INVOKABLE void clearRubikaPlusPhone();

    /// Starts a new pairing, by "qr" or "phone".
    QCoro::Task<Outcome> connectWhatsapp(QString method, QString phone = {});
    /// Asks whether WhatsApp is linked by now; busy with "check:whatsapp". While it isn't, the
    /// outcome is neither a success nor a failure with words.
    QCoro::Task<Outcome> checkWhatsappConnection();
    Q_INVOKABLE void clearPairingCode();
    /// Sets whether a reply to a channel's post also stands in the channel; busy with
    /// "replies:whatsapp".
    QCoro::Task<Outcome> replyInChannels(bool isOn);

    /// Switches sending to the messenger on or off; busy with "switch:NAME".
    QCoro::Task<Outcome> update(QString name, bool isOn);
    /// Sets whether videos that are too large for the messenger are compressed; busy with
    /// "compress:NAME".
    QCoro::Task<Outcome> compressVideos(QString name, bool isOn);
    /// Unlinks the messenger; busy with "unlink:NAME".
    QCoro::Task<Outcome> destroy(QString name);

    /// Lets the bot receive messages again; busy with "repair:NAME".
    QCoro::Task<Outcome> repairBot(QString name);
    QCoro::Task<Outcome> loadBotLogs(QString name);
    /// The chats that the bot could not register within the last `window`.
    QCoro::Task<QList<BotLog>> recentRegisterErrors(QString name, std::chrono::milliseconds window);

    // The chats in a linked account, from which the user picks. Only the newest search writes its
    // answer, and each list remembers what was searched for. When the user removes a saved chat,
    // these lists are forgotten: they would still show the chat as added.

    QCoro::Task<Outcome> loadWhatsappChats(QString type, QString search = {});
    QCoro::Task<Outcome> loadSplus(QString type, QString search = {}, bool refresh = false);
    QCoro::Task<Outcome> loadRubikaPlus(QString type, QString search = {}, bool refresh = false);
    /// `more` asks for the next page of the same search.
    QCoro::Task<Outcome> loadEitaaAccount(QString type, QString search = {}, bool more = false);
    /// Loads a list of any account. `refresh` has the service ask Soroush Plus or Rubika anew.
    QCoro::Task<Outcome> loadAccountChats(QString name, QString type, QString search, bool refresh);
    Q_INVOKABLE palindorvex::LoadState accountChatsLoading(
        const QString& name, const QString& type);

    // The chats that the user sends to.

    /// Loads the messenger's detail with its chats again; busy with "refreshChats:NAME".
    QCoro::Task<Outcome> refreshChats(QString name);
    /// Looks a chat up by its link, name or number.
    QCoro::Task<OutcomeWith<PreviewChat>> previewChat(QString name, QString identifier);
    /// Saves a chat; busy with "addChat:NAME:VALUE". The value is the `identifier` of a PreviewChat
    /// or the `value` of a WhatsappChat.
    QCoro::Task<OutcomeWith<Chat>> storeChat(QString name, QString title, QString value);
    /// Removes a saved chat; busy with "removeChat:ID".
    QCoro::Task<Outcome> destroyChat(QString name, qint64 id);
    /// Saves the replacements and the signature of a chat; busy with "chatExtras:ID".
    QCoro::Task<Outcome> updateChatExtras(QString name, qint64 id,
        QList<ChatReplacement> replacements, QString signature,
        ChatSignatureOptions signatureOptions);

private:
    using CodeRequest = QCoro::Task<ServiceResult<ShowResponse>> (PlatformService::*)(QString);
    using ChatRequest
        = QCoro::Task<ServiceResult<ShowChatResponse>> (PlatformService::*)(ChatQuery);

    using Loadings = std::map<QString, Loading>;

    void onReset() override;
    static LoadState stateOf(const Loadings& loadings, const QString& name);
    /// The detail of that messenger, or null while it is not known.
    Platform* known(const QString& name);
    /// Whether the messenger is being connected, checked, repaired or unlinked.
    bool isChanging(const QString& name) const;

    /// The `look` of an Action: loads the messenger again, and has `find` say from its detail
    /// whether the change is there.
    template <class Find> auto look(const QString& name, Find find)
    {
        return Load::again(
            this, m_detailLoadings[name], [=, this] { return showEverywhere(name); },
            [=, this] { return find(detail(name)); });
    }
    /// Loads the messenger's detail, and the directory, from which the account takes its list.
    QCoro::Task<Outcome> showEverywhere(QString name);
    QCoro::Task<Outcome> loadDetail(QString name);
    /// Asks the service for the detail. An answer without one means that nothing is connected to
    /// the messenger; if the directory says that something is, the answer is a failure.
    QCoro::Task<ServiceResult<ShowResponse>> askForDetail(QString name);
    bool isConnected(const QString& name) const;
    void takeLoadedDetail(const QString& name, const Platform& detail);
    /// Takes a detail that an operation has brought, which is newer than one that is still loading.
    void takeDetail(Platform detail);
    void changeDetail(const QString& name, const std::function<void(Platform&)>& change);
    void changeDirectoryRow(const QString& name, const std::function<void(IndexPlatform&)>& change);
    /// Writes how the messenger is doing into the directory and the account.
    void announce(const Platform& detail);

    QCoro::Task<Outcome> requestConnection(QString name, QString value, QString passKey);
    QCoro::Task<Outcome> verify(QString name, CodeRequest request, QString code);
    void takeConnection(const QString& name, const std::optional<Platform>& detail);
    void takeSignInStep(const Platform& step);
    void leaveSignIn(const QString& name);
    void forgetSignInPhone(const QString& name);
    /// The detail of an account whose code was right, to be shown until it is loaded again.
    Platform signedIn(const Platform& detail);

    void applyWhatsappPlatform(Platform detail);
    /// Loads WhatsApp's detail again when it is linked, but no answer had the account's name.
    QCoro::Task<> findWhatsappName();

    /// Clears what was known of a messenger that the user has unlinked.
    void forget(const QString& name);

    Loading& chatsLoading(const QString& name, const QString& type);
    QCoro::Task<Outcome> loadWholeList(QString name, ChatRequest request, ChatQuery query);
    void markAsAdded(const QString& name, const QString& value);
    void forgetAccountChats(const QString& name);

    std::shared_ptr<PlatformService> m_service;
    std::shared_ptr<account::BaseController> m_account;
    PlatformState m_state;
    /// The details as they were before the sign-ins that are under way.
    QMap<QString, Platform> m_beforeSignIn;

    Loading m_directoryLoading;
    Loadings m_detailLoadings;
    Loadings m_botLogsLoadings;
    /// How the lists of the accounts' chats load, by messenger and type of chats.
    std::map<std::pair<QString, QString>, Loading> m_chatsLoading;
};

inline const Provider<PlatformController> platformControllerProvider { "platformControllerProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<PlatformController>(container.read(platformServiceProvider),
            container.read(account::baseControllerProvider));
    } };

}
