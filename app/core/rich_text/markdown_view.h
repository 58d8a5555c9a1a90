#pragma once

#include "core/rich_text/rich_text.h"
#include "core/text/direction.h"

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// Messages as others read them: in bubbles, in lists and in notices.
namespace palindorvex {

/// One line of plain text, without the marks of markdown.
QString stripMd(const QString& markdown);
/// The text of stripMd() for a right-to-left page: its links, handles and numbers keep their own
/// order.
QString stripMarkdown(const QString& markdown);

/// The words of a message without marks, line by line, to be copied.
QString plainMarkdown(const QString& markdown);

/// Keeps the addresses, handles and numbers among the words in order.
TextPiece isolated(TextPiece words, bool isRightToLeft);

/// A message ready to be shown: its left-to-right pieces keep their order. Each line is a
/// paragraph, or else its first signs and numbers would follow the letters of the line above.
RichText readMarkdown(const QString& markdown);

/// A message as HTML for a Text or TextEdit, which gives it its typeface and colours. Nothing that
/// the message names is loaded, and only links to web pages, mails and calls remain links.
QString markdownToHtml(const QString& markdown);

/// Gives these functions to QML.
class Markdown : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE QString plain(const QString& markdown) const { return stripMd(markdown); }
    Q_INVOKABLE QString html(const QString& markdown) const { return markdownToHtml(markdown); }
    /// The HTML of html(), with its links in that colour and its emoji whole.
    Q_INVOKABLE QString shown(const QString& html, const QColor& linkColor) const;
};

}
