#pragma once

#include "features/rooms/bubble/message_text.h"

#include <QTextLayout>

class QQuickTextNode;

namespace palindorvex::rooms {

/// How a text is written.
struct BubbleFont {
    QFont font;
    /// In pixels.
    qreal lineHeight = 0;
    bool operator==(const BubbleFont&) const = default;
};

/// A message's text, broken into lines once, at the widest that it may get. It fits into every
/// width from that of its widest line on.
class BrokenText {
public:
    struct Link {
        QString address;
        QString label;
        /// One for each line that it stands on.
        QList<QRectF> places;
    };

    BrokenText() = default;
    BrokenText(const MessageText& text, const BubbleFont& look, qreal widest);

    /// The width of the widest line, and the height of all.
    QSizeF size() const { return m_size; }
    QList<Link> links(qreal width) const;
    void draw(QQuickTextNode& node, qreal width, const QColor& color, const QColor& links) const;

private:
    struct Part;
    struct Paragraph {
        std::unique_ptr<QTextLayout> layout;
        /// Its lines end at 0.
        bool isFromRight = false;

        QPointF placeIn(qreal width) const { return { isFromRight ? width : 0, 0 }; }
    };

    /// Between two distances from its start; gives its lower end.
    qreal add(const Part& part, const BubbleFont& look, qreal start, qreal end, qreal top);

    std::vector<Paragraph> m_paragraphs;
    QSizeF m_size;
};

}
