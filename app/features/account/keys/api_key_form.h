#pragma once

#include "features/account/keys/api_keys_controller.h"
#include "features/account/keys/chat_access.h"

namespace palindorvex::account {

struct ApiScopeRow {
    Q_GADGET
    QML_VALUE_TYPE(apiScopeRow)
    Q_PROPERTY(QString scope MEMBER scope)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(bool isGiven MEMBER isGiven)
public:
    QString scope;
    QString label;
    bool isGiven = false;
    bool operator==(const ApiScopeRow&) const = default;
};

/// The choices for how many days a key is valid; 0 for no end. The first one is preselected.
QList<int> validityChoices(qint64 mostDays);

/// A new key as the user describes it.
class ApiKeyForm : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by apiKeyFormProvider")
    Q_PROPERTY(QString name MEMBER m_name WRITE setName NOTIFY changed)
    /// The IP addresses from which the key may be used, separated by blanks or commas.
    Q_PROPERTY(QString addresses MEMBER m_addresses WRITE setAddresses NOTIFY changed)
    /// Whether the user picks each scope, instead of taking those that a website needs.
    Q_PROPERTY(bool isByHand READ isByHand WRITE setByHand NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* scopes READ scopes CONSTANT)
    Q_PROPERTY(bool canRestrictChats READ canRestrictChats NOTIFY changed)
    Q_PROPERTY(palindorvex::account::ChatAccess* chats READ chats CONSTANT)
    Q_PROPERTY(QStringList validities READ validities NOTIFY changed)
    /// The place of the chosen validity in `validities`.
    Q_PROPERTY(int validity MEMBER m_validity WRITE setValidity NOTIFY changed)
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)

public:
    explicit ApiKeyForm(std::shared_ptr<ApiKeysController> keys);

    void setName(const QString& name) { change(m_name, name); }
    void setAddresses(const QString& addresses) { change(m_addresses, addresses); }
    bool isByHand() const { return m_isByHand; }
    void setByHand(bool isByHand);
    QAbstractItemModel* scopes() { return &m_scopes; }
    bool canRestrictChats() const { return m_isByHand && m_keys->keys().canRestrictChats; }
    ChatAccess* chats() { return &m_chats; }
    QStringList validities() const;
    void setValidity(int validity) { change(m_validity, validity); }
    bool isChanged() const;

    /// Empties the form.
    Q_INVOKABLE void begin();
    Q_INVOKABLE void give(const QString& scope, bool isGiven);
    /// Makes the key. While something is missing, nothing is sent and the outcome says what it is.
    Q_INVOKABLE QCoro::QmlTask submit() { return create(); }
    QCoro::Task<Outcome> create();

private:
    template <class Value> void change(Value& held, const Value& value)
    {
        if (std::exchange(held, value) != value)
            touch();
    }
    void showScopes();
    bool isRestricted() const { return canRestrictChats() && !m_chats.isForAll(); }
    ApiKeyRequest request() const;
    /// What the user still has to fill in; empty when nothing is missing.
    QString missingIn(const ApiKeyRequest& request) const;

    std::shared_ptr<ApiKeysController> m_keys;
    std::shared_ptr<UnconfirmedRecord<NewApiKey>> m_unconfirmed;
    QString m_name;
    QString m_addresses;
    bool m_isByHand = false;
    QStringList m_given;
    RowModel<ApiScopeRow> m_scopes { &ApiScopeRow::scope };
    ChatAccess m_chats;
    QList<int> m_validities;
    int m_validity = 0;
};

inline const Provider<ApiKeyForm> apiKeyFormProvider { "apiKeyFormProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<ApiKeyForm>(container.read(apiKeysControllerProvider));
    } };

}
