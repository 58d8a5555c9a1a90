/*
 * Declares the highlighter that joins a template controller to the TextEdit showing its text. Both
 * must be set before anything is formatted, in either order, since each setter emits changed(),
 * which leads to update().
 */
#pragma once

#include "features/news/text/news_template_controller.h"
#include "features/news/text/template_looks.h"

#include <QColor>
#include <QPointer>
#include <QQuickItem>
#include <QSyntaxHighlighter>

namespace palindorvex::news {

/// Draws the fields and marks of a template in the TextEdit that shows it.
///
///     TemplateHighlighter { textEdit: field.textEdit; controller: root.controller }
class TemplateHighlighter : public QSyntaxHighlighter {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::news::NewsTemplateController* controller MEMBER m_controller WRITE
            setController NOTIFY changed)
    Q_PROPERTY(QQuickItem* textEdit MEMBER m_textEdit WRITE setTextEdit NOTIFY changed)
    Q_PROPERTY(QColor textColor MEMBER m_textColor NOTIFY changed)
    Q_PROPERTY(QColor fieldColor MEMBER m_fieldColor NOTIFY changed)

public:
    explicit TemplateHighlighter(QObject* parent = nullptr);

    void setController(NewsTemplateController* controller);
    void setTextEdit(QQuickItem* textEdit);

Q_SIGNALS:
    // Serves all four properties and is also connected to update(), so a new colour formats the
    // text again.
    void changed();

private:
    void update();
    void highlightBlock(const QString& text) override;
    QTextCharFormat format(TemplateLooks looks) const;

    // Becomes null when the controller is destroyed; update() then does nothing.
    QPointer<NewsTemplateController> m_controller;
    QPointer<QQuickItem> m_textEdit;
    QColor m_textColor;
    QColor m_fieldColor;
    // One entry for each character of the whole text, not of a block, so highlightBlock() must add
    // the block's position to its indexes.
    QList<TemplateLooks> m_looks;
};

}
