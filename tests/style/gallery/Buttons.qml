import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Flickable {
    contentHeight: column.height + 48

    Column {
        id: column
        x: 24
        y: 24
        width: parent.width - 48
        spacing: 20

        component Title: Label {
            width: parent.width
            font: Theme.font(12, 700)
            color: Theme.onSurfaceVariant
        }

        Title { text: "دکمه‌ها" }
        Flow {
            width: parent.width
            spacing: 12
            Button { text: "ارسال پیام"; icon.name: "send" }
            Button { text: "ذخیره" }
            Button { tonal: true; text: "تلاش مجدد"; icon.name: "refresh" }
            Button { outlined: true; text: "انصراف" }
            Button { flat: true; text: "گزارش مشکل" }
            Button { text: "حذف"; accent: Theme.error; icon.name: "trash" }
            Button { outlined: true; accent: Theme.error; text: "خروج از حساب" }
        }
        Flow {
            width: parent.width
            spacing: 12
            Button { busy: true; text: "در حال ارسال"; icon.name: "send" }
            Button { tonal: true; busy: true; text: "در حال بررسی" }
            Button { enabled: false; text: "ارسال پیام"; icon.name: "send" }
            Button { enabled: false; tonal: true; text: "تلاش مجدد" }
            Button { enabled: false; outlined: true; text: "انصراف" }
            Button { enabled: false; flat: true; text: "گزارش مشکل" }
        }
        Flow {
            width: parent.width
            spacing: 12
            Button { objectName: "focused"; text: "با صفحه‌کلید"; focus: true }
            Button { width: 120; text: "متنی که در جای خود جا نمی‌شود"; icon.name: "edit" }
            ToolButton { icon.name: "search"; text: "جستجو" }
            ToolButton { icon.name: "more"; text: "بیشتر" }
            ToolButton { icon.name: "bell"; checked: true; text: "اعلان" }
            ToolButton { tonal: true; icon.name: "plus"; text: "افزودن" }
            ToolButton { enabled: false; icon.name: "trash"; text: "حذف" }
            ToolButton { busy: true; text: "بررسی" }
        }
        Title { text: "انتخاب" }
        Flow {
            width: parent.width
            spacing: 12
            CheckBox { text: "همه‌ی چت‌ها" }
            CheckBox { checked: true; text: "تلگرام" }
            CheckBox { checkState: Qt.PartiallyChecked; tristate: true; text: "چند مورد" }
            CheckBox { enabled: false; checked: true; text: "غیرفعال" }
            RadioButton { text: "اکنون" }
            RadioButton { checked: true; text: "زمان‌بندی" }
            RadioButton { enabled: false; text: "غیرفعال" }
            Switch { text: "اعلان‌ها" }
            Switch { checked: true; text: "ارسال خودکار" }
            Switch { checked: true; enabled: false; text: "غیرفعال" }
        }
        Flow {
            width: parent.width
            spacing: 24
            Slider { value: 0.4; Accessible.name: "بلندی صدا" }
            Slider { value: 0.7; enabled: false; Accessible.name: "غیرفعال" }
            ProgressBar { value: 0.6; anchors.verticalCenter: undefined }
            ProgressBar { indeterminate: true }
            BusyIndicator { }
            BusyIndicator { implicitWidth: 20; implicitHeight: 20; stroke: 2 }
        }
        TabBar {
            width: Math.min(parent.width, 480)
            TabButton { text: "همه"; icon.name: "chats" }
            TabButton { text: "ارسال‌شده" }
            TabButton { text: "ناموفق" }
            TabButton { text: "غیرفعال"; enabled: false }
        }
    }
}
