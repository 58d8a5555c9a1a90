import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The sheet that decides which posts of a rule go to which place on Instagram. Nothing changes until the user saves.
GuardedSheet {
    id: root

    required property InstagramAutosendEditor editor

    maximumWidth: 780
    isChanged: editor.isChanged
    isHeld: saving.isRunning
    onAboutToShow: saving.reset()
    title: App.text("فیلترهای اینستاگرام", "Instagram filters")
    subtitle: App.text("فقط برای همین ارسال خودکار؛ تغییرها با دکمه ذخیره اعمال می شوند.", "Only this AutoSend. Changes take effect when you save.")

    action: Column {
        width: parent.width
        spacing: 12

        Label {
            objectName: "ig-auto-problem"
            width: parent.width
            visible: root.editor.lacksKeyword
            text: App.text("برای فعال کردن این گزینه، اول یک کلمه ثبت کنید.", "Add a keyword before turning this on.")
            font: Theme.font(13, 600)
            color: Theme.error
            wrapMode: Text.Wrap
            Accessible.role: Accessible.AlertMessage
        }
        Row {
            anchors.right: parent.right
            spacing: 8
            // As in a FormSheet, Tab leads to the main button first.
            layoutDirection: Qt.RightToLeft

            Button {
                objectName: "ig-auto-save"
                enabled: !root.editor.lacksKeyword
                busy: saving.isRunning
                icon.name: "check"
                text: App.text("ذخیره فیلترها", "Save filters")
                onClicked: saving.start()
            }
            Button {
                objectName: "ig-auto-cancel"
                flat: true
                enabled: !saving.isRunning
                text: App.text("انصراف", "Cancel changes")
                onClicked: root.close()
            }
        }
    }

    Saving {
        id: saving
        submit: () => root.editor.submit()
        onDone: root.close()
        onEnded: outcome => outcome.isSuccessful || Toasts.showError(outcome.message)
    }

    Column {
        width: parent.width
        enabled: !saving.isRunning
        spacing: 16

        OptionLine {
            objectName: "ig-auto-enable"
            width: parent.width
            // The sheet would cut off a background that is wider than its content.
            leftInset: 0
            rightInset: 0
            icon.name: "sliders"
            text: App.text("فعال کردن فیلترهای اینستاگرام", "Use Instagram filters")
            explanation: App.text("اگر خاموش باشد، ارسال مثل قبل انجام می شود. این تنظیمات فقط برای همین ارسال خودکار است.", "Off: keep the current workflow. Turning this on affects only this AutoSend.")
            value: root.editor.isOn
            onPicked: value => root.editor.isOn = value
        }
        // The rules are made anew each time the sheet opens: all of them are folded then, and no half-written word is
        // left.
        Loader {
            width: parent.width
            active: root.visible && root.editor.isOn
            visible: active
            sourceComponent: InstagramRules { editor: root.editor }
        }
    }
}
