#include "features/platform_kit/extras/search_pattern.h"

#include <QRegularExpression>
#include <QSet>

namespace palindorvex::platform_kit {

namespace {

/// What may stand in \p{…} by itself. The names of scripts grow with each edition of Unicode, so
/// any will do.
const QSet<QString>& generalCategories()
{
    static const auto names = [] {
        const auto list = QString(
            "C Cc Cf Cn Co Cs L LC Ll Lm Lo Lt Lu M Mc Me Mn N Nd Nl No P Pc Pd Pe Pf Pi Po Ps S Sc "
            "Sk Sm So Z Zl Zp Zs Cased_Letter Close_Punctuation Combining_Mark "
            "Connector_Punctuation Control Currency_Symbol Dash_Punctuation Decimal_Number "
            "Enclosing_Mark Final_Punctuation Format Initial_Punctuation Letter Letter_Number "
            "Line_Separator Lowercase_Letter Mark Math_Symbol Modifier_Letter Modifier_Symbol "
            "Nonspacing_Mark Number Open_Punctuation Other Other_Letter Other_Number "
            "Other_Punctuation Other_Symbol Paragraph_Separator Private_Use Punctuation Separator "
            "Space_Separator Spacing_Mark Surrogate Symbol Titlecase_Letter Unassigned "
            "Uppercase_Letter cntrl digit punct")
                              .split(' ');
        return QSet<QString>(list.begin(), list.end());
    }();
    return names;
}

const QSet<QString>& characterProperties()
{
    static const auto names = [] {
        const auto list = QString(
            "AHex ASCII ASCII_Hex_Digit Alpha Alphabetic Any Assigned Bidi_C Bidi_Control Bidi_M "
            "Bidi_Mirrored CI CWCF CWCM CWKCF CWL CWT CWU Case_Ignorable Cased "
            "Changes_When_Casefolded Changes_When_Casemapped Changes_When_Lowercased "
            "Changes_When_NFKC_Casefolded Changes_When_Titlecased Changes_When_Uppercased DI Dash "
            "Default_Ignorable_Code_Point Dep Deprecated Dia Diacritic EBase EComp EMod EPres Emoji "
            "Emoji_Component Emoji_Modifier Emoji_Modifier_Base Emoji_Presentation Ext ExtPict "
            "Extended_Pictographic Extender Gr_Base Gr_Ext Grapheme_Base Grapheme_Extend Hex "
            "Hex_Digit IDC IDS IDSB IDST IDS_Binary_Operator IDS_Trinary_Operator ID_Continue "
            "ID_Start Ideo Ideographic Join_C Join_Control LOE Logical_Order_Exception Lower "
            "Lowercase Math NChar Noncharacter_Code_Point Pat_Syn Pat_WS Pattern_Syntax "
            "Pattern_White_Space QMark Quotation_Mark RI Radical Regional_Indicator SD STerm "
            "Sentence_Terminal Soft_Dotted Term Terminal_Punctuation UIdeo Unified_Ideograph Upper "
            "Uppercase VS Variation_Selector White_Space XIDC XIDS XID_Continue XID_Start space")
                              .split(' ');
        return QSet<QString>(list.begin(), list.end());
    }();
    return names;
}

bool isProperty(const QString& property)
{
    static const QRegularExpression script(
        QRegularExpression::anchoredPattern("(?:Script|sc|Script_Extensions|scx)=[A-Za-z_]+"));
    static const QRegularExpression category("^(?:General_Category|gc)=");
    if (property.contains(category))
        return generalCategories().contains(property.section('=', 1));
    return generalCategories().contains(property) || characterProperties().contains(property)
        || script.match(property).hasMatch();
}

/// Reads a pattern from its start, and knows where it can't go on.
class PatternReader {
public:
    explicit PatternReader(const QString& pattern)
        : m_text(pattern)
    {
    }

