#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "core/state/row_model.h"
#include "features/news/text/news_template_guard.h"

namespace palindorvex::news {

/// A field that a template can have, such as the headline, for the menu that inserts it.
struct NewsTemplatePart {
    Q_GADGET
    QML_VALUE_TYPE(newsTemplatePart)
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool isUsed MEMBER isUsed)
public:
    QString key;
    QString name;
    bool isUsed = false;
    bool operator==(const NewsTemplatePart&) const = default;
};

/// The text of a watch's messages while it is written: a sentence with named fields in it, which
/// the service fills for each story. Nothing that is typed, pasted or deleted leaves half a field.
///
/// The stored form of a template is "📰 **{title}**". The marks for bold and the like stay in sight
/// while it is written:
class NewsTemplateController : public RichTextController {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to a NewsWatchForm")
    Q_PROPERTY(QAbstractItemModel* parts READ parts CONSTANT)

public:
    NewsTemplateController();

    /// Sets what the fields are called, and the most characters that the text may have.
    void setUp(const NewsTexts& names, int maximumLength);
    /// Shows a stored template. What was there before can't be brought back by undo.
    void begin(const QString& stored);
    /// Replaces the whole text by a stored template, which the user can undo.
    void write(const QString& stored);
    QString stored() const;

    QAbstractItemModel* parts() { return &m_parts; }
    /// Puts the field where the caret is, or takes it out wherever it stands.
    Q_INVOKABLE void togglePart(const QString& key);
    /// Puts the mark on both sides of the selection, or the caret between two marks.
    void wrap(const QString& mark);
    /// Puts a link in place of the selection. The address may be a field's key. Fields in the
    /// selection stay fields in the link's text.
    void insertLink(const QString& text, const QString& address) override;
    /// The selected text in one line. A new link begins with it as its text.
    QString selectedWords() const;

    void replace(qsizetype index, qsizetype length, const TextPiece& piece) override;
    /// Puts marks around the selection. Besides the formats of other texts, there are "quote" and
    /// "hidden".
    void formatSelection(const QString& attribute, const QVariant& value) override;

private:
    TextSelection settled(const TextSelection& wanted, bool isStep) const override;
    TextPiece display(const QString& stored) const;
    /// The piece as this text can hold it: the fields that it knows, and everything else as plain
    /// text.
    TextPiece cleaned(const TextPiece& piece) const;
    TextPiece fitting(const TextPiece& piece, qsizetype room) const;
    /// Inserts the piece only if there is room for all of it. Typed text that is too long is cut
    /// instead.
    void insertWhole(const TextPiece& piece);
    void showParts();
    bool uses(const QString& key) const;
    void remove(const QString& key);
    /// The written text without the line break that ends every document.
    TextPiece text() const { return document().piece(0, document().length() - 1); }

    NewsTexts m_names;
    qsizetype m_maximumLength = 0;
    RowModel<NewsTemplatePart> m_parts { &NewsTemplatePart::key };
};

}
