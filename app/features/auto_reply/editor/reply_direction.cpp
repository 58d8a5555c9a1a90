#include "features/auto_reply/editor/reply_direction.h"

#include <QAbstractTextDocumentLayout>
#include <QQuickTextDocument>
#include <QTextBlock>
#include <QTextDocument>
#include <QTextOption>

namespace palindorvex::auto_reply {

void ReplyDirection::setField(QQuickItem* field)
{
    m_field = field;
    // Later, since the field decides by the first letter after each change.
    connect(field, SIGNAL(textChanged()), this, SLOT(follow()), Qt::QueuedConnection);
    QMetaObject::invokeMethod(this, &ReplyDirection::follow, Qt::QueuedConnection);
    Q_EMIT changed();
}

void ReplyDirection::follow()
{
    if (!m_field || !m_field->property("text").toString().remove("{name}").isRightToLeft())
        return;
    auto* document = m_field->property("textDocument").value<QQuickTextDocument*>()->textDocument();
    auto option = document->defaultTextOption();
    if (option.textDirection() == Qt::RightToLeft)
        return;
    option.setTextDirection(Qt::RightToLeft);
    // Within the text, left is where a line begins.
    if (option.alignment() & Qt::AlignRight)
        option.setAlignment(Qt::AlignLeft);
    else if (option.alignment() & Qt::AlignLeft)
        option.setAlignment(Qt::AlignRight);
    document->setDefaultTextOption(option);
    // The field draws only what it is told of.
    for (auto block = document->begin(); block.isValid(); block = block.next())
        Q_EMIT document->documentLayout()->updateBlock(block);
}

}
