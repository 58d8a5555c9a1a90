#pragma once

#include "core/state/operations.h"
#include "core/state/row_model.h"
#include "features/account/keys/api_key_service.h"

#include <QCoroQmlTask>

namespace palindorvex::account {

/// One line about a key: when it was used, until when it is valid, from where, for which chats.
struct ApiKeyFact {
    Q_GADGET
    QML_VALUE_TYPE(apiKeyFact)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString text MEMBER text)
public:
    QString icon;
    QString text;
    bool operator==(const ApiKeyFact&) const = default;
};

struct ApiKeyRow {
    Q_GADGET
    QML_VALUE_TYPE(apiKeyRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString prefix MEMBER prefix)
    Q_PROPERTY(QStringList scopes MEMBER scopes)
    Q_PROPERTY(QList<palindorvex::account::ApiKeyFact> facts MEMBER facts)
public:
    qint64 id = 0;
    QString name;
    QString prefix;
    QStringList scopes;
    QList<ApiKeyFact> facts;
    bool operator==(const ApiKeyRow&) const = default;
};

ApiKeyRow apiKeyRow(const ApiKey& key, const QList<ApiScope>& scopes);

/// The user's keys. They belong to the session: what became of a key is told wherever the user has
/// gone meanwhile, and the secret of a new one waits until they have seen it.
class ApiKeysController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by apiKeysControllerProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)
    Q_PROPERTY(bool canMakeKey READ canMakeKey NOTIFY changed)
    /// Why no keys can be made for now; empty while they can.
    Q_PROPERTY(QString notice READ notice NOTIFY changed)
    Q_PROPERTY(QString address READ address NOTIFY changed)
    Q_PROPERTY(QUrl documentation READ documentation NOTIFY changed)
    /// How many keys the user has, and how many they may have.
    Q_PROPERTY(QString count READ count NOTIFY changed)
    Q_PROPERTY(QString rate READ rate NOTIFY changed)
    /// The secret of the key that was just made, until the user has kept it. The service never
    /// sends it again.
    Q_PROPERTY(QString secret READ secret NOTIFY changed)
    /// What to do about a new key whose secret never arrived; empty when there is none.
    Q_PROPERTY(QString secretLost READ secretLost NOTIFY changed)

public:
    explicit ApiKeysController(std::shared_ptr<ApiKeyService> service);

    const ApiKeys& keys() const { return m_keys; }
    const LoadState& loading() const { return m_loading.state(); }
    QAbstractItemModel* rows() { return &m_rows; }
    bool isEmpty() const { return m_keys.keys.isEmpty(); }
    bool canMakeKey() const { return m_keys.canMakeKey(); }
    QString notice() const;
    const QString& address() const { return m_keys.address; }
    QUrl documentation() const;
    QString count() const;
    QString rate() const;
    const QString& secret() const { return m_secret; }
    QString secretLost() const;

    Q_INVOKABLE void load() { read(); }
    QCoro::Task<Outcome> read();

    /// Makes a key; busy with "create" until its secret is here. A form that may try again passes
    /// the same `unconfirmed` each time, so that the key isn't made twice.
    QCoro::Task<Outcome> create(ApiKeyRequest wanted,
        std::shared_ptr<UnconfirmedRecord<NewApiKey>> unconfirmed
        = std::make_shared<UnconfirmedRecord<NewApiKey>>());
    Q_INVOKABLE void forgetSecret();

    /// Revokes a key; busy with "revoke:ID".
    Q_INVOKABLE void revoke(qint64 id) { revokeKey(id); }
    QCoro::Task<Outcome> revokeKey(qint64 id);

private:
    void onReset() override;
    void show(const ApiKeys& keys);
    std::optional<NewApiKey> find(const Matches<NewApiKey>& matches) const;

    std::shared_ptr<ApiKeyService> m_service;
    ApiKeys m_keys;
    Loading m_loading;
    RowModel<ApiKeyRow> m_rows { &ApiKeyRow::id };
    QString m_secret;
    /// The id of the key whose secret never arrived; 0 when there is none.
    qint64 m_withoutSecret = 0;
};

inline const Provider<ApiKeysController> apiKeysControllerProvider { "apiKeysControllerProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<ApiKeysController>(container.read(apiKeyServiceProvider));
    } };

}
