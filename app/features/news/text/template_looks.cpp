/*
 * Works out how each character of a template is drawn, from the marks typed in it. Field names are
 * first masked by letters, then paired marks and links are searched in the masked text, and last
 * the fields are added at their own positions. Looks are combined as flags, so a character can be
 * bold and part of a link at once.
 */
#include "features/news/text/template_looks.h"

#include "features/news/text/news_template_guard.h"

#include <QRegularExpression>

namespace palindorvex::news {

namespace {

TemplateLook lookOf(const QString& mark)
{
    static const QHash<QString, TemplateLook> looks { { "**", TemplateLook::Bold },
        { "__", TemplateLook::Italic }, { "--", TemplateLook::Underlined },
        { "~~", TemplateLook::Struck }, { "##", TemplateLook::Quote },
        { "||", TemplateLook::Hidden } };
    return looks[mark];
}

/// The text with letters in place of each field, so that no field's name is taken for a mark.
QString withoutNames(const TextPiece& text)
{
    auto written = plainTextOf(text);
    for (const auto& field : fieldsIn(text)) {
        // The replacement has the same length, so positions in the masked text also hold in the
        // real one.
        const auto length = field.end - field.start;
        written.replace(field.start, length, QString(length, 'x'));
    }
    return written;
}

class Painter {
public:
    explicit Painter(qsizetype length)
        : looks(length)
    {
    }
    void add(qsizetype start, qsizetype end, TemplateLook look)
    {
        for (auto i = start; i < end; ++i)
            looks[i] |= look;
    }

    QList<TemplateLooks> looks;
};

}

QList<TemplateLooks> templateLooks(const TextPiece& text)
{
    // The closing mark must equal the opening one, and the shortest match wins, so "**a** b **c**"
    // gives two bold parts and leaves "b" plain.
    static const QRegularExpression marked("(\\*\\*|__|--|~~|##|\\|\\|)([\\s\\S]+?)\\1");
    static const QRegularExpression linked("\\[([^\\]\\n]+)\\]\\([^)\\n]*\\)");
    const auto written = withoutNames(text);
    Painter painter(written.size());
    for (const auto& match : marked.globalMatch(written)) {
        // For "**ab**", the characters 2 and 3 become Bold, while 0, 1, 4 and 5 become Mark.
        painter.add(match.capturedStart(2), match.capturedEnd(2), lookOf(match.captured(1)));
        painter.add(match.capturedStart(), match.capturedStart(2), TemplateLook::Mark);
        painter.add(match.capturedEnd(2), match.capturedEnd(), TemplateLook::Mark);
    }
    for (const auto& match : linked.globalMatch(written)) {
        // For "[ab](c)", the characters 1 and 2 become Link; the opening bracket and everything
        // from 3 to 6 become Mark.
        painter.add(match.capturedStart(1), match.capturedEnd(1), TemplateLook::Link);
        painter.add(match.capturedStart(), match.capturedStart(1), TemplateLook::Mark);
        painter.add(match.capturedEnd(1), match.capturedEnd(), TemplateLook::Mark);
    }
    for (const auto& field : fieldsIn(text)) {
        // The range includes the two invisible marks, so its first and last characters get Field
        // as well as FieldEdge.
        painter.add(field.start, field.end, TemplateLook::Field);
        painter.add(field.start, field.start + 1, TemplateLook::FieldEdge);
        painter.add(field.end - 1, field.end, TemplateLook::FieldEdge);
    }
    return painter.looks;
}

}
