#pragma once

#include "common/record.h"

#include <QVariantMap>

namespace palindorvex {

/// The formats of a piece of text, each under one of the names in `Attribute`.
using Attributes = QVariantMap;

namespace Attribute {
// Attributes of characters.
inline const QString bold = "bold";
inline const QString italic = "italic";
inline const QString underline = "underline";
inline const QString strike = "strike";
inline const QString code = "code";
inline const QString link = "link";
// Attributes of a whole line. They stand on the line break that ends it.
inline const QString list = "list";
inline const QString codeBlock = "code-block";
// Only markdownLines() sets these: the number of a line in a numbered list, and a heading.
inline const QString number = "number";
inline const QString heading = "heading";

bool isOfLine(const QString& name);
}

/// The values of the attribute "list".
namespace ListKind {
inline const QString bullet = "bullet";
inline const QString ordered = "ordered";
inline const QString checked = "checked";
inline const QString unchecked = "unchecked";
}

/// A piece of text with the same formats from end to end.
struct TextInsert {
    QString text;
    Attributes attributes;
    bool operator==(const TextInsert&) const = default;
};
using TextPiece = QList<TextInsert>;

qsizetype lengthOf(const TextPiece& piece);
QString plainTextOf(const TextPiece& piece);

/// A document with formats. It always ends with a line break of its own; indexes and lengths count
/// UTF-16 units.
class RichText {
public:
    RichText();
    /// The last line break is added when it is missing.
    explicit RichText(const TextPiece& inserts);

    const TextPiece& inserts() const { return m_inserts; }
    qsizetype length() const { return m_length; }
    bool isEmpty() const { return m_length == 1; }
    /// The text of the whole document, with its last line break.
    QString plainText() const { return plainTextOf(m_inserts); }

    QChar at(qsizetype index) const;
    const Attributes& attributesAt(qsizetype index) const;
    TextPiece piece(qsizetype index, qsizetype length) const;
    void replace(qsizetype index, qsizetype length, const TextPiece& piece);

    qsizetype lineStart(qsizetype index) const;
    /// The index of the line break that ends the line.
    qsizetype lineEnd(qsizetype index) const;

    bool operator==(const RichText&) const = default;

private:
    /// The insert that holds the character, and how far into it.
    std::pair<qsizetype, qsizetype> find(qsizetype index) const;
    void append(const TextInsert& insert);

    TextPiece m_inserts;
    qsizetype m_length = 0;
};

/// Stores a document as a list of {"insert": text, "attributes": {…}}. Inserts that are no text are
/// left out.
template <> struct Wire<RichText> {
    static RichText read(const Json& json);
    static Json write(const RichText& document);
    static QString text(const RichText& document) { return document.plainText(); }
};

}
