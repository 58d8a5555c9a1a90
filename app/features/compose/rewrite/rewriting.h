#pragma once

#include "features/message/sending/message_controller.h"
#include "features/message/sending/message_form.h"

namespace palindorvex::compose {

/// Lets the service write the form's text anew; see RefineSheet.
class Rewriting : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// How the text shall be; its own text is filled in by itself.
    Q_PROPERTY(palindorvex::message::RefineRequest wish MEMBER m_wish NOTIFY changed)
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(bool hasResult READ hasResult NOTIFY changed)
    /// The new text in markdown, and how long it is, as words for the user.
    Q_PROPERTY(QString result READ result NOTIFY changed)
    Q_PROPERTY(QString resultLength READ resultLength NOTIFY changed)

public:
    explicit Rewriting(QObject* parent = nullptr);

    bool isBusy() const { return state().isLoadingAi; }
    QString error() const { return isBusy() || hasResult() ? QString() : m_error; }
    /// An empty text would only wipe out the old one.
    bool hasResult() const { return state().isSuccessfulAi && !result().isEmpty(); }
    QString result() const { return state().aiText; }
    QString resultLength() const;

    /// With the usual wishes.
    Q_INVOKABLE void start();
    Q_INVOKABLE void submit() { rewrite(); }
    /// Back from the result to the wishes as they were.
    Q_INVOKABLE void changeWish() { m_messages->clearAi(); }
    /// Puts the new text in place of the old one.
    Q_INVOKABLE void apply();

Q_SIGNALS:
    void changed();

private:
    const message::MessageState& state() const { return m_messages->state(); }
    QCoro::Task<> rewrite();

    std::shared_ptr<message::MessageController> m_messages;
    std::shared_ptr<RichTextController> m_editor;
    message::RefineRequest m_wish;
    QString m_error;
    Tickets m_submissions;
};

}