    bool isValid()
    {
        while (m_index < m_text.size()) {
            if (!readNext())
                return false;
        }
        return m_open.size() == 1 && m_greatestReference <= m_groupCount
            && m_names.contains(m_referredNames);
    }

private:
    /// A group whose end is still to come, or the pattern itself.
    struct Group {
        bool canRepeat = true;
        /// Those of this alternative. Another one may have a group of the same name.
        QSet<QString> names {};
        QSet<QString> namesBefore {};
    };

    bool readNext()
    {
        const auto character = m_text[m_index++].unicode();
        switch (character) {
        case u'(':
            return openGroup();
        case u')':
            return closeGroup();
        case u'|':
            beginAlternative();
            return true;
        case u'[':
            return readClass();
        case u'\\':
            return readEscape();
        case u'*':
        case u'+':
        case u'?':
            return repeat();
        case u'{':
            return readCount() && repeat();
        case u']':
        case u'}':
            return false;
        default:
            m_canRepeat = character != u'^' && character != u'$';
            return true;
        }
    }

    bool openGroup()
    {
        static const QRegularExpression lookaround("\\?<?[=!]");
        static const QRegularExpression name("\\?(?=<)");
        static const QRegularExpression plain("\\?(?!-:)(?:[ims]*-)?[ims]*:");
        const bool isLookaround = take(lookaround).has_value();
        if (!isLookaround && !take(plain)) {
            if (take(name) ? !takeNewName() : take(u'?'))
                return false;
            ++m_groupCount;
        }
        m_open.append({ .canRepeat = !isLookaround });
        m_canRepeat = false;
        return true;
    }

    bool closeGroup()
    {
        if (m_open.size() == 1)
            return false;
        const auto closed = m_open.takeLast();
        m_open.last().names |= closed.names | closed.namesBefore;
        m_canRepeat = closed.canRepeat;
        return true;
    }

    void beginAlternative()
    {
        m_open.last().namesBefore |= std::exchange(m_open.last().names, {});
        m_canRepeat = false;
    }

    bool repeat()
    {
        take(u'?');
        return std::exchange(m_canRepeat, false);
    }

    /// "{2}", "{2,}" or "{2,5}", behind its first bracket.
    bool readCount()
    {
        static const QRegularExpression count("(\\d+)(?:,(\\d*))?\\}");
        const auto match = take(count);
        const auto most = match ? match->captured(2) : QString();
        return match && (most.isEmpty() || match->captured(1).toDouble() <= most.toDouble());
    }

    bool readEscape()
    {
        static const QRegularExpression reference("[1-9]\\d*");
        static const QRegularExpression edge("[bB]");
        static const QRegularExpression namedReference("k(?=<)");
        m_canRepeat = true;
        if (const auto match = take(reference)) {
            m_greatestReference = std::max(m_greatestReference, match->captured().toDouble());
            return true;
        }
        if (take(edge)) {
            m_canRepeat = false;
            return true;
        }
        if (take(namedReference)) {
            const auto name = takeName();
            m_referredNames.insert(name);
            return !name.isEmpty();
        }
        return readEscaped().has_value();
    }

    /// "[a-z\d]", behind its first bracket.
    bool readClass()
    {
        static const QRegularExpression range("-(?!\\])");
        m_canRepeat = true;
        take(u'^');
        while (m_index < m_text.size()) {
            if (take(u']'))
                return true;
            const auto first = readMember();
            if (!first)
                return false;
            if (!take(range))
                continue;
            const auto last = readMember();
            if (!last || *first == many || *last == many || *last < *first)
                return false;
        }
        return false;
    }

    std::optional<char32_t> readMember()
    {
        if (m_index == m_text.size())
            return std::nullopt;
        if (take(u'\\'))
            return take(u'b') ? U'\b' : take(u'-') ? U'-' : readEscaped();
        const auto character = m_text[m_index++];
        const bool isPair = character.isHighSurrogate() && m_index < m_text.size()
            && m_text[m_index].isLowSurrogate();
        return isPair ? QChar::surrogateToUcs4(character, m_text[m_index++]) : character.unicode();
    }

