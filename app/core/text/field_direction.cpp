#include "core/text/field_direction.h"

#include "core/text/direction.h"

#include <QGuiApplication>
#include <QQuickTextDocument>
#include <QTextDocument>

#include <private/qquicktextinput_p_p.h>
#include <private/qtextdocument_p.h>

namespace palindorvex {

void FieldDirection::setField(QQuickItem* field)
{
    m_field = field;
    connect(field, SIGNAL(textChanged()), this, SLOT(follow()));
    connect(field, SIGNAL(effectiveHorizontalAlignmentChanged()), this, SLOT(follow()));
    follow();
    Q_EMIT changed();
}

void FieldDirection::componentComplete()
{
    // The field may be gone: a page can be closed while it is being made.
    if (!m_field)
        return;
    m_isComplete = true;
    follow();
}

void FieldDirection::follow()
{
    // A field that is laid out before it has its first text would tell that its text is empty.
    if (!m_isComplete)
        return;
    if (auto* lines = document())
        layOut(*lines);
    if (auto* line = qobject_cast<QQuickTextInput*>(m_field)) {
        const auto direction = directionFor(line->text());
        auto* field = QQuickTextInputPrivate::get(line);
        if (std::exchange(field->m_layoutDirection, direction) != direction)
            field->updateLayout();
    }
}

Qt::Alignment FieldDirection::alignment() const
{
    return Qt::Alignment(m_field->property("effectiveHorizontalAlignment").toInt());
}

bool FieldDirection::isForCodes() const { return !m_isAligned && alignment() == Qt::AlignLeft; }

Qt::LayoutDirection FieldDirection::directionFor(const QString& line) const
{
    return isForCodes() ? Qt::LeftToRight : directionOfLine(line);
}

/// The lines of a TextArea; null for a field of one line.
QTextDocument* FieldDirection::document() const
{
    const auto* document = m_field->property("textDocument").value<QQuickTextDocument*>();
    return document ? document->textDocument() : nullptr;
}

QTextBlockFormat FieldDirection::formatOf(const QTextBlock& line) const
{
    QTextBlockFormat format;
    format.setLayoutDirection(directionFor(line.text()));
    if (m_isAligned) {
        format.setAlignment(alignment() | Qt::AlignAbsolute);
        return format;
    }
    // Every line begins at the same side of the field, also one that runs the other way.
    const bool isTurned = format.layoutDirection() != QGuiApplication::layoutDirection();
    format.setAlignment(isTurned && !isForCodes() ? Qt::AlignTrailing : Qt::AlignLeading);
    return format;
}

void FieldDirection::layOut(QTextDocument& document)
{
    const auto next = [this](QTextBlock line) {
        while (line.isValid() && line.blockFormat() == formatOf(line))
            line = line.next();
        return line;
    };
    auto line = next(document.begin());
    if (!line.isValid())
        return;
    // A change of formats through Qt's public interface would become a step that the user can undo.
    auto* lines = QTextDocumentPrivate::get(&document);
    lines->beginEditBlock();
    for (; line.isValid(); line = next(line)) {
        auto* data = lines->blockMap().fragment(line.fragmentIndex());
        data->format = lines->formatCollection()->indexForFormat(formatOf(line));
        lines->documentChange(line.position(), line.length());
    }
    lines->endEditBlock();
}

}
