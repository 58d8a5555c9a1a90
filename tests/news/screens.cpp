#include "harness/screens.h"
#include "core/access/scrolling.h"
#include "features/news/news_controller.h"
#include "features/news/text/news_preview.h"
#include "features/news/text/news_template_controller.h"

using namespace palindorvex;
using namespace palindorvex::news;

namespace {

const NewsTexts names { { "{title}", "تیتر" }, { "{summary}", "خلاصه" }, { "{source}", "خبرگزاری" },
    { "{link}", "لینک خبر" }, { "{time}", "زمان خبر" }, { "{keyword}", "کلیدواژه" },
    { "{watch}", "اسم پایش" } };

/// Shows the field for a template. The controller with its text is deleted together with the field.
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

/// Shows the news page: for the bookshop, or with the phone number of a new user.
NewsController* showPage(Stage& stage, QSize size, const QString& phone = StandIn::phone)
{
    stage.signIn(phone);
    stage.container.read(newsIntroProvider)->introDone();
    auto* page = stage.open("News/NewsScreen", {}, size);
    stage.settle(400);
    return page->property("news").value<NewsController*>();
}

void acceptTerms(NewsController& news)
{
    news.terms()->setTicked(true);
    await(news.terms()->acceptShown());
}

/// Scrolls to a part of the page, or of the sheet that is open over it.
void scrollTo(Stage& stage, const QString& part)
{
    stage.settle();
    const auto* item = stage.await(part);
    bringIntoSight(*item, { 0, 0, item->width(), 900 });
    stage.settle();
}

constexpr auto written
    = "📰 **{title}** و __یک {keyword} کج__\n\n{summary}{source}\n\n"
      "🔗 [ادامه‌ی خبر در {source}]({link})\n🕒 {time}\n"
      "##نقل قولی که\nدو خط دارد## و ||پنهان||\n--زیر خط دار-- ~~خط~~ abc --underlined--";

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint(
        "page", [](Stage& stage, QSize size) { showPage(stage, { size.width(), 1400 }); });
    screens.paint("no-source", [](Stage& stage, QSize size) {
        const Json noFeeds { { "data", { { "feeds", boost::json::array() } } } };
        stage.service.next("GET /api/v1/news/watches", Fault::changed(noFeeds));
        showPage(stage, { size.width(), 1400 });
    });
    screens.paint("found", [](Stage& stage, QSize size) {
        showPage(stage, { size.width(), 1400 });
        stage.click("news-tab-found");
        stage.settle(400);
    });
    screens.paint("nothing-found", [](Stage& stage, QSize size) {
        showPage(stage, { size.width(), 1400 }, "09351112233");
        stage.click("news-tab-found");
        stage.settle(400);
    });
    screens.paint("newcomer", [](Stage& stage, QSize size) {
        showPage(stage, { size.width(), 1700 }, "09351112233");
        stage.click("news-agency-open");
        stage.click("news-agency-send");
        stage.settle(400);
    });
    screens.paint("loading", [](Stage& stage, QSize size) {
        stage.service.next("GET /api/v1/news/watches", Fault::none().held());
        showPage(stage, size);
    });
    screens.paint("failed", [](Stage& stage, QSize size) {
        stage.service.next("GET /api/v1/news/watches", Fault::refused(503));
        showPage(stage, size);
    });
    screens.paint("intro", [](Stage& stage, QSize size) {
        showPage(stage, size);
        stage.click("news-guide");
        stage.click("news-intro-next");
        stage.settle(400);
    });
    screens.paint("terms", [](Stage& stage, QSize size) {
        showPage(stage, size)->newWatch();
        stage.settle(400);
    });
    screens.paint("publisher", [](Stage& stage, QSize size) {
        showPage(stage, { size.width(), 1700 });
        scrollTo(stage, "news-publisher-rights");
        stage.click("news-publisher-rights");
        stage.settle(400);
    });
    screens.paint("editor-words", [](Stage& stage, QSize size) {
        acceptTerms(*showPage(stage, { size.width(), 1400 }));
        stage.click("news-new");
        stage.click("news-ai-filter");
        stage.type("خبرهای تازهٔ کتاب");
        stage.click("news-ai-setup");
        stage.await("news-ai-result");
        stage.settle(400);
    });
    screens.paint("editor-refused", [](Stage& stage, QSize size) {
        acceptTerms(*showPage(stage, size));
        stage.click("news-new");
        stage.click("submit");
        stage.await("notice-close");
        stage.settle(400);
    });
    screens.paint("editor-sources", [](Stage& stage, QSize size) {
        showPage(stage, { size.width(), 1400 });
        stage.click("news-watch-31");
        scrollTo(stage, "news-sources-more");
    });
    screens.paint("editor-text", [](Stage& stage, QSize size) {
        showPage(stage, { size.width(), 1400 });
        stage.click("news-watch-32");
        stage.await("news-chat-" + QString::number(stage.service.chats("telegram").first()));
        scrollTo(stage, "news-own-text");
        stage.click("news-own-text");
        scrollTo(stage, "news-instant");
    });
    screens.paint("add-site", [](Stage& stage, QSize size) {
        showPage(stage, size);
        stage.click("news-watch-31");
        scrollTo(stage, "news-feed-add");
        stage.click("news-feed-add");
        stage.click("news-feed-guide");
        stage.click("news-feed-save");
        stage.settle(400);
    });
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
