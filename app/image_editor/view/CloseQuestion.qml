import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.ImageEditor

// Asks before changes are lost: those of the whole picture, or only those of the open tool.
Rectangle {
    id: root

    required property ImageEditing editing

    readonly property bool hasTool: editing.tool !== ImageEditing.NoTool

    signal closed
    signal kept

    color: "#99000000"
    onVisibleChanged: if (visible) keep.forceActiveFocus()

    MouseArea {
        anchors.fill: parent
        hoverEnabled: true
    }
    Rectangle {
        anchors.centerIn: parent
        width: Math.min(parent.width - 48, 360)
        height: texts.height + 48
        radius: 20
        color: EditorColors.bar
        border.width: 1
        border.color: EditorColors.outline

        Column {
            id: texts
            x: 24
            y: 24
            width: parent.width - 48
            spacing: 8

            Label {
                width: parent.width
                text: root.hasTool ? "ابزار «%1» بسته شود؟".arg(EditorTools.all[root.editing.tool].text) : "ویرایشگر بسته شود؟"
                font: Theme.font(18, 700)
                color: EditorColors.ink
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
            }
            Label {
                width: parent.width
                bottomPadding: 16
                text: root.hasTool ? "تغییرات این ابزار ذخیره نمی‌شود. بقیه ویرایش‌های تصویر می‌ماند." : "تغییرات این تصویر ذخیره نمی‌شود."
                font: Theme.font(14)
                color: EditorColors.quietInk
                wrapMode: Text.Wrap
            }
            Row {
                spacing: 10

                QuestionButton {
                    id: keep
                    objectName: "keepEditing"
                    width: (texts.width - 10) * 0.62
                    text: "ادامه ویرایش"
                    color: EditorColors.accent
                    ink: EditorColors.ground
                    // Tab stays within the question: the editor under it can't be reached.
                    KeyNavigation.tab: close
                    KeyNavigation.backtab: close
                    onClicked: root.kept()
                }
                QuestionButton {
                    id: close
                    objectName: "closeEditor"
                    width: (texts.width - 10) * 0.38
                    text: "بستن"
                    ink: EditorColors.error
                    KeyNavigation.tab: keep
                    KeyNavigation.backtab: keep
                    onClicked: root.closed()
                }
            }
        }
    }
}
