#pragma once

#include "image_editor/edit.h"

#include <QImage>

namespace palindorvex::image_editor {

/// Makes the edited picture at any size, the preview and the result alike. One thread at a time.
class Renderer {
public:
    explicit Renderer(const QImage& picture);

    const QImage& picture() const { return m_picture; }
    QSizeF pictureSize() const { return m_picture.size(); }

    /// The middle of what is left of the picture, small and square, without any other change.
    QImage sample(const Crop& crop) const;

    /// At most so large, and never larger than what is left of the picture.
    QImage render(const Edit& edit, QSize limit);

private:
    /// The picture turned, cropped, scaled and coloured; what is drawn on it comes later.
    const QImage& ground(const Edit& edit, QSize size);
    QImage framed(const Crop& crop, QSize size) const;
    QImage colored(QImage image, const Edit& edit) const;

    QImage m_picture;
    /// A smaller copy, which is enough for most previews.
    QImage m_sketch;

    /// The last steps and what they were made for: a stroke needs no new colours, and a colour no
    /// new crop.
    Crop m_framedCrop;
    QImage m_framed;
    Edit m_groundEdit;
    QImage m_ground;
};

}
