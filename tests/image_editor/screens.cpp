#include "harness/screens.h"

#include "image_editor/editor_hand.h"

using namespace palindorvex;
using image_editor::Brush;

/// The size of the window in which something is drawn, by which the size on the picture is decided.
constexpr QSize desk(1280, 720);

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("image-editor", [](Stage& stage, QSize size) { EditorHand hand(stage, size); });
    screens.paint("image-editor-paint", [](Stage& stage, QSize size) {
        EditorHand hand(stage, desk);
        hand.openTool(ImageEditing::Paint);
        QPolygonF wave;
        for (int i = 0; i <= 40; ++i)
            wave.append({ 0.06 + i * 0.012, 0.12 + 0.05 * std::sin(i / 3.0) });
        const std::pair<Brush::Mode, QPolygonF> strokes[] = {
            { Brush::Free, wave },
            { Brush::Arrow, { { 0.2, 0.9 }, { 0.42, 0.62 } } },
            { Brush::Circle, { { 0.68, 0.16 }, { 0.88, 0.44 } } },
            { Brush::Pixelate, { { 0.44, 0.4 }, { 0.56, 0.52 } } },
            { Brush::DashedLine, { { 0.1, 0.94 }, { 0.9, 0.94 } } },
            { Brush::Eraser, { { 0.3, 0.02 }, { 0.3, 0.25 } } },
        };
        for (const auto& [mode, places] : strokes) {
            hand.choose(mode);
            hand.drag(places);
        }
        stage.window().resize(size);
    });
    const auto write = [](Stage& stage, QSize size) {
        EditorHand(stage, size).openTool(ImageEditing::Text);
        stage.type("کتاب‌های تازه رسید");
    };
    screens.paint("image-editor-text", write);
    screens.paint("image-editor-layer", [write](Stage& stage, QSize size) {
        write(stage, desk);
        stage.click("پس‌زمینه متن");
        stage.click("editorDone");
        stage.window().resize(size);
    });
    screens.paint("image-editor-question", [](Stage& stage, QSize size) {
        EditorHand hand(stage, size);
        hand.openTool(ImageEditing::Filter);
        hand.editing.setFilter(4);
        hand.editing.finishTool();
        hand.editing.leave();
    });
    screens.paint("image-editor-unreadable",
        [](Stage& stage, QSize size) { EditorHand(stage, size).editing.open("%PDF", "scan.png"); });
    const std::pair<const char*, ImageEditing::Tool> tools[] = {
        { "crop", ImageEditing::Crop },
        { "tune", ImageEditing::Tune },
        { "filter", ImageEditing::Filter },
        { "blur", ImageEditing::Blur },
    };
    for (const auto& [name, tool] : tools) {
        screens.paint("image-editor-" + QString(name),
            [tool = tool](Stage& stage, QSize size) { EditorHand(stage, size).openTool(tool); });
    }
}
