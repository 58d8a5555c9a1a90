import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

Flickable {
    id: root

    required property var guides

    contentHeight: column.height + 48

    SetupFlow {
        id: flow
        guides: root.guides
    }
    Column {
        id: column
        x: Theme.gutter(parent.width)
        y: 24
        width: parent.width - 2 * x
        spacing: 16

        GuideBlockRenderer {
            width: parent.width
            rows: flow.steps[0].rows
        }
        GuideCopyField {
            width: parent.width
            enabled: false
            label: "شناسه‌ی ربات"
            value: "@naroon_bot"
        }
        PlatformSetupActions {
            width: parent.width
            Button { outlined: true; text: "مرحله قبل" }
            Button { text: "بررسی اتصال" }
        }
    }
}
