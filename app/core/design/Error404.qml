import QtQuick
import QtQuick.Controls
import Qt5Compat.GraphicalEffects
import Palindorvex.Core

// The page of every address that leads nowhere.
Flickable {
    id: root

    readonly property bool canGoBack: Router.isInFrame || Router.canPop
    readonly property bool sideBySide: canGoBack && column.inner >= 400

    contentHeight: Math.max(height, column.height)
    boundsBehavior: Flickable.StopAtBounds
    ScrollBar.vertical: ScrollBar { }

    Column {
        id: column
        x: Math.round((root.width - width) / 2)
        y: Math.max(0, Math.round((root.height - height) / 2))
        width: Math.min(448, root.width)
        leftPadding: 24
        rightPadding: 24
        topPadding: 40
        bottomPadding: 40

        readonly property real inner: width - leftPadding - rightPadding

        Text {
            id: digits
            anchors.horizontalCenter: parent.horizontalCenter
            text: "۴۰۴"
            font: Theme.font(120, 900)
            lineHeight: 0.8
            Accessible.ignored: true

            layer.enabled: true
            layer.effect: LinearGradient {
                start: Qt.point(digits.mirrored ? width : 0, 0)
                end: Qt.point(digits.mirrored ? 0 : width, height)
                gradient: Gradient {
                    GradientStop { position: 0; color: Theme.brand }
                    GradientStop { position: 1; color: "#38BDF8" }
                }
            }
            readonly property bool mirrored: LayoutMirroring.enabled
        }
        Label {
            width: column.inner
            topPadding: 8
            text: App.text("اوه! صفحه‌ای که دنبالش بودی پیدا نشد", "Oops! We couldn't find that page")
            font: Theme.font(20, 700)
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            Accessible.role: Accessible.Heading
        }
        Label {
            width: column.inner
            topPadding: 8
            bottomPadding: 28
            text: App.text("شاید حذف شده، آدرسش عوض شده یا فعلاً در دسترس نیست.", "It may have been deleted, renamed, or be unavailable for now.")
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Grid {
            id: actions
            columns: root.sideBySide ? 2 : 1
            spacing: 12

            readonly property real share: root.sideBySide ? (column.inner - spacing) / 2 : column.inner

            AppGradientButton {
                objectName: "goHome"
                width: actions.share
                text: App.text("برو به صفحه‌ی اصلی", "Back to home")
                icon.name: "home_rounded"
                onClicked: Router.goNamed("dashboard")
            }
            Button {
                objectName: "goBack"
                width: actions.share
                visible: root.canGoBack
                outlined: true
                text: App.text("برگرد", "Go back")
                icon.name: "arrow_back_rounded"
                onClicked: Router.goBack()
            }
        }
        Item {
            width: 1
            height: 16
        }
        Button {
            objectName: "report"
            anchors.horizontalCenter: parent.horizontalCenter
            flat: true
            text: App.text("گزارش مشکل", "Report a problem")
            icon.name: "support_agent_rounded"
            onClicked: Router.goNamed("tickets")
        }
    }
}
