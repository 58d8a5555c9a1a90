#include "core/rich_text/html.h"

#include "core/rich_text/characters.h"
#include "core/rich_text/styling.h"

#include <QRegularExpression>
#include <QTextBlock>
#include <QTextDocument>
#include <QTextList>
#include <QTextTable>

namespace palindorvex {

namespace {

/// A document that loads nothing: copied text may name pictures and style sheets on this computer
/// or elsewhere.
class ClosedDocument : public QTextDocument {
protected:
    QVariant loadResource(int, const QUrl&) override { return {}; }
};

bool isWebAddress(const QString& address)
{
    const auto scheme = QUrl(address).scheme();
    return scheme == "http" || scheme == "https";
}

Attributes attributesOf(const QTextCharFormat& format)
{
    Attributes attributes;
    if (format.fontWeight() > QFont::Medium)
        attributes.insert(Attribute::bold, true);
    if (format.fontItalic())
        attributes.insert(Attribute::italic, true);
    if (format.fontStrikeOut())
        attributes.insert(Attribute::strike, true);
    if (isWebAddress(format.anchorHref()))
        attributes.insert(Attribute::link, format.anchorHref());
    else if (format.fontUnderline())
        attributes.insert(Attribute::underline, true);
    return attributes;
}

QString listKindOf(const QTextBlock& block)
{
    if (block.blockFormat().marker() == QTextBlockFormat::MarkerType::Checked)
        return ListKind::checked;
    if (block.blockFormat().marker() == QTextBlockFormat::MarkerType::Unchecked)
        return ListKind::unchecked;
    const auto style = block.textList()->format().style();
    const bool isNumbered
        = style <= QTextListFormat::ListDecimal && style >= QTextListFormat::ListUpperRoman;
    return isNumbered ? ListKind::ordered : ListKind::bullet;
}

/// Many web pages draw an emoji as a picture whose description is that emoji.
QString textOf(const QTextFragment& fragment)
{
    const auto description
        = fragment.charFormat().property(QTextFormat::ImageAltText).toString().trimmed();
    const bool isEmoji
        = !description.isEmpty() && previousCharacter(description, description.size()) == 0;
    return isEmoji ? description.repeated(fragment.length()) : fragment.text();
}

QString tagsAround(const QString& text, const Attributes& attributes)
{
    static const std::pair<QString, QString> tags[]
        = { { Attribute::code, "code" }, { Attribute::strike, "s" }, { Attribute::underline, "u" },
              { Attribute::italic, "i" }, { Attribute::bold, "b" } };
    auto html = text.toHtmlEscaped().replace(QChar(QChar::LineSeparator), "<br>");
    for (const auto& [name, tag] : tags) {
        if (attributes.value(name).toBool())
            html = "<" + tag + ">" + html + "</" + tag + ">";
    }
    const auto link = attributes.value(Attribute::link).toString();
    return link.isEmpty() ? html : "<a href=\"" + link.toHtmlEscaped() + "\">" + html + "</a>";
}

QString listTag(const Attributes& line)
{
    const auto list = line.value(Attribute::list).toString();
    return list == ListKind::bullet ? "ul" : list == ListKind::ordered ? "ol" : "";
}

QString checkMark(const Attributes& line)
{
    const auto list = line.value(Attribute::list).toString();
    return list == ListKind::checked ? "☑ " : list == ListKind::unchecked ? "☐ " : "";
}

class HtmlWriter {
public:
    void write(const TextInsert& insert)
    {
        const auto lines = insert.text.split('\n');
        for (qsizetype i = 0; i < lines.size(); ++i) {
            if (i > 0)
                endLine(insert.attributes);
            m_line += tagsAround(lines[i], insert.attributes);
        }
    }

    QString finished()
    {
        openList({});
        return m_html;
    }

private:
    void endLine(const Attributes& attributes)
    {
        // Qt counts each list from 1, so a number that somebody has written is text.
        const auto number = attributes.value(Attribute::number).toString();
        const auto list = number.isEmpty() ? listTag(attributes) : QString();
        openList(list);
        const QString tag = list.isEmpty() ? "p" : "li";
        const auto mark = number.isEmpty() ? checkMark(attributes) : number + ". ";
        const auto line = mark + std::exchange(m_line, {});
        // Code runs from left to right in every text. Other programs show an empty line only with a
        // break in it, which Qt would draw as a second line.
        const QString look = attributes.contains(Attribute::codeBlock) ? " dir=\"ltr\""
            : line.isEmpty() ? " style=\"-qt-paragraph-type:empty\""
                             : "";
        m_html += "<" + tag + look + ">" + (line.isEmpty() ? "<br>" : line) + "</" + tag + ">";
    }

    void openList(const QString& tag)
    {
        if (tag == m_list)
            return;
        if (!m_list.isEmpty())
            m_html += "</" + m_list + ">";
        if (!tag.isEmpty())
            m_html += "<" + tag + ">";
        m_list = tag;
    }

    QString m_html;
    QString m_line;
    QString m_list;
};

}

QString toHtml(const RichText& document)
{
    HtmlWriter writer;
    for (const auto& insert : document.inserts())
        writer.write(insert);
    return writer.finished();
}

RichText fromHtml(const QString& html)
{
    // Qt knows only <s> for struck text, and not its other names.
    static const QRegularExpression struck(
        "<(/?)(?:del|strike)\\b", QRegularExpression::CaseInsensitiveOption);
    // Word writes the gap behind the sign of a list with these.
    static const QRegularExpression hardBlanks("\\x{00A0}[\\x{00A0} ]+");
    ClosedDocument document;
    document.setHtml(QString(html).replace(struck, "<\\1s"));
    TextPiece inserts;
    for (auto block = document.begin(); block.isValid(); block = block.next()) {
        Attributes line;
        if (block.textList())
            line.insert(Attribute::list, listKindOf(block));
        // An empty paragraph holds only a line break, which is no text.
        const bool isEmpty = block.text() == QChar(QChar::LineSeparator);
        for (auto piece = block.begin(); !piece.atEnd() && !isEmpty; ++piece) {
            const auto fragment = piece.fragment();
            inserts += styledText(cleanText(textOf(fragment)).replace(hardBlanks, " "),
                attributesOf(fragment.charFormat()), line);
        }
        inserts.append({ "\n", line });
    }
    return RichText(inserts);
}

bool isTable(const QString& html)
{
    if (!html.contains("<table", Qt::CaseInsensitive))
        return false;
    ClosedDocument document;
    document.setHtml(html);
    const auto* page = document.rootFrame();
    for (auto part = page->begin(); !part.atEnd(); ++part) {
        // Qt puts an empty line before and behind each table.
        if (!part.currentFrame() && part.currentBlock().length() > 1)
            return false;
    }
    return page->childFrames().size() == 1
        && qobject_cast<QTextTable*>(page->childFrames().first());
}

}
