#pragma once

#include <QPointer>
#include <QQmlParserStatus>
#include <QQuickItem>
#include <QTextBlock>

namespace palindorvex {

/// Makes a field run as `directionOfLine` says. By itself, Qt follows the first letter, for which
/// it takes an emoji, and without a letter the language of the keyboard. A field that is aligned to
/// the left is for addresses, numbers and codes: it always runs from left to right.
class FieldDirection : public QObject, public QQmlParserStatus {
    Q_OBJECT
    Q_INTERFACES(QQmlParserStatus)
    QML_ELEMENT
    /// The TextField, TextArea or TextInput that is laid out.
    Q_PROPERTY(QQuickItem* field READ field WRITE setField NOTIFY changed)
    /// Whether the user aligns the text. Its lines then run as they would elsewhere.
    Q_PROPERTY(bool isAligned MEMBER m_isAligned NOTIFY changed)

public:
    using QObject::QObject;

    QQuickItem* field() const { return m_field; }
    void setField(QQuickItem* field);
    void classBegin() override { }
    void componentComplete() override;

Q_SIGNALS:
    void changed();

private Q_SLOTS:
    void follow();

private:
    Qt::Alignment alignment() const;
    bool isForCodes() const;
    Qt::LayoutDirection directionFor(const QString& line) const;
    QTextDocument* document() const;
    QTextBlockFormat formatOf(const QTextBlock& line) const;
    void layOut(QTextDocument& document);

    QPointer<QQuickItem> m_field;
    bool m_isAligned = false;
    bool m_isComplete = false;
};

}
