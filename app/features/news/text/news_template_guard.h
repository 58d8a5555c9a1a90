#pragma once

#include "core/rich_text/edit_history.h"
#include "features/news/records/news_offer.h"

namespace palindorvex::news {

/// Stands before and behind each field's name, and draws nothing.
inline constexpr QChar fieldMark { 0x2063 };

/// A named field in a text, such as the headline of each story.
struct TemplateField {
    /// From its first mark to behind its last.
    qsizetype start = 0;
    qsizetype end = 0;
    /// As it is stored: "{title}".
    QString key;
    bool operator==(const TemplateField&) const = default;
};
QList<TemplateField> fieldsIn(const TextPiece& piece);

/// The name between its marks. Its key goes with it, so that two fields may have the same name.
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
    /// What is written into a field lands behind it; what touches fields takes them whole.
    Range edited(Range wanted) const;

    /// A caret stands beside a field and passes it in one step; a selection grows to whole fields.
    TextSelection selected(
        const TextSelection& wanted, const TextSelection& former, bool isStep) const;

private:
    const TemplateField* around(qsizetype index) const;

    QList<TemplateField> m_fields;
};

}
