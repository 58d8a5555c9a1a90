#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "editor/document_display.h"

#include <QPointer>
#include <QQuickItem>

class QKeyEvent;

namespace palindorvex::editor {

/// Keeps a TextEdit and a controller the same: what is typed in one, and what happens to the other.
///
///     TextEdit { id: edit; textFormat: TextEdit.PlainText }
///     RichTextView { textEdit: edit; controller: page.text }
///
/// The keys for formats, clipboard and undoing work on the controller too.
class RichTextView : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::RichTextController* controller READ controller WRITE setController
            NOTIFY controllerChanged)
    Q_PROPERTY(QQuickItem* textEdit READ textEdit WRITE setTextEdit NOTIFY textEditChanged)
    /// The controller keeps to it for as long as it is shown here.
    Q_PROPERTY(
        int maximumLength READ maximumLength WRITE setMaximumLength NOTIFY maximumLengthChanged)
    Q_PROPERTY(QColor linkColor READ linkColor WRITE setLinkColor NOTIFY lookChanged)
    /// In pixels.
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

    /// Formats the selection, or what is typed next, and lets the person type on.
    Q_INVOKABLE void format(const QString& attribute, const QVariant& value);
    Q_INVOKABLE void copy() const;
    Q_INVOKABLE void cut();
    Q_INVOKABLE void paste();
    void pastePlainText();
    /// Sets the attribute, or takes it away when the whole selection has it.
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
    /// What the TextEdit changed by itself.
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
    /// The caret was last moved by a key, not by the mouse.
    bool m_isKeyUsed = false;
    /// The TextEdit changes on the controller's behalf.
    bool m_isShowing = false;
};

}
