#pragma once

#include <QPointer>
#include <QQuickTextDocument>
#include <QTextDocument>

namespace palindorvex::platform_kit {

/// The text of a TextArea with its no-break spaces. The TextArea's own `text` has plain spaces in
/// their place, and a search with those would not find the text in a message.
class ExactText : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The `textDocument` of the TextArea. Its `text` must not be set as well.
    Q_PROPERTY(QQuickTextDocument* document READ document WRITE setDocument NOTIFY changed)
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY changed)

public:
    using QObject::QObject;

    QQuickTextDocument* document() const { return m_document; }
    void setDocument(QQuickTextDocument* document);
    const QString& text() const { return m_text; }
    void setText(const QString& text);

Q_SIGNALS:
    void changed();
    /// The user has written something.
    void edited();

private:
    QTextDocument* letters() const { return m_document->textDocument(); }
    void fill();
    void follow();

    QPointer<QQuickTextDocument> m_document;
    QString m_text;
    /// The document's text when follow() last ran.
    QString m_shown;
    bool m_isFilling = false;
};

}
