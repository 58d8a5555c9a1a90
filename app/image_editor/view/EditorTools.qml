pragma Singleton
import QtQuick

// The names and icons of the tools, in the order of ImageEditing.Tool. The first one stands for no tool.
QtObject {
    readonly property var all: [
        { text: "ویرایش تصویر", icon: "" },
        { text: "قلم", icon: "brush_rounded" },
        { text: "متن", icon: "title_rounded" },
        { text: "برش و چرخش", icon: "crop_rotate_rounded" },
        { text: "تنظیم", icon: "tune_rounded" },
        { text: "فیلتر", icon: "photo_filter_rounded" },
        { text: "محو", icon: "blur_on_rounded" }
    ]
}
