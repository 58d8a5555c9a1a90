import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The top of the wizard: its title, the button that closes it, and the one that opens the guide.
Column {
    id: root

    required property AutosendController autosend

    readonly property AutosendWizard wizard: autosend.wizard
    // Whether the user came from a rule, to which they can go back. It doesn't follow the wizard, which is in sight
    // for a moment after it was closed.
    property bool isFromRule

    signal cancelled

    spacing: 16
    Component.onCompleted: isFromRule = wizard.isOpen

    Notice {
        objectName: "autosend-wizard-banner"
        width: parent.width
        visible: root.isFromRule
        icon: "edit"
        text: root.wizard.isEditing ? App.text("در حال ویرایشی؛ تا ذخیره نکنی، ارسال خودکار با تنظیمات قبلی کار می‌کنه.", "Editing: until you save, auto-send keeps running with the current setup.")
                                    : App.text("داری یک ارسال خودکار تازه می‌سازی؛ ارسال‌های خودکار دیگه‌ت مثل قبل کار می‌کنن.", "You are creating a new auto-send; your other auto-sends keep working as before.")
    }
    Item {
        width: parent.width
        height: Math.max(46, titles.height)

        PageBackButton {
            id: back
            anchors { left: parent.left; leftMargin: -8; verticalCenter: parent.verticalCenter }
        }
        AutosendMark {
            id: mark
            anchors { left: back.right; leftMargin: 4; verticalCenter: parent.verticalCenter }
            size: 46
        }
        Column {
            id: titles
            anchors { left: mark.right; leftMargin: 12; right: ways.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
            spacing: 2

            Label {
                width: parent.width
                text: root.wizard.isEditing ? App.text("ویرایش ارسال خودکار", "Edit auto-send") : App.text("بیا ارسال خودکار رو بسازیم", "Let's set up auto-send")
                font: Theme.font(20, 900)
                wrapMode: Text.Wrap
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Label {
                width: parent.width
                text: App.text("مرحله‌ی %1 از %2", "Step %1 of %2").arg(App.digits(root.wizard.step + 1)).arg(App.digits(4))
                font: Theme.font(12, 600)
                color: Theme.onSurfaceVariant
            }
        }
        Row {
            id: ways
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }

            GuideButton {
                visible: root.width >= 620
            }
            Button {
                objectName: "autosend-cancel"
                visible: root.isFromRule
                enabled: !root.autosend.isSaving
                flat: true
                icon.name: "undo_rounded"
                text: root.width < 620 ? App.text("انصراف", "Cancel") : App.text("انصراف و برگشت", "Cancel and restore")
                onClicked: root.cancelled()
            }
        }
    }
    // In a narrow window, the title leaves no room for the guide's button beside it.
    GuideButton {
        anchors.left: parent.left
        visible: root.width < 620 && root.wizard.step === AutosendWizard.Source
    }
}
