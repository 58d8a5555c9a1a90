#pragma once

#include "core/rich_text/rich_text.h"

#include <QColor>
#include <QTextBlock>
#include <QTextFormat>

class QTextDocument;
class QTextList;

namespace palindorvex::editor {

/// How formats look in an editor; size, typeface and colour are those of its text.
struct FormatLook {
    QColor linkColor;
    /// The height of a line in pixels.
    qreal lineHeight = 22;
};

/// The text with the characters that mean something else to Qt's document replaced one by one.
QString shownText(QString text);

/// Shows a document in Qt's own kind of document. Both always have the same length.
class DocumentDisplay {
public:
    DocumentDisplay(QTextDocument* target, const FormatLook& look);

    /// Puts a piece of the document where the target had `formerLength` characters so far.
    void show(const RichText& document, qsizetype index, qsizetype formerLength, qsizetype length);

private:
    void replaceText(const TextPiece& piece, qsizetype index, qsizetype formerLength);
    void formatCharacters(const TextPiece& piece, qsizetype index);
    void formatLines(const RichText& document, qsizetype index, qsizetype end);
    bool formatLine(QTextBlock block, const Attributes& attributes);
    QTextList* listFor(const QTextBlock& block, const Attributes& attributes);
    bool isWritten(qsizetype index, qsizetype length, const QTextCharFormat& format) const;
    QTextCharFormat characterFormat(const Attributes& attributes) const;
    QTextBlockFormat lineFormat(const Attributes& attributes) const;

    QTextDocument* m_target;
    FormatLook m_look;
};

}
