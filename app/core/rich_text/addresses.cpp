#include "core/rich_text/addresses.h"

#include <QRegularExpression>
#include <QUrl>

namespace palindorvex {

namespace {

/// Whether the words name another site than that of the link, as in "[bank.ir](https://other.ir)".
/// Without "https://" or "www.", only the usual endings make a site: "catalog.pdf" is a file, and
/// "sara.shop" the name of an account.
bool isMisleading(QString words, const QUrl& link)
{
    static const QString name = R"((?:[a-z0-9-]++\.)+)";
    static const QString address = R"((?:https?://(?:www\.)?|www\.)\K)" + name + "[a-z]{2,}";
    static const QString known = R"((?<![\w@./=-]))" + name + "(?:[a-z]{2}|com|net|org)(?![a-z])";
    static const QRegularExpression site(
        address + "|" + known, QRegularExpression::CaseInsensitiveOption);
    // Behind this character, letters run backwards: "ri.knab" is read as "bank.ir".
    if (words.contains(QChar(0x202E)))
        return true;
    // Characters that nobody sees, or that look like others, must not hide a name.
    words = words.normalized(QString::NormalizationForm_KC);
    words.removeIf([](QChar character) {
        return character.category() == QChar::Other_Format || character.isMark();
    });
    const QString host = "." + link.host();
    for (auto sites = site.globalMatch(words); sites.hasNext();) {
        if (!host.endsWith("." + sites.next().captured(), Qt::CaseInsensitive))
            return true;
    }
    return false;
}

QString linkTo(const QString& address)
{
    if (address.startsWith("http"))
        return address;
    return (address.startsWith("www.") ? "https://" : "mailto:") + address;
}

/// The piece with the addresses in it as links.
TextPiece withAddresses(const TextInsert& piece)
{
    TextPiece pieces;
    qsizetype end = 0;
    const auto found = addressesIn(piece.text);
    for (auto address = found.begin(); address != found.end(); ++address) {
        pieces.append({ piece.text.sliced(end, address.key() - end), piece.attributes });
        pieces.append({ *address, piece.attributes });
        pieces.last().attributes.insert(Attribute::link, linkTo(*address));
        end = address.key() + address->size();
    }
    pieces.append({ piece.text.sliced(end), piece.attributes });
    pieces.removeIf([](const TextInsert& part) { return part.text.isEmpty(); });
    return pieces;
}

}

QMap<qsizetype, QString> addressesIn(const QString& text)
{
    // Punctuation and marks belong to an address only when it goes on behind them.
    static const QString letter = R"([\p{L}\p{N}\x{200C}_/#@$&+=%-])";
    static const QString page = R"((?:https?://|(?<![\w@./-])www\.)(?:)" + letter
        + R"(|(?:[.,:;!?']++|[*~])(?=)" + letter + "))++";
    static const QString mail
        = R"((?<![\w.+-])[A-Za-z0-9][\w.+-]*+@[A-Za-z0-9-]++(?:\.[A-Za-z0-9-]++)++)";
    static const QRegularExpression address(
        page + "|" + mail, QRegularExpression::UseUnicodePropertiesOption);
    QMap<qsizetype, QString> addresses;
    if (!text.contains('.'))
        return addresses;
    for (auto found = address.globalMatch(text); found.hasNext();) {
        const auto match = found.next();
        addresses.insert(match.capturedStart(), match.captured());
    }
    return addresses;
}

TextPiece withLinks(const TextPiece& words)
{
    static const QStringList schemes { "http", "https", "mailto", "tel" };
    TextPiece shown;
    for (auto piece = words.begin(); piece != words.end();) {
        auto link = piece->attributes.value(Attribute::link).toString();
        if (link.isEmpty()) {
            const bool isCode = piece->attributes.contains(Attribute::code);
            shown += isCode ? TextPiece { *piece } : withAddresses(*piece);
            ++piece;
            continue;
        }
        const auto end = std::find_if(piece, words.end(), [&](const TextInsert& other) {
            return other.attributes.value(Attribute::link) != link;
        });
        TextPiece label(piece, end);
        piece = end;
        if (const QUrl url(link); !schemes.contains(url.scheme())) {
            link.clear();
        } else if (isMisleading(plainTextOf(label), url)) {
            link = QString::fromUtf8(url.toEncoded(QUrl::RemoveUserInfo));
            label = { { link, {} } };
        }
        for (auto& part : label)
            part.attributes.insert(Attribute::link, link);
        shown += label;
    }
    return shown;
}

}
