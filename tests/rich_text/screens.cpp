#include "harness/screens.h"

using namespace palindorvex;

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("markdown", [](Stage& stage, QSize size) {
        auto* text = stage.open("Core/MarkdownText",
            { { "markdown",
                "سلام دوستان 👋 امروز **تخفیف ویژه** داریم، __فقط امروز__ ~~۲۰٪~~ ۵۰٪ با `OFF50`\n"
                "از [کانال ما](https://x.ir) دیدن کنید: @palindorvex و https://example.com/new-shop_1.\n\n"
                "- ارسال رایگان به همه‌ی شهرها، حتی اگر نشانی شما دور باشد و متن آن به خط بعد برود\n"
                "- ضمانت بازگشت\n\n1. انتخاب کالا\n2. پرداخت\n\n- [x] آماده\n- [ ] ارسال شده\n\n"
                "خط اول  \nخط دوم <b>نه</b>" } },
            size);
        text->setPosition({ 24, 24 });
        text->setWidth(std::min(size.width() - 48, 420));
    });
}
