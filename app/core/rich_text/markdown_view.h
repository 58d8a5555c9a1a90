#pragma once

#include "core/text/direction.h"

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// Messages as others read them: in bubbles, in lists and in notices.
namespace palindorvex {

/// One line of plain text, without the marks of markdown.
QString stripMd(const QString& markdown);
/// The same, ready for a right-to-left page.
QString stripMarkdown(const QString& markdown);

/// For a Text or TextEdit of rich text, whose typeface and colours it takes. Nothing that the text
/// names is loaded, and only links to web pages, mails and calls remain links.
QString markdownToHtml(const QString& markdown);

/// The same for views.
class Markdown : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE QString plain(const QString& markdown) const { return stripMd(markdown); }
    Q_INVOKABLE QString html(const QString& markdown) const { return markdownToHtml(markdown); }
    /// The HTML as a reader shows it: its links in that colour, its emoji whole.
    Q_INVOKABLE QString shown(const QString& html, const QColor& linkColor) const;
};

}
