import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The page of a running rule. While the rules load, it shows the outline of what will be there.
DetailPage {
    id: root

    required property AutosendController autosend

    loading: autosend.loading
    // The rule stays in sight while the wizard for it comes in.
    hasContent: loading.isLoaded && autosend.shownId
    title: App.text("ارسال‌خودکار", "AutoSend")
    failure: App.text("ارسال خودکار بارگذاری نشد.", "Couldn't load auto-send.")
    skeleton: autosend.isConfigured ? ruleSkeleton : wizardSkeleton
    onRefresh: autosend.refresh()
    content: RuleBoard { autosend: root.autosend }

    actions: [
        Button {
            objectName: "autosend-edit"
            visible: root.isContentShown
            outlined: true
            busy: root.autosend.isDeleting
            icon.name: "edit"
            text: App.text("ویرایش", "Edit")
            onClicked: root.autosend.startEdit()
        },
        ToolButton {
            objectName: "autosend-more"
            visible: root.isContentShown
            enabled: !root.autosend.isDeleting
            icon.name: "more"
            text: App.text("گزینه‌های بیشتر", "More actions")
            onClicked: menu.open()

            Menu {
                id: menu
                y: parent.height + 4

                MenuItem {
                    objectName: "autosend-delete"
                    destructive: true
                    icon.name: "trash"
                    text: App.text("حذف ارسال خودکار", "Delete auto-send")
                    onTriggered: {
                        removal.make().rule = root.autosend.shownId;
                        removal.open();
                    }
                }
            }
        }
    ]

    OnDemand {
        id: removal

        ConfirmDialog {
            // The rule that the question is about. The page may show another one by the time the user answers.
            property real rule

            icon: "trash"
            title: App.text("ارسال خودکار حذف بشه؟", "Delete auto-send?")
            message: App.text("منبع، مقصدها و تنظیماتش پاک می‌شن و برای استفاده‌ی دوباره باید از اول بسازیش.", "Its source, destinations and options are removed. To use it again you'll set it up from scratch.")
            confirmText: App.text("حذف", "Delete")
            cancelText: App.text("نه، بمونه", "Keep it")
            onAccepted: root.autosend.remove(rule)
        }
    }
    Component {
        id: ruleSkeleton
        RuleSkeleton { }
    }
    Component {
        id: wizardSkeleton
        WizardSkeleton { }
    }
}
