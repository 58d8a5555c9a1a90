#pragma once

#include <QStringList>

namespace palindorvex {

/// Texts as people write them to their customers, one of each kind.
inline const QStringList texts {
    "🌷",
    "سلام",
    "Open today until nine",
    "۱۲۰٬۰۰۰",
    "🇮🇷 اخبار چای",
    "Tea House | چای‌خانه",
    "gol.fan2: سلام، گل‌ها رسید.",
    "سفارش شما ثبت شد.\nکد پیگیری: ABC-1204\nسپاس از خریدتان",
    "بله، هر روز.\n\nجمعه‌ها تا ظهر.",
    "از امروز تا پایان هفته، همهٔ کتاب‌های کودک و نوجوان با بیست درصد تخفیف فروخته می‌شود و ارسال هم رایگان است.",
    "This week every book for children is twenty percent off, and we deliver all orders without any further cost.",
    "**حراج** تا _جمعه_",
    "**فروش ویژه!**\nتا __جمعه__ ~~۲۰٪~~ ۵۰٪\n**«نارون»**\nخط چهارم",
    " **متن پررنگ** و بعد از آن",
    "** متن پررنگ** پس از یک فاصله",
    "**__پررنگ و مورب__** و ~~**خط‌خورده**~~",
    "```\nfor (int i = 0; i < 3; ++i) {\n    print(i);\n}\n```",
    "کد تخفیف را این‌جا بزنید:\n```\nif (code == \"NAROON\") {\n    price *= 0.8; // سلام\n}\n```\nتا پایان هفته",
    "```یک خط کد```",
    "با کد `OFF50` خرید کنید.",
    "- ارسال رایگان به همهٔ شهرها، حتی اگر نشانی شما دور باشد و متن آن به خط بعد برود\n- ضمانت بازگشت",
    "یک سطر از فهرست بلند کتاب‌ها\n"
        + QString("سطر دیگری از فهرست\n").repeated(38) + "سطر آخر",
    "**فهرست کامل**\n" + QString("کتاب تازه\n").repeated(38) + "پایان",
    "1. انتخاب کالا\n1. پرداخت\n1. دریافت",
    "5. پنج",
    "8. هشت\n9. نه\n10. ده\n\nبعد از فهرست",
    "- [x] آماده\n- [ ] ارسال شده",
    "- Tea\n- Coffee\n- چای سبز",
    "برنامهٔ هفته در https://naroon.example/week است.",
    "https://naroon.example/a/rather/long-address/that/goes/on/and/on/until/the/line/is/full?with=more&and=more",
    "از [کانال ما](https://naroon.example/channel) یا [سایت](https://naroon.example) دیدن کنید.",
    "@naroonbook از امروز هم پاسخ می‌دهد و سفارش می‌گیرد.",
    "فرمان /start را برای @naroon_bot بفرستید. #کتاب #books",
    "Donaudampfschifffahrtselektrizitätenhauptbetriebswerkbauunterbeamtengesellschaftsversammlungssaal",
    "<b>نه</b> & \"بله\" 2 * 3 * 4 = 24, snake_case_name",
    "👨‍👩‍👧‍👦👍🏽🇮🇷 ❤️ 1️⃣",
    "> نقل از مشتری\n> خط دوم\nپاسخ ما",
    "# تیتر خبر\nمتن خبر زیر تیتر می‌آید.",
    "تلفن: ۰۲۱-۱۲۳۴۵۶۷۸\nساعت: 9:00 - 21:30\nقیمت: 120,000 تومان",
    "שלום",
};

}
