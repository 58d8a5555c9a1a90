#pragma once

#include "core/rich_text/rich_text_controller.h"
#include "core/state/row_model.h"
#include "features/news/text/news_template_guard.h"

namespace palindorvex::news {

/// A field that a template can have.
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
/// It is stored as "📰 **{title}**"; the marks for bold and the like stay in sight:
/// ** bold, __ italic, -- underlined, ~~ struck, ## quote, || hidden, [text](address) a link.
class NewsTemplateController : public RichTextController {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to a NewsWatchForm")
    Q_PROPERTY(QAbstractItemModel* parts READ parts CONSTANT)

public:
    NewsTemplateController();

    /// What the fields are called, and the most characters that the text may have.
    void setUp(const NewsTexts& names, int maximumLength);
    /// Begins with this text; nothing can be undone yet.
    void begin(const QString& stored);
    /// Puts another text in place; that can be undone.
    void write(const QString& stored);
    QString stored() const;

    QAbstractItemModel* parts() { return &m_parts; }
    /// Puts the field where the caret is, or takes it out wherever it stands.
    Q_INVOKABLE void togglePart(const QString& key);
    /// Puts the mark on both sides of the selection, or the caret between two marks.
    void wrap(const QString& mark);
    /// The address may be a field's key. Fields that are selected stay fields within the link's
    /// text.
    void insertLink(const QString& text, const QString& address) override;
    /// For the link's text: what is selected, in one line.
    QString selectedWords() const;

    void replace(qsizetype index, qsizetype length, const TextPiece& piece) override;
    /// The formats of other texts, "quote" and "hidden" are marks here.
    void formatSelection(const QString& attribute, const QVariant& value) override;

private:
    TextSelection settled(const TextSelection& wanted, bool isStep) const override;
    TextPiece display(const QString& stored) const;
    /// The piece with its fields as they are called here, and without anything else than text.
    TextPiece cleaned(const TextPiece& piece) const;
    TextPiece fitting(const TextPiece& piece, qsizetype room) const;
    /// All of the piece or nothing, unlike what is typed.
    void insertWhole(const TextPiece& piece);
    void showParts();
    bool uses(const QString& key) const;
    void remove(const QString& key);
    /// What is written, without the last line break.
    TextPiece text() const { return document().piece(0, document().length() - 1); }

    NewsTexts m_names;
    qsizetype m_maximumLength = 0;
    RowModel<NewsTemplatePart> m_parts { &NewsTemplatePart::key };
};

}
