#include "support/screens.h"
#include "features/news/text/news_preview.h"
#include "features/news/text/news_template_controller.h"

using namespace palindorvex;
using namespace palindorvex::news;

namespace {

const NewsTexts names { { "{title}", "تیتر" }, { "{summary}", "خلاصه" }, { "{source}", "خبرگزاری" },
    { "{link}", "لینک خبر" }, { "{time}", "زمان خبر" }, { "{keyword}", "کلیدواژه" },
    { "{watch}", "اسم پایش" } };

/// The text lives as long as the field.
NewsTemplateController* showField(Stage& stage, QSize size, const QString& stored)
{
    auto* text = new NewsTemplateController;
    text->setUp(names, 1000);
    text->begin(stored);
    auto* field = stage.open("News/NewsTemplateField",
        { { "controller", QVariant::fromValue(text) }, { "maxLength", 1000 } }, size);
    text->setParent(field);
    field->setPosition({ 24, 40 });
    field->setWidth(std::min(size.width() - 48, 680));
    field->setHeight(field->implicitHeight());
    return text;
}

constexpr auto written
    = "📰 **{title}** و __یک {keyword} کج__\n\n{summary}{source}\n\n"
      "🔗 [ادامه‌ی خبر در {source}]({link})\n🕒 {time}\n"
      "##نقل قولی که\nدو خط دارد## و ||پنهان||\n--زیر خط دار-- ~~خط~~ abc --underlined--";

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("news-template",
        [](Stage& stage, QSize size) { showField(stage, size, written)->updateSelection(6, 40); });
    screens.paint("news-preview", [](Stage& stage, QSize size) {
        const auto message = renderNewsTemplate(written, newsSampleValues("بازار", { "کتاب" }));
        auto* preview = stage.open(
            "News/NewsMessagePreview", { { "text", message }, { "showPicture", true } }, size);
        preview->setPosition({ 24, 40 });
        preview->setWidth(std::min(size.width() - 48, 520));
        stage.settle();
        preview->setHeight(preview->implicitHeight());
    });
    screens.paint("news-template-parts", [](Stage& stage, QSize size) {
        showField(stage, size, written);
        stage.click("news-parts");
    });
    screens.paint("news-template-emoji", [](Stage& stage, QSize size) {
        showField(stage, size, "");
        stage.click("news-emoji");
    });
    screens.paint("news-template-link", [](Stage& stage, QSize size) {
        showField(stage, size, written);
        stage.click("news-link");
        stage.click("news-link-other");
        stage.click("news-link-insert");
    });
}
