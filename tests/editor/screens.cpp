#include "harness/screens.h"
#include "core/rich_text/markdown.h"
#include "core/storage/preferences.h"

using namespace palindorvex;

namespace {

/// Shows an editor with a text, and gives the text's controller, which lives as long as the editor.
RichTextController* showEditor(Stage& stage, QSize size, const QString& markdown = {})
{
    auto* text = quillControllerFromMarkdown(markdown).release();
    auto* editor = stage.open("Editor/RichTextEditorWidget",
        { { "controller", QVariant::fromValue(text) }, { "maxLength", 1000 }, { "refinable", true },
            { "hint", "متن خود را وارد کنید..." } },
        size);
    text->setParent(editor);
    editor->setPosition({ 24, 380 });
    editor->setWidth(std::min(size.width() - 48, 720));
    editor->setHeight(editor->implicitHeight());
    return text;
}

void showPicker(Stage& stage, QSize size)
{
    stage.container.read(preferencesProvider)
        ->setValue("recent_emoji_v1", QStringList { "😂", "👍🏽", "🌹", "❤️", "🙏🏻", "🇮🇷" });
    stage.open("Editor/AppEmojiPicker", { { "erasable", true } }, { size.width(), 300 });
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("editor", [](Stage& stage, QSize size) {
        auto* text = showEditor(stage, size,
            "سلام دوستان 👋 امروز **تخفیف ویژه** داریم\nاز [کانال ما](https://x.ir) دیدن کنید");
        text->breakLine();
        text->formatSelection(Attribute::list, ListKind::bullet);
        text->insertAtCursor("ارسال رایگان\nضمانت بازگشت");
        text->breakLine();
        text->formatSelection(Attribute::list, ListKind::ordered);
        text->insertAtCursor("انتخاب کالا\nپرداخت");
        text->updateSelection(20, 40);
    });
    screens.paint("editor-empty", [](Stage& stage, QSize size) { showEditor(stage, size); });
    screens.paint("editor-link", [](Stage& stage, QSize size) {
        showEditor(stage, size, "کانال ما")->updateSelection(0, 5);
        stage.click("editorLink");
        stage.click("linkSubmit");
    });
    screens.paint("editor-emoji", [](Stage& stage, QSize size) {
        showEditor(stage, size, "سلام");
        stage.click("editorEmoji");
        stage.click("emojiCategory-smileys");
    });
    screens.paint("emoji-recent", showPicker);
    screens.paint("emoji-category", [](Stage& stage, QSize size) {
        showPicker(stage, size);
        stage.click("emojiCategory-flags");
    });
    screens.paint("emoji-tones", [](Stage& stage, QSize size) {
        showPicker(stage, size);
        QMetaObject::invokeMethod(stage.await("پسندیدن"), "showTones");
    });
    screens.paint("emoji-search", [](Stage& stage, QSize size) {
        showPicker(stage, size);
        stage.click("emojiSearch");
        stage.type("قلب");
    });
}
