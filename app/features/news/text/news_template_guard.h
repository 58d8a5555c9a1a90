#pragma once

#include "core/rich_text/edit_history.h"
#include "features/news/records/news_offer.h"

namespace palindorvex::news {

/// The invisible character that stands before and behind each field's name.
inline constexpr QChar fieldMark { 0x2063 };

/// A named field in a text, such as the headline of each story.
struct TemplateField {
    /// The place of the field in the text, including the marks around its name.
    qsizetype start = 0;
    qsizetype end = 0;
    /// The field as it is stored, such as "{title}".
    QString key;
    bool operator==(const TemplateField&) const = default;
};
QList<TemplateField> fieldsIn(const TextPiece& piece);

/// A field as a piece of text: its name between two marks. Its key is an attribute, so that two
/// fields may have the same name.
TextInsert fieldInsert(const QString& key, const QString& name);

/// Keeps the fields of a text whole, whatever is written, deleted or selected.
class NewsTemplateGuard {
public:
    explicit NewsTemplateGuard(const TextPiece& text)
        : m_fields(fieldsIn(text))
    {
    }

    struct Range {
        qsizetype index = 0;
        qsizetype length = 0;
        bool operator==(const Range&) const = default;
    };
    /// The range to replace when the user changes the `wanted` one. Text that would land inside a
    /// field lands behind it, and a range that touches a field takes all of it.
    Range edited(Range wanted) const;

    /// The selection to set when the user wants this one. A caret passes a field in one step, and a
    /// selection grows to whole fields.
    TextSelection selected(
        const TextSelection& wanted, const TextSelection& former, bool isStep) const;

private:
    const TemplateField* around(qsizetype index) const;

    QList<TemplateField> m_fields;
};

}
