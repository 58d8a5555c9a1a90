import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Flickable {
    contentHeight: flow.height + 48

    Flow {
        id: flow
        x: 24
        y: 24
        width: parent.width - 48
        spacing: 24

        TextField { placeholderText: "نام اتاق" }
        TextField { Accessible.name: "نام"; text: "فروشگاه گل یاس" }
        TextField { objectName: "focused"; focus: true; Accessible.name: "پیام"; text: "در حال نوشتن" }
        TextField { label: "شماره‌ی موبایل"; placeholderText: "۰۹۱۲…"; help: "کد ورود به این شماره پیامک می‌شود." }
        TextField { label: "توکن ربات"; text: "123"; error: "این توکن درست نیست." }
        TextField { enabled: false; label: "غیرفعال"; text: "مقدار" }
        TextField {
            icon: "search"
            placeholderText: "جستجو در چت‌ها"
            trailing: ToolButton { icon.name: "close"; text: "پاک کردن" }
        }
        ComboBox { label: "پیام‌رسان"; model: ["تلگرام", "بله", "روبیکا"] }
        ComboBox { placeholderText: "انتخاب کنید"; currentIndex: -1; model: ["تلگرام"] }
        SpinBox { Accessible.name: "تعداد"; value: 12; to: 100 }
        SpinBox { label: "فاصله (دقیقه)"; value: 0; to: 100 }
        TextArea { width: 240; label: "متن پیام"; placeholderText: "پیامت را بنویس…" }
        TextArea { width: 240; Accessible.name: "پیام"; text: "سلام!\nتخفیف ویژه‌ی امروز را از دست ندهید."; error: "متن خیلی بلند است." }
    }
}
