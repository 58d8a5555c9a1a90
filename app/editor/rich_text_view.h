#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "editor/document_display.h"

#include <QPointer>
#include <QQuickItem>

class QKeyEvent;

namespace palindorvex::editor {

/// Keeps the texts of a TextEdit and a controller the same: the controller gets what is typed, and
/// the TextEdit shows what happens to the controller.
///
///     TextEdit { id: edit; textFormat: TextEdit.PlainText }
///     RichTextView { textEdit: edit; controller: page.text }
///
/// The keys for formats, clipboard and undo work on the controller, too.
class RichTextView : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::RichTextController* controller READ controller WRITE setController
            NOTIFY controllerChanged)
    Q_PROPERTY(QQuickItem* textEdit READ textEdit WRITE setTextEdit NOTIFY textEditChanged)
    /// The limit that the controller has for as long as it is shown here; 0 for none.
    Q_PROPERTY(
        int maximumLength READ maximumLength WRITE setMaximumLength NOTIFY maximumLengthChanged)
    Q_PROPERTY(QColor linkColor READ linkColor WRITE setLinkColor NOTIFY lookChanged)
    /// The height of a line in pixels.
    Q_PROPERTY(qreal lineHeight READ lineHeight WRITE setLineHeight NOTIFY lookChanged)

public:
    RichTextView();
    ~RichTextView() override;

    RichTextController* controller() const { return m_controller; }
    void setController(RichTextController* controller);
    QQuickItem* textEdit() const { return m_textEdit; }
    void setTextEdit(QQuickItem* textEdit);
    int maximumLength() const { return m_maximumLength; }
    void setMaximumLength(int length);
    QColor linkColor() const { return m_look.linkColor; }
    void setLinkColor(const QColor& color);
    qreal lineHeight() const { return m_look.lineHeight; }
    void setLineHeight(qreal height);

    /// Formats the selection or what is typed next, and gives the keyboard back to the text.
    Q_INVOKABLE void format(const QString& attribute, const QVariant& value);
    Q_INVOKABLE void copy() const;
    Q_INVOKABLE void cut();
    Q_INVOKABLE void paste();
    void pastePlainText();
    /// Sets an attribute for the selection, or removes it when all of the selection has it.
    void toggle(const QString& attribute);

    bool eventFilter(QObject* watched, QEvent* event) override;

Q_SIGNALS:
    void controllerChanged();
    void textEditChanged();
    void maximumLengthChanged();
    void lookChanged();

private Q_SLOTS:
    void takeSelection();

private:
    /// A change that the TextEdit has made by itself, and that the controller doesn't know yet.
    struct Typed {
        qsizetype index = 0;
        qsizetype removed = 0;
        qsizetype added = 0;
    };

    struct Shortcut;
    static const QList<Shortcut>& shortcuts();

    void release();
    QTextDocument* target() const;
    TextSelection shownSelection() const;
    QString shownText(qsizetype index, qsizetype length) const;
    void showAll();
    void showReplaced(qsizetype index, qsizetype removed, qsizetype inserted);
    void showSelection();
    void takeTyped();
    void moveFocus(bool forward);
    bool handles(const QKeyEvent& event, bool isPressed);

    QPointer<RichTextController> m_controller;
    QPointer<QQuickItem> m_textEdit;
    int m_maximumLength = 0;
    FormatLook m_look;
    std::optional<Typed> m_typed;
    /// Whether the caret was last moved by a key, and not by the mouse.
    bool m_isKeyUsed = false;
    /// Whether the TextEdit is being changed to show the controller's text.
    bool m_isShowing = false;
};

}
