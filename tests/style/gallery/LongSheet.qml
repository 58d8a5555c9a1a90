import QtQuick
import Palindorvex.Core

// A sheet whose content is higher than any window.
Sheet {
    title: "زمان‌بندی ارسال"

    Item {
        implicitHeight: 2000
    }
}
