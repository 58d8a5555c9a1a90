#include "features/news/text/news_preview.h"

#include "core/text/text.h"

#include <QRegularExpression>
#include <QTextDocumentFragment>

namespace palindorvex::news {

namespace {

QString hashtag(const QString& keyword)
{
    static const QRegularExpression gaps("[\\s\\x{200C}]+");
    return "#" + keyword.trimmed().replace(gaps, "_");
}

QString hashtags(const QStringList& keywords)
{
    QStringList tags;
    for (const auto& keyword : keywords)
        tags.append(hashtag(keyword));
    return tags.join(' ');
}

QString faded(QColor color, int alpha)
{
    color.setAlpha(alpha);
    return color.name(QColor::HexArgb);
}

QString span(const QString& style, const QString& text)
{
    return "<span style=\"" + style + "\">" + text.toHtmlEscaped() + "</span>";
}

struct Colors {
    QColor text;
    QColor link;

    QString marked(const QString& mark, const QString& text) const
    {
        static const QHash<QString, QString> plain { { "**", "font-weight:800" },
            { "__", "font-style:italic" }, { "~~", "text-decoration:line-through" },
            { "--", "text-decoration:underline" } };
        if (plain.contains(mark))
            return span(plain[mark], text);
        const bool isQuote = mark == "##";
        const auto ink = faded(this->text, isQuote ? 190 : 110);
        const auto ground = isQuote ? faded(link, 22) : faded(this->text, 60);
        return span("color:" + ink + ";background-color:" + ground, text);
    }
    /// A link as the preview shows it: only its label, in which words may be bold.
    QString linked(const QString& label) const
    {
        static const QRegularExpression bold("\\*\\*([\\s\\S]+?)\\*\\*");
        const auto style = "text-decoration:underline;color:" + link.name();
        QString html;
        qsizetype end = 0;
        for (const auto& match : bold.globalMatch(label)) {
            html += span(style, label.mid(end, match.capturedStart() - end))
                + span(style + ";font-weight:800", match.captured(1));
            end = match.capturedEnd();
        }
        return html + span(style, label.mid(end));
    }
};

}

QString renderNewsTemplate(const QString& stored, const NewsTexts& values)
{
    static const QRegularExpression blanksAtEnd("[ \\t]+(?=\\n)");
    static const QRegularExpression emptyTime(
        "^[^\\S\\n]*(🕒|🗓|⏰)\\x{FE0F}?[^\\S\\n]*$", QRegularExpression::MultilineOption);
    static const QRegularExpression emptyLines("\\n{3,}");
    auto text = stored;
    for (const auto& [field, value] : values)
        text.replace(field, value);
    return text.remove(blanksAtEnd).remove(emptyTime).replace(emptyLines, "\n\n").trimmed();
}

NewsTexts newsSampleValues(const QString& watch, const QStringList& keywords)
{
    const auto words = keywords.isEmpty() ? QStringList { text("خودرو", "cars") } : keywords;
    const auto name = watch.trimmed();
    return {
        { "{title}", text("افزایش ۱۰ درصدی تولید خودرو در مهر", "Car output up 10% in October") },
        { "{summary}",
            text(
                "بر اساس آمار رسمی، تولید خودروسازان در مهر نسبت به ماه قبل ده درصد بیشتر شده است.",
                "Official figures show carmakers produced ten percent more than the month before.") },
        { "{full_text}",
            text(
                "تولید خودروسازان در مهر نسبت به ماه قبل ده درصد بیشتر شد.\n\nمتن کامل فقط برای خبرگزاری‌هایی فرستاده می‌شه که بازنشر با ذکر منبع رو آزاد گذاشتن؛ بقیه خلاصه‌ی خبر.",
                "Car makers produced ten percent more in Mehr than the month before.\n\nThe full text is sent only for agencies that allow reuse with credit; the others send their summary.") },
        { "{source}", text("توسکا", "Tooska") },
        { "{link}", "https://tooska.example/news" },
        { "{time}", text("۱۰:۳۰، ۵ آبان", "10:30, Oct 27") },
        { "{clock}", "۱۰:۳۰" },
        { "{date}", "۵ آبان ۱۴۰۵" },
        { "{weekday}", text("دوشنبه", "Monday") },
        { "{category}", text("اقتصادی", "Economy") },
        { "{keyword}", words.first() },
        { "{hashtags}", hashtags(words) },
        { "{watch}", name.isEmpty() ? text("مثلاً «اخبار بورس»", "e.g. \"Stock market\"") : name },
    };
}

QString newsPresetName(const QString& preset)
{
    if (preset == "standard")
        return text("معمولی", "Standard");
    if (preset == "short")
        return text("کوتاه", "Short");
    if (preset == "full")
        return text("متن کامل", "Full text");
    if (preset == "bulletin")
        return text("خبرنامه", "Bulletin");
    return preset;
}

QString newsMessageHtml(const QString& message, const QColor& color, const QColor& linkColor)
{
    static const QRegularExpression special("\\[([^\\]]+)\\]\\([^)\\s]+\\)"
                                            "|(\\*\\*|__|~~|--|##|\\|\\|)([\\s\\S]+?)\\2");
    const Colors colors { color, linkColor };
    QString html;
    qsizetype end = 0;
    for (const auto& match : special.globalMatch(message)) {
        html += message.mid(end, match.capturedStart() - end).toHtmlEscaped();
        html += match.hasCaptured(2) ? colors.marked(match.captured(2), match.captured(3))
                                     : colors.linked(match.captured(1));
        end = match.capturedEnd();
    }
    html += message.mid(end).toHtmlEscaped();
    return html.replace('\n', "<br>");
}

QString newsMessageWords(const QString& message)
{
    return QTextDocumentFragment::fromHtml(newsMessageHtml(message, {}, {})).toPlainText();
}

}
