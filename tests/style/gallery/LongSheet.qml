import QtQuick
import Palindorvex.Core

// Higher than any window.
Sheet {
    title: "زمان‌بندی ارسال"

    Item {
        implicitHeight: 2000
    }
}
