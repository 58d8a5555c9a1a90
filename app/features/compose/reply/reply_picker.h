#pragma once

#include "core/state/row_model.h"
#include "features/compose/reply/message_preview.h"
#include "features/message/sending/message_controller.h"

namespace palindorvex::compose {

/// The choice of the message that the next one answers; see ReplyPickerSheet.
class ReplyPicker : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// See MessageKindFilter; empty for all.
    Q_PROPERTY(QString kind MEMBER m_kind WRITE setKind NOTIFY changed)
    Q_PROPERTY(QString search MEMBER m_search WRITE setSearch NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* messages READ messages CONSTANT)
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    /// Why the messages could not be loaded.
    Q_PROPERTY(QString error MEMBER m_error NOTIFY changed)

public:
    explicit ReplyPicker(QObject* parent = nullptr);

    void setKind(const QString& kind);
    void setSearch(const QString& search);
    QAbstractItemModel* messages() { return &m_rows; }
    int count() const { return m_rows.rowCount(); }
    bool isLoading() const { return m_messages->state().isLoadingIndex; }

    /// What is listed stays until the answer is there.
    Q_INVOKABLE void load() { load(false); }
    Q_INVOKABLE void pick(int id);

Q_SIGNALS:
    void changed();

private:
    QCoro::Task<> load(bool clear);
    void update();

    std::shared_ptr<message::MessageController> m_messages;
    QString m_kind = "mine";
    QString m_search;
    QString m_error;
    RowModel<MessagePreview> m_rows { &MessagePreview::id };
};

}
