#include "features/news/text/news_template_controller.h"

#include "core/rich_text/characters.h"
#include "core/rich_text/styling.h"

namespace palindorvex::news {

namespace {

/// The text in one line, without the invisible marks that stand around fields.
QString plain(QString text) { return text.remove(fieldMark).replace('\n', ' '); }

/// The text with round brackets, since a square one would end the link's text.
QString withoutBrackets(QString text) { return text.replace('[', '(').replace(']', ')'); }

/// The piece with the field in place of each occurrence of its key.
TextPiece withField(const TextPiece& piece, const TextInsert& field, const QString& key)
{
    TextPiece result;
    for (const auto& insert : piece) {
        if (!insert.attributes.isEmpty()) {
            result.append(insert);
            continue;
        }
        const auto texts = insert.text.split(key);
        for (qsizetype i = 0; i < texts.size(); ++i) {
            if (i > 0)
                result.append(field);
            result.append({ texts[i], {} });
        }
    }
    return result;
}

}

NewsTemplateController::NewsTemplateController()
{
    connect(this, &RichTextController::documentChanged, this, &NewsTemplateController::showParts);
}

void NewsTemplateController::setUp(const NewsTexts& names, int maximumLength)
{
    m_maximumLength = maximumLength;
    m_names.clear();
    for (const auto& [key, name] : names) {
        const auto shown = plain(name).trimmed();
        if (!key.isEmpty())
            m_names.append({ key, shown.isEmpty() ? key : shown });
    }
}

void NewsTemplateController::begin(const QString& stored)
{
    auto document = display(stored);
    document.append(TextInsert { "\n", {} });
    setDocument(RichText(document));
}

void NewsTemplateController::write(const QString& stored)
{
    RichTextController::replace(0, document().length(), display(stored));
}

QString NewsTemplateController::stored() const
{
    const auto written = plainTextOf(text());
    QString stored;
    qsizetype end = 0;
    for (const auto& field : fieldsIn(text())) {
        stored += written.mid(end, field.start - end) + field.key;
        end = field.end;
    }
    return stored + written.mid(end);
}

void NewsTemplateController::showParts()
{
    QList<NewsTemplatePart> parts;
    for (const auto& [key, name] : m_names)
        parts.append({ key, name, uses(key) });
    m_parts.update(parts);
}

void NewsTemplateController::togglePart(const QString& key)
{
    if (uses(key))
        remove(key);
    else if (const auto name = m_names.find(key))
        insertWhole({ fieldInsert(key, *name) });
}

void NewsTemplateController::wrap(const QString& mark)
{
    const auto [index, length] = selectedRange();
    auto piece = document().piece(index, length);
    piece.prepend({ mark, {} });
    piece.append({ mark, {} });
    const auto end = document().length();
    insertWhole(piece);
    if (document().length() == end)
        return;
    const auto start = length > 0 ? index : index + mark.size();
    updateSelection(int(start), int(length > 0 ? index + lengthOf(piece) : start));
}

void NewsTemplateController::insertLink(const QString& text, const QString& address)
{
    const auto selected = selectedText();
    const auto words = selected.plainText();
    TextPiece piece { { "[", {} } };
    qsizetype end = 0;
    for (const auto& field : fieldsIn(selected.inserts())) {
        const auto name = plain(words.mid(field.start, field.end - field.start));
        const auto start = text.indexOf(name, end);
        if (start < 0)
            continue;
        piece.append({ withoutBrackets(text.mid(end, start - end)), {} });
        piece.append(fieldInsert(field.key, name));
        end = start + name.size();
    }
    piece.append({ withoutBrackets(text.mid(end)) + "](", {} });
    const auto name = m_names.find(address);
    piece.append(name ? fieldInsert(address, *name) : TextInsert { address, {} });
    piece.append(TextInsert { ")", {} });
    insertWhole(piece);
}

QString NewsTemplateController::selectedWords() const
{
    return plain(selectedText().plainText()).trimmed();
}

void NewsTemplateController::replace(qsizetype index, qsizetype length, const TextPiece& piece)
{
    const auto wanted = clamped(index, length);
    const auto range = NewsTemplateGuard(text()).edited({ wanted.index, wanted.length });
    const auto written = cleaned(piece);
    // A stored template may be longer than the limit. What is there is never cut; it just can't
    // grow.
    const auto room = m_maximumLength - (document().length() - 1 - range.length);
    const auto fitting = this->fitting(written, std::max(room, range.length));
    const bool isRefused = fitting.isEmpty() && !written.isEmpty();
    RichTextController::replace(range.index, isRefused ? 0 : range.length, fitting);
}

void NewsTemplateController::formatSelection(const QString& attribute, const QVariant&)
{
    static const QHash<QString, QString> marks { { Attribute::bold, "**" },
        { Attribute::italic, "__" }, { Attribute::underline, "--" }, { Attribute::strike, "~~" },
        { "quote", "##" }, { "hidden", "||" } };
    if (marks.contains(attribute))
        wrap(marks[attribute]);
}

TextSelection NewsTemplateController::settled(const TextSelection& wanted, bool isStep) const
{
    return NewsTemplateGuard(text()).selected(wanted, selection(), isStep);
}

TextPiece NewsTemplateController::display(const QString& stored) const
{
    TextPiece piece { { cleanText(stored).remove(fieldMark), {} } };
    for (const auto& [key, name] : m_names)
        piece = withField(piece, fieldInsert(key, name), key);
    return piece;
}

TextPiece NewsTemplateController::cleaned(const TextPiece& piece) const
{
    const auto written = plainTextOf(piece);
    TextPiece cleaned;
    const auto append = [&](qsizetype start, qsizetype end) {
        const auto text = written.mid(start, end - start).remove(fieldMark);
        if (!text.isEmpty())
            cleaned.append({ text, {} });
    };
    qsizetype end = 0;
    for (const auto& field : fieldsIn(piece)) {
        // Text that is typed beside a field inherits its attributes: only what also has its name is
        // the field.
        const auto name = m_names.find(field.key);
        if (!name || written.mid(field.start + 1, field.end - field.start - 2) != *name)
            continue;
        append(end, field.start);
        cleaned.append(fieldInsert(field.key, *name));
        end = field.end;
    }
    append(end, written.size());
    return cleaned;
}

TextPiece NewsTemplateController::fitting(const TextPiece& piece, qsizetype room) const
{
    TextPiece fitting;
    for (const auto& insert : piece) {
        if (insert.text.size() <= room) {
            fitting.append(insert);
            room -= insert.text.size();
            continue;
        }
        const auto length = insert.attributes.isEmpty() ? wholeCharacters(insert.text, room) : 0;
        if (length > 0)
            fitting.append({ insert.text.left(length), {} });
        break;
    }
    return fitting;
}

void NewsTemplateController::insertWhole(const TextPiece& piece)
{
    const auto [index, length] = selectedRange();
    if (document().length() - 1 - length + lengthOf(piece) <= m_maximumLength)
        replace(index, length, piece);
}

bool NewsTemplateController::uses(const QString& key) const
{
    const auto fields = fieldsIn(text());
    return std::ranges::find(fields, key, &TemplateField::key) != fields.end();
}

/// Removes the field wherever it stands, each time with the space before it.
void NewsTemplateController::remove(const QString& key)
{
    auto fields = fieldsIn(text());
    fields.removeIf([&](const TemplateField& field) { return field.key != key; });
    for (auto& field : fields) {
        if (field.start > 0 && document().at(field.start - 1) == u' ')
            --field.start;
    }
    TextPiece kept;
    for (qsizetype i = 1; i < fields.size(); ++i)
        kept += document().piece(fields[i - 1].end, fields[i].start - fields[i - 1].end);
    const auto start = fields.first().start;
    replace(start, fields.last().end - start, kept);
}

}
