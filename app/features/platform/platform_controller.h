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
/// Messengers go by their keys, such as "telegram" or "eitaa_account". What the user does is among
/// the controller's `busy` keys until the service has answered: the key stands beside each
/// operation, with NAME for the messenger. One thing at a time is done with a messenger.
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
    /// Without a name while it is not known.
    Platform detail(const QString& name) const { return m_state.details.value(name); }
    /// How it stands with the messenger's detail.
    LoadState loading(const QString& name) const { return stateOf(m_detailLoadings, name); }
    LoadState botLogsLoading(const QString& name) const { return stateOf(m_botLogsLoadings, name); }

    /// Loads the directory.
    QCoro::Task<Outcome> index();
    /// Loads one messenger's detail. What is known of it stays meanwhile.
    QCoro::Task<Outcome> show(QString name);
    /// Replaces the messenger's row in the directory, if it has one.
    void syncDirectoryEntry(const IndexPlatform& row);

    // Connecting: "connect:NAME". An account signs in by steps, which the detail and the phone
    // numbers of the state tell.

    /// The value is a bot's token, or the phone number to which an account's code is sent.
    QCoro::Task<Outcome> store(QString name, QString value);
    QCoro::Task<Outcome> submitRubikaPlusPasskey(QString phone, QString passKey);
    QCoro::Task<Outcome> splusVerify(QString code);
    QCoro::Task<Outcome> rubikaPlusVerify(QString code);
    /// The value is the code, or the two-step password.
    QCoro::Task<Outcome> eitaaAccountVerify(QString value, bool isPassword);
    // Back to the phone number. The messenger is as it was before the first step.
    Q_INVOKABLE void resetEitaaAccountLogin();
    Q_INVOKABLE void clearSplusPhone();
    Q_INVOKABLE void clearRubikaPlusPhone();

    /// Starts a new pairing, by "qr" or "phone".
    QCoro::Task<Outcome> connectWhatsapp(QString method, QString phone = {});
    /// "check:whatsapp". Successful once WhatsApp is linked; without words while it is not yet.
    QCoro::Task<Outcome> checkWhatsappConnection();
    Q_INVOKABLE void clearPairingCode();
    /// "replies:whatsapp". Whether a reply to a channel's post also stands in the channel.
    QCoro::Task<Outcome> replyInChannels(bool isOn);

    /// "switch:NAME". Switches sending to the messenger on or off.
    QCoro::Task<Outcome> update(QString name, bool isOn);
    /// "compress:NAME". Whether videos that are too large for the messenger are compressed.
    QCoro::Task<Outcome> compressVideos(QString name, bool isOn);
    /// "unlink:NAME".
    QCoro::Task<Outcome> destroy(QString name);

    /// "repair:NAME". Lets the bot receive messages again.
    QCoro::Task<Outcome> repairBot(QString name);
    QCoro::Task<Outcome> loadBotLogs(QString name);
    /// The chats that the bot could not register within the last while.
    QCoro::Task<QList<BotLog>> recentRegisterErrors(QString name, std::chrono::milliseconds window);

    // The chats in a linked account, from which the user picks. The newest search counts, and each
    // list remembers it. They are forgotten when a chat is removed: it can be picked again.

    QCoro::Task<Outcome> loadWhatsappChats(QString type, QString search = {});
    QCoro::Task<Outcome> loadSplus(QString type, QString search = {}, bool refresh = false);
    QCoro::Task<Outcome> loadRubikaPlus(QString type, QString search = {}, bool refresh = false);
    /// `more` asks for the next page of the same search.
    QCoro::Task<Outcome> loadEitaaAccount(QString type, QString search = {}, bool more = false);
    /// The same for the account of any messenger; `refresh` has the service ask the messenger anew.
    QCoro::Task<Outcome> loadAccountChats(QString name, QString type, QString search, bool refresh);
    Q_INVOKABLE palindorvex::LoadState accountChatsLoading(
        const QString& name, const QString& type);

    // The chats that the user sends to.

    /// "refreshChats:NAME". Loads the messenger's chats again.
    QCoro::Task<Outcome> refreshChats(QString name);
    /// Looks a chat up by its link, name or number, for whoever asks. A success brings the chat.
    QCoro::Task<OutcomeWith<PreviewChat>> previewChat(QString name, QString identifier);
    /// "addChat:NAME:VALUE". The value is what a look-up or the account's list calls the chat.
    /// Gives the chat as it was saved.
    QCoro::Task<OutcomeWith<Chat>> storeChat(QString name, QString title, QString value);
    /// "removeChat:ID".
    QCoro::Task<Outcome> destroyChat(QString name, qint64 id);
    /// "chatExtras:ID".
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
    /// It is connected, unlinked or repaired at the moment.
    bool isChanging(const QString& name) const;

    /// For an Action to look with: `find` sees the messenger as it is then.
    template <class Find> auto look(const QString& name, Find find)
    {
        return Load::again(
            this, m_detailLoadings[name], [=, this] { return showEverywhere(name); },
            [=, this] { return find(detail(name)); });
    }
    /// With the directory and the account, which show the messenger, too.
    QCoro::Task<Outcome> showEverywhere(QString name);
    QCoro::Task<Outcome> loadDetail(QString name);
    /// An answer that does not describe the messenger says that nothing is connected to it. Where
    /// the directory knows better, it is a failure.
    QCoro::Task<ServiceResult<ShowResponse>> askForDetail(QString name);
    bool isConnected(const QString& name) const;
    void takeLoadedDetail(const QString& name, const Platform& detail);
    /// What an operation has brought, newer than a detail that is still loading.
    void takeDetail(Platform detail);
    void changeDetail(const QString& name, const std::function<void(Platform&)>& change);
    void changeDirectoryRow(const QString& name, const std::function<void(IndexPlatform&)>& change);
    /// Tells the directory and the account.
    void announce(const Platform& detail);

    QCoro::Task<Outcome> requestConnection(QString name, QString value, QString passKey);
    QCoro::Task<Outcome> verify(QString name, CodeRequest request, QString code);
    void takeConnection(const QString& name, const std::optional<Platform>& detail);
    void takeSignInStep(const Platform& step);
    void leaveSignIn(const QString& name);
    void forgetSignInPhone(const QString& name);
    /// The detail of an account whose code was right, until it is loaded again.
    Platform signedIn(const Platform& detail);

    void applyWhatsappPlatform(Platform detail);
    /// Loads the linked account again where its answers had no name.
    QCoro::Task<> findWhatsappName();

    /// Clears what was known of a messenger that is unlinked.
    void forget(const QString& name);

    Loading& chatsLoading(const QString& name, const QString& type);
    QCoro::Task<Outcome> loadWholeList(QString name, ChatRequest request, ChatQuery query);
    void markAsAdded(const QString& name, const QString& value);
    void forgetAccountChats(const QString& name);

    std::shared_ptr<PlatformService> m_service;
    std::shared_ptr<account::BaseController> m_account;
    PlatformState m_state;
    /// The details without the sign-ins that go on in them.
    QMap<QString, Platform> m_beforeSignIn;

    Loading m_directoryLoading;
    Loadings m_detailLoadings;
    Loadings m_botLogsLoadings;
    /// By messenger and type.
    std::map<std::pair<QString, QString>, Loading> m_chatsLoading;
};

inline const Provider<PlatformController> platformControllerProvider { "platformControllerProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<PlatformController>(container.read(platformServiceProvider),
            container.read(account::baseControllerProvider));
    } };

}
