#pragma once

#include <QPointer>
#include <QQuickTextDocument>
#include <QTextBlock>

namespace palindorvex::platform_kit {

/// What a TextArea holds, letter by letter. Its own `text` has plain spaces in place of no-break
/// ones, and has lost which line ends it was given.
class ExactText : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The `textDocument` of the TextArea, whose `text` is left alone then.
    Q_PROPERTY(QQuickTextDocument* document READ document WRITE setDocument NOTIFY changed)
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY changed)

public:
    using QObject::QObject;

    QQuickTextDocument* document() const { return m_document; }
    void setDocument(QQuickTextDocument* document);
    const QString& text() const { return m_text; }
    void setText(const QString& text);
    /// A part of it, as its letters are.
    Q_INVOKABLE void copy(int start, int end) const;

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
    /// As the document has it since it was last in order with the text.
    QString m_shown;
};

}
