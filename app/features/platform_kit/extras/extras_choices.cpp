#include "features/platform_kit/extras/extras_choices.h"

namespace palindorvex::platform_kit {

// These words are Persian in every language, as the previews are.

const QList<ExtrasChoices>& signatureChoices()
{
    static const QList<ExtrasChoices> choices {
        { "position", "محل قرارگیری", { { "bottom", "پایین پیام" }, { "top", "بالای پیام" } } },
        { "separator", "فاصله با متن پیام",
            { { "newline", "خط بعد" }, { "blank_line", "یک خط خالی" },
                { "line", "خط جداکننده ───" }, { "none", "در همان خط" } } },
        { "applyTo", "اضافه شود به",
            { { "all", "همه پیام‌ها" }, { "text", "فقط پیام‌های متنی" },
                { "caption", "فقط پیام‌های رسانه‌ای" } } },
    };
    return choices;
}

const ExtrasChoices& matchChoices()
{
    static const ExtrasChoices choices { "match", "نوع جستجو",
        { { "text", "هر جای متن" }, { "word", "فقط کلمه کامل" }, { "regex", "جستجو با الگو" } } };
    return choices;
}

const ExtrasChoices& variableChoices()
{
    static const ExtrasChoices choices { "variable", "افزودن تاریخ یا ساعت",
        { { "{date}", "تاریخ" }, { "{time}", "ساعت" } } };
    return choices;
}

}