    /// The character behind a backslash, or `many`.
    std::optional<char32_t> readEscaped()
    {
        static const QRegularExpression set("[dDsSwW]");
        static const QRegularExpression property("[pP]\\{([^}]*)\\}");
        static const QRegularExpression itself("[\\^$\\\\.*+?()\\[\\]{}|/]");
        static const QRegularExpression control("[tnvfr]");
        static const QRegularExpression keyed("c([A-Za-z])");
        static const QRegularExpression zero("0(?!\\d)");
        if (take(set))
            return many;
        if (const auto match = take(property))
            return isProperty(match->captured(1)) ? std::optional(many) : std::nullopt;
        if (const auto match = take(itself))
            return match->captured().front().unicode();
        if (const auto match = take(control))
            return U'\t' + char32_t(QStringView(u"tnvfr").indexOf(match->captured()));
        if (const auto match = take(keyed))
            return match->captured(1).front().unicode() % 32;
        if (take(zero))
            return 0;
        return readCode();
    }

    /// "x41", "u0041", "u{1F600}", or the two halves "uD83D\uDE00".
    std::optional<char32_t> readCode()
    {
        static const QRegularExpression halves(
            "u([dD][89abAB][[:xdigit:]]{2})\\\\u([dD][c-fC-F][[:xdigit:]]{2})");
        static const QRegularExpression code(
            "(?|x([[:xdigit:]]{2})|u([[:xdigit:]]{4})|u\\{0*([[:xdigit:]]{1,6})\\})");
        const auto numberIn = [](const QString& digits) { return digits.toUInt(nullptr, 16); };
        if (const auto match = take(halves))
            return QChar::surrogateToUcs4(
                char16_t(numberIn(match->captured(1))), char16_t(numberIn(match->captured(2))));
        const auto match = take(code);
        if (!match || numberIn(match->captured(1)) > QChar::LastValidCodePoint)
            return std::nullopt;
        return numberIn(match->captured(1));
    }

    /// "<name>"; empty when that is no name.
    QString takeName()
    {
        static const QRegularExpression name("<([A-Za-z$_\\\\\\x{80}-\\x{10FFFF}]"
                                             "[\\w$\\\\{}\\x{80}-\\x{10FFFF}]*)>");
        const auto match = take(name);
        return match ? match->captured(1) : QString();
    }

    bool takeNewName()
    {
        const auto name = takeName();
        const auto isTaken = [&](const Group& group) { return group.names.contains(name); };
        if (name.isEmpty() || std::ranges::any_of(m_open, isTaken))
            return false;
        m_open.last().names.insert(name);
        m_names.insert(name);
        return true;
    }

    bool take(QChar character)
    {
        const bool isHere = m_index < m_text.size() && m_text[m_index] == character;
        m_index += isHere;
        return isHere;
    }

    std::optional<QRegularExpressionMatch> take(const QRegularExpression& token)
    {
        auto match = token.match(m_text, m_index, QRegularExpression::NormalMatch,
            QRegularExpression::AnchorAtOffsetMatchOption);
        if (!match.hasMatch())
            return std::nullopt;
        m_index = match.capturedEnd();
        return match;
    }

    /// In place of one character, a set of them.
    static constexpr char32_t many = 0xFFFFFFFF;

    const QString& m_text;
    qsizetype m_index = 0;
    /// Whether a number of times may follow what was read last.
    bool m_canRepeat = false;
    QList<Group> m_open { Group() };
    int m_groupCount = 0;
    /// Groups may be referred to before they come.
    double m_greatestReference = 0;
    QSet<QString> m_names;
    QSet<QString> m_referredNames;
};

}

bool validRegex(const QString& pattern) { return PatternReader(pattern).isValid(); }

}
