#pragma once

#include <QQuickWindow>
#include <QTextLayout>

#if QT_VERSION >= QT_VERSION_CHECK(6, 7, 0)
#include <QSGTextNode>
#else
#include <QtQuick/private/qquicktextnode_p.h>
#endif

namespace palindorvex::rooms {

// The scene's node that draws laid out text was private before Qt 6.7.
#if QT_VERSION >= QT_VERSION_CHECK(6, 7, 0)

using TextNode = QSGTextNode;

/// The item's node, without what it has drawn so far.
inline TextNode* emptyTextNode(QSGNode* old, QQuickItem& item)
{
    auto* node = old ? static_cast<TextNode*>(old) : item.window()->createTextNode();
    node->setRenderType(QQuickWindow::textRenderType() == QQuickWindow::NativeTextRendering
            ? TextNode::NativeRendering
            : TextNode::QtRendering);
    node->clear();
    return node;
}

inline void addText(
    TextNode& node, QPointF place, QTextLayout& text, const QColor& color, const QColor& links)
{
    node.setColor(color);
    node.setLinkColor(links);
    node.addTextLayout(place, &text);
}

#else

using TextNode = QQuickTextNode;

inline TextNode* emptyTextNode(QSGNode* old, QQuickItem& item)
{
    auto* node = old ? static_cast<TextNode*>(old) : new TextNode(&item);
    node->setUseNativeRenderer(QQuickWindow::textRenderType() == QQuickWindow::NativeTextRendering);
    node->deleteContent();
    return node;
}

inline void addText(
    TextNode& node, QPointF place, QTextLayout& text, const QColor& color, const QColor& links)
{
    node.addTextLayout(place, &text, color, QQuickText::Normal, {}, links);
}

#endif

}
