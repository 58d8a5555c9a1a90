#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "features/message/delivery/sent_messages.h"

#include <QCoroQmlTask>

namespace palindorvex::message {

/// Changes the text of a sent or planned message; see MessageEditor. A text that is too long for
/// one of the message's messengers is not cut off, but can't be saved.
class MessageEditing : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::RichTextController* text READ text CONSTANT)
    Q_PROPERTY(bool isOpen MEMBER m_isOpen NOTIFY changed)
    /// Whether a changed text would be lost if the editor were closed.
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)
    Q_PROPERTY(bool isSaving MEMBER m_isSaving NOTIFY changed)
    Q_PROPERTY(int limit MEMBER m_limit NOTIFY changed)
    /// Why the text can't be saved; empty when it can.
    Q_PROPERTY(QString problem READ problem NOTIFY changed)
    /// Tells the text that another device has given the message since the editor opened, when the
    /// user wanted to save another one. Their next save replaces it.
    Q_PROPERTY(QString warning MEMBER m_warning NOTIFY changed)

public:
    explicit MessageEditing(QObject* parent = nullptr);

    RichTextController* text() { return &m_text; }
    int limit() const { return m_limit; }
    bool isChanged() const { return m_isOpen && m_text.document() != m_before; }
    QString problem() const;

    Q_INVOKABLE void open(const palindorvex::message::Message& message);
    Q_INVOKABLE void close();
    /// Saves the text and tells the user how it went. After a failure, the text is still in the
    /// editor.
    Q_INVOKABLE QCoro::QmlTask save() { return send(); }

Q_SIGNALS:
    void changed();

private:
    void fill(const Message& message);
    /// Shows the text as another device may have changed it since the page was loaded, unless the
    /// user has begun to write.
    QCoro::Task<> readAgain();
    QCoro::Task<Outcome> send();

    std::shared_ptr<SentMessages> m_sent;
    RichTextController m_text;
    /// The message's text at the service, as the user has last seen it.
    QString m_stored;
    RichText m_before;
    QString m_warning;
    qint64 m_id = 0;
    int m_limit = 0;
    bool m_isOpen = false;
    bool m_isSaving = false;
};

/// Why the text of a message can't be changed; empty when it can.
QString editObstacle(const Message& message);

}
