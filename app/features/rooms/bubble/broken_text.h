#pragma once

#include "features/rooms/bubble/message_text.h"

#include <QTextLayout>

class QSGNode;

namespace palindorvex::rooms {

/// The font and the line height of a message's text.
struct BubbleFont {
    QFont font;
    /// The distance from one line to the next, in pixels.
    qreal lineHeight = 0;
    bool operator==(const BubbleFont&) const = default;
};

/// A message's text, broken into lines once, for the greatest width that its bubble may have. A
/// bubble is never narrower than the widest line, so the lines stay as they are in every width.
class BrokenText {
public:
    struct Link {
        QString address;
        QString label;
        /// The places of the link in the text, one for each line on which it stands.
        QList<QRectF> places;
    };

    BrokenText() = default;
    BrokenText(const MessageText& text, const BubbleFont& look, qreal widest);

    /// The width of the widest line, and the height of all lines together.
    QSizeF size() const { return m_size; }
    QList<Link> links(qreal width) const;
    /// Draws into a node of emptyTextNode().
    void draw(QSGNode& node, qreal width, const QColor& color, const QColor& links) const;

private:
    struct Part;
    struct Paragraph {
        std::unique_ptr<QTextLayout> layout;
        /// Whether the paragraph is written from right to left. Its lines then end at 0, and are
        /// moved to the right edge when they are drawn.
        bool isFromRight = false;

        QPointF placeIn(qreal width) const { return { isFromRight ? width : 0, 0 }; }
    };

    /// Lays out a part between two distances from its reading start, and returns its lower end.
    qreal add(const Part& part, const BubbleFont& look, qreal start, qreal end, qreal top);

    std::vector<Paragraph> m_paragraphs;
    QSizeF m_size;
};

}
