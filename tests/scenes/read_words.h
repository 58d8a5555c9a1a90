/*
 * Reads the text of a screen without making an image. A Paper paints on a WordReader, whose engine
 * collects the text items and drops the rest. wordsOf() and fingerOn() paint a Piece this way at
 * the size of phone.
 */
#pragma once

#include "features/scenes/player/scene_move.h"

#include <QPaintDevice>
#include <QPaintEngine>

namespace palindorvex::scenes {

/// A device on which only words are painted: it keeps them, and ignores everything else.
class WordReader : public QPaintDevice {
public:
    QPaintEngine* paintEngine() const override { return &m_engine; }
    QString words() const { return m_engine.words; }

protected:
    int metric(PaintDeviceMetric metric) const override
    {
        switch (metric) {
        case PdmWidth:
            return int(phone.width());
        case PdmHeight:
            return int(phone.height());
        case PdmDepth:
            return 32;
        case PdmDevicePixelRatio:
        case PdmNumColors:
            return 1;
        case PdmDevicePixelRatioScaled:
            // This ratio is asked for as a scaled whole number; the scale itself stands for 1.0.
            return int(devicePixelRatioFScale());
        default:
            return 96;
        }
    }

private:
    class Engine : public QPaintEngine {
    public:
        // Claims all features, so that QPainter hands text over as text and doesn't emulate
        // anything.
        Engine()
            : QPaintEngine(AllFeatures)
        {
        }
        bool begin(QPaintDevice*) override { return true; }
        bool end() override { return true; }
        Type type() const override { return User; }
        void updateState(const QPaintEngineState&) override { }
        void drawPixmap(const QRectF&, const QPixmap&, const QRectF&) override { }
        void drawImage(
            const QRectF&, const QImage&, const QRectF&, Qt::ImageConversionFlags) override
        {
        }
        void drawPath(const QPainterPath&) override { }
        void drawPolygon(const QPointF*, int, PolygonDrawMode) override { }
        // Joined in the order of painting, without a separator.
        void drawTextItem(const QPointF&, const QTextItem& item) override { words += item.text(); }

        QString words;
    };
    // Mutable because paintEngine() is const but has to return an engine that can change.
    mutable Engine m_engine;
};

/// All words on the screen, from top to bottom.
inline QString wordsOf(const Piece& screen)
{
    WordReader reader;
    Paper paper(&reader);
    screen.paint(paper, { {}, phone });
    paper.end();
    return reader.words();
}

// Takes the finger that painting has left in the paper; the collected words are dropped.
inline TgFinger fingerOn(const Piece& screen)
{
    WordReader reader;
    Paper paper(&reader);
    screen.paint(paper, { {}, phone });
    return paper.finger;
}

}
