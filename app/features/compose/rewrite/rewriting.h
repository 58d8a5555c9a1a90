#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "core/state/controller.h"
#include "features/message/sending/message_service.h"

#include <QPointer>

namespace palindorvex::compose {

/// Lets the service rewrite an editor's text; see RefineSheet.
class Rewriting : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::RichTextController* editor READ editor WRITE setEditor NOTIFY changed)
    /// The user's wishes for the new text. The old text is filled in when they are sent.
    Q_PROPERTY(palindorvex::message::RefineRequest wish MEMBER m_wish NOTIFY changed)
    Q_PROPERTY(bool isBusy MEMBER m_isBusy NOTIFY changed)
    Q_PROPERTY(QString error MEMBER m_error NOTIFY changed)
    Q_PROPERTY(bool hasResult READ hasResult NOTIFY changed)
    /// The new text in markdown, and its length in words for the user.
    Q_PROPERTY(QString result READ result NOTIFY changed)
    Q_PROPERTY(QString resultLength READ resultLength NOTIFY changed)

public:
    explicit Rewriting(QObject* parent = nullptr);

    RichTextController* editor() const { return m_editor; }
    void setEditor(RichTextController* editor) { m_editor = editor; }
    /// An empty answer is no result: it would only wipe out the old text.
    bool hasResult() const { return !m_result.isEmpty(); }
    const QString& result() const { return m_result; }
    QString resultLength() const;

    /// Begins with the usual wishes, and without a result.
    Q_INVOKABLE void start();
    Q_INVOKABLE void submit() { rewrite(); }
    /// Goes back from the result to the wishes, which are as they were.
    Q_INVOKABLE void changeWish();
    /// Puts the new text in place of the old one.
    Q_INVOKABLE void apply();

Q_SIGNALS:
    void changed();

private:
    QCoro::Task<> rewrite();

    std::shared_ptr<message::MessageService> m_service;
    QPointer<RichTextController> m_editor;
    message::RefineRequest m_wish;
    bool m_isBusy = false;
    QString m_error;
    QString m_result;
    Tickets m_submissions;
};

}
