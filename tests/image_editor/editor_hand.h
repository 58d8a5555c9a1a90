#pragma once

#include "harness/stage.h"
#include "image_editor/brush.h"
#include "image_editor/image_editing.h"
#include "image_editor/photo.h"

namespace palindorvex {

/// Opens the editor on a photo, and works in it as a hand does. Places are from 0 to 1 of the
/// picture.
class EditorHand {
public:
    explicit EditorHand(Stage& stage, QSize window = { 1280, 720 }, QSize picture = { 4000, 3000 })
        : m_stage(stage)
        , m_editor(stage.open("ImageEditor/ImageEditor", {}, window))
        , editing(*m_editor->property("editing").value<ImageEditing*>())
    {
        editing.open(fileOf(photo(picture), "JPG"), "shelf.jpg");
        if (!QTest::qWaitFor([&] { return editing.phase() == ImageEditing::Editing; }))
            qFatal("the picture did not open");
        stage.settle();
    }

    void openTool(ImageEditing::Tool tool)
    {
        editing.openTool(tool);
        m_stage.settle();
    }

    void choose(image_editor::Brush::Mode mode)
    {
        canvas()->property("brush").value<image_editor::Brush*>()->setMode(mode);
    }

    void drag(const QPolygonF& places)
    {
        auto& window = m_stage.window();
        QTest::mousePress(&window, Qt::LeftButton, {}, onScreen(places.first()));
        for (const auto& place : places)
            QTest::mouseMove(&window, onScreen(place));
        QTest::mouseRelease(&window, Qt::LeftButton, {}, onScreen(places.last()));
    }

    QPoint onScreen(QPointF place)
    {
        const auto picture = canvas()->property("pictureRect").toRectF();
        return canvas()
            ->mapToScene(picture.topLeft()
                + QPointF(place.x() * picture.width(), place.y() * picture.height()))
            .toPoint();
    }

    QQuickItem* canvas() { return m_stage.find("canvas"); }
    QQuickItem* editor() { return m_editor; }

private:
    Stage& m_stage;
    QQuickItem* m_editor;

public:
    ImageEditing& editing;
};

}
