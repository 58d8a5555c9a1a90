#include "features/platform_kit/guides/guide_row.h"

#include "features/platform_kit/design/setup_texts.h"

#include <QHash>

namespace palindorvex::platform_kit {

using platform::GuideBlock;

namespace {

QStringList pathIn(const QString& text)
{
    QStringList path;
    for (const auto& piece : text.split(u'←')) {
        if (const auto name = piece.trimmed(); !name.isEmpty())
            path.append(name);
    }
    return path;
}

QString markup(const QString& text) { return platformSetupDisplayText(text).toHtmlEscaped(); }

/// Writes the text of a tip into the row. Where the tip's label occurs in the text, it is a link.
void writeTip(GuideRow& row, const GuideBlock& tip)
{
    const auto start = tip.label.isEmpty() || tip.url.isEmpty() ? -1 : tip.text.indexOf(tip.label);
    row.markup = markup(tip.text);
    if (start < 0)
        return;
    row.url = tip.url;
    row.markup = markup(tip.text.first(start)) + "<a href=\"" + tip.url.toHtmlEscaped() + "\">"
        + markup(tip.label) + "</a>" + markup(tip.text.sliced(start + tip.label.size()));
}

QString noteIcon(const QString& name)
{
    static const QHash<QString, QString> icons { { "warning", "warning_amber_rounded" },
        { "send", "send_rounded" }, { "delete", "delete_outline_rounded" } };
    return icons.value(name, "info_outline_rounded");
}

GuideRow rowOf(const GuideBlock& block)
{
    GuideRow row { .kind = block.type, .text = platformSetupDisplayText(block.text) };
    if (block.type == "step")
        row.number = QString::number(block.number.value_or(0));
    else if (block.type == "path_box")
        row.path = pathIn(row.text);
    else if (block.type == "info_box")
        writeTip(row, block);
    else if (block.type == "note_box")
        row.icon = noteIcon(block.icon);
    else if (block.type == "copy_field" || block.type == "link_button") {
        row.label = platformSetupDisplayText(block.label);
        row.value = block.value;
        row.url = block.url;
    }
    return row;
}

}

QList<GuideRow> guideRows(const QList<GuideBlock>& blocks)
{
    static const QStringList kinds { "body_text", "step", "copy_field", "path_box", "link_button",
        "info_box", "warning_box", "security_box", "note_box" };
    QList<GuideRow> rows;
    for (const auto& block : blocks) {
        if (kinds.contains(block.type))
            rows.append(rowOf(block));
    }
    return rows;
}

}
