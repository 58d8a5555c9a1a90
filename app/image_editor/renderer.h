#pragma once

#include "image_editor/edit.h"

#include <QImage>

namespace palindorvex::image_editor {

/// Makes the edited picture at any size, for the preview and for the result. Only one thread may
/// use it at a time.
class Renderer {
public:
    explicit Renderer(const QImage& picture);

    const QImage& picture() const { return m_picture; }
    QSizeF pictureSize() const { return m_picture.size(); }

    /// A small square from the middle of the cropped picture, without any other change.
    QImage sample(const Crop& crop) const;

    /// The edited picture, no larger than `limit` and no larger than the crop leaves it.
    QImage render(const Edit& edit, QSize limit);

private:
    /// The picture turned, cropped, scaled and coloured, before anything is drawn on it.
    const QImage& ground(const Edit& edit, QSize size);
    QImage framed(const Crop& crop, QSize size) const;
    QImage colored(QImage image, const Edit& edit) const;

    QImage m_picture;
    /// A smaller copy of the picture, which is enough for most previews.
    QImage m_sketch;

    /// The results of the last two steps, with the edits for which they were made. So a stroke
    /// needs no new colours, and a colour needs no new crop.
    Crop m_framedCrop;
    QImage m_framed;
    Edit m_groundEdit;
    QImage m_ground;
};

}
