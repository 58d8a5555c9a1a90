#include "core/rich_text/rich_text.h"

namespace palindorvex {

namespace {

QVariant toVariant(const Json& json)
{
    if (json.is_bool())
        return json.get_bool();
    if (json.is_string())
        return toQString(json.get_string());
    if (json.is_number())
        return json.to_number<double>();
    return {};
}

Json toJsonValue(const QVariant& value)
{
    if (value.typeId() == QMetaType::Bool)
        return value.toBool();
    if (value.typeId() == QMetaType::QString)
        return toJsonString(value.toString());
    return value.toDouble();
}

Attributes readAttributes(const Json* json)
{
    Attributes attributes;
    if (!json || !json->is_object())
        return attributes;
    for (const auto& [name, value] : json->get_object()) {
        if (const auto variant = toVariant(value); variant.isValid())
            attributes.insert(toQString(name), variant);
    }
    return attributes;
}

Json writeAttributes(const Attributes& attributes)
{
    boost::json::object object;
    for (auto item = attributes.begin(); item != attributes.end(); ++item)
        object[item.key().toStdString()] = toJsonValue(item.value());
    return object;
}

}

bool Attribute::isOfLine(const QString& name) { return name == list || name == codeBlock; }

qsizetype lengthOf(const TextPiece& piece)
{
    qsizetype length = 0;
    for (const auto& insert : piece)
        length += insert.text.size();
    return length;
}

QString plainTextOf(const TextPiece& piece)
{
    QString text;
    for (const auto& insert : piece)
        text += insert.text;
    return text;
}

RichText::RichText()
    : RichText(TextPiece {})
{
}

RichText::RichText(const TextPiece& inserts)
{
    for (const auto& insert : inserts)
        append(insert);
    if (m_inserts.isEmpty() || !m_inserts.last().text.endsWith('\n'))
        append({ "\n", {} });
}

QChar RichText::at(qsizetype index) const
{
    const auto [insert, offset] = find(index);
    return m_inserts[insert].text[offset];
}

const Attributes& RichText::attributesAt(qsizetype index) const
{
    return m_inserts[find(index).first].attributes;
}

TextPiece RichText::piece(qsizetype index, qsizetype length) const
{
    TextPiece piece;
    if (length <= 0)
        return piece;
    auto [insert, offset] = find(index);
    for (; length > 0; ++insert, offset = 0) {
        const auto text = m_inserts[insert].text.mid(offset, length);
        piece.append({ text, m_inserts[insert].attributes });
        length -= text.size();
    }
    return piece;
}

void RichText::replace(qsizetype index, qsizetype length, const TextPiece& piece)
{
    Q_ASSERT(index >= 0 && length >= 0 && index + length <= m_length);
    const auto before = this->piece(0, index);
    const auto after = this->piece(index + length, m_length - index - length);
    m_inserts.clear();
    m_length = 0;
    for (const auto& part : { before, piece, after }) {
        for (const auto& insert : part)
            append(insert);
    }
}

qsizetype RichText::lineStart(qsizetype index) const
{
    return index == 0 ? 0 : plainText().lastIndexOf('\n', index - 1) + 1;
}

qsizetype RichText::lineEnd(qsizetype index) const { return plainText().indexOf('\n', index); }

std::pair<qsizetype, qsizetype> RichText::find(qsizetype index) const
{
    Q_ASSERT(index >= 0 && index < m_length);
    qsizetype insert = 0;
    while (index >= m_inserts[insert].text.size())
        index -= m_inserts[insert++].text.size();
    return { insert, index };
}

void RichText::append(const TextInsert& insert)
{
    if (insert.text.isEmpty())
        return;
    m_length += insert.text.size();
    if (!m_inserts.isEmpty() && m_inserts.last().attributes == insert.attributes)
        m_inserts.last().text += insert.text;
    else
        m_inserts.append(insert);
}

RichText Wire<RichText>::read(const Json& json)
{
    if (!json.is_array())
        throw ParseError("a list of inserts is due");
    TextPiece inserts;
    for (const auto& item : json.get_array()) {
        const auto* text = find(item, "insert");
        if (text && text->is_string())
            inserts.append(
                { toQString(text->get_string()), readAttributes(find(item, "attributes")) });
    }
    return RichText(inserts);
}

Json Wire<RichText>::write(const RichText& document)
{
    boost::json::array inserts;
    for (const auto& insert : document.inserts()) {
        boost::json::object item { { "insert", toJsonString(insert.text) } };
        if (!insert.attributes.isEmpty())
            item["attributes"] = writeAttributes(insert.attributes);
        inserts.push_back(std::move(item));
    }
    return inserts;
}

}
