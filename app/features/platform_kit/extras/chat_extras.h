#pragma once

#include "core/state/operations.h"
#include "core/state/row_model.h"
#include "features/platform/platform_controller.h"
#include "features/platform_kit/extras/replacement_entry.h"
#include "features/platform_kit/extras/signature_form.h"

#include <QCoroQmlTask>

namespace palindorvex::platform_kit {

/// The editor of what the service changes in every message to one chat: replaced texts and a
/// signature. The service learns of the user's changes only when they are saved.
class ChatExtras : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by chatExtrasProvider")
    /// The chat with the signature and the replacements that the service has.
    Q_PROPERTY(palindorvex::platform::Chat chat READ chat NOTIFY changed)
    Q_PROPERTY(QString title READ title NOTIFY changed)
    /// Why the signature and the replacements aren't applied at the moment; empty when they are.
    Q_PROPERTY(QString pausedNote READ pausedNote NOTIFY changed)
    /// The rows are entries: `required property ReplacementEntry row`.
    Q_PROPERTY(QAbstractItemModel* replacements READ replacements CONSTANT)
    Q_PROPERTY(bool canAdd READ canAdd NOTIFY changed)
    Q_PROPERTY(QString limitNote READ limitNote CONSTANT)
    Q_PROPERTY(palindorvex::platform_kit::SignatureForm* signature READ signature NOTIFY changed)
    /// Whether closing would lose a change.
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)

public:
    static constexpr int maxReplacements = 100;

    explicit ChatExtras(std::shared_ptr<platform::PlatformController> messengers);

    /// Begins to edit a chat of that messenger, with the extras that the service has.
    Q_INVOKABLE void start(const QString& messenger, const palindorvex::platform::Chat& chat);

    const platform::Chat& chat() const { return m_chat; }
    const QString& title() const { return m_chat.title; }
    QString pausedNote() const;
    QAbstractItemModel* replacements() { return &m_rows; }
    const QList<ReplacementEntry*>& entries() const { return m_rows.rows(); }
    bool canAdd() const { return m_rows.rowCount() < maxReplacements; }
    QString limitNote() const;
    SignatureForm* signature() { return m_signature; }
    bool isChanged() const;

    Q_INVOKABLE void addEntry();
    Q_INVOKABLE void removeEntry(int place);

    /// Saves the extras; busy with "save".
    QCoro::Task<Outcome> save();
    Q_INVOKABLE QCoro::QmlTask submit() { return save(); }

private:
    void setEntries(const QList<ReplacementEntry*>& entries);
    ReplacementEntry* makeEntry(const platform::ChatReplacement& stored);
    /// The replacements as the user has written them, without empty ones.
    QList<platform::ChatReplacement> written() const;

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    platform::Chat m_chat;
    RowModel<ReplacementEntry*> m_rows;
    SignatureForm* m_signature;
    QList<platform::ChatReplacement> m_stored;
};

inline const Provider<ChatExtras> chatExtrasProvider { "chatExtrasProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<ChatExtras>(container.read(platform::platformControllerProvider));
    } };

}
