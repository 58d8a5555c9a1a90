import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The section of the watch editor for the text of the posted messages.
EditorSection {
    id: root

    required property NewsWatchForm form
    readonly property bool hasPresets: form.presets.length

    icon: "edit"
    tint: "#EC4899"
    title: App.text("متن پیام", "Message text")

    component Step: Row {
        property alias number: badge.number
        property alias text: label.text

        anchors.left: parent.left
        spacing: 8

        StepBadge {
            id: badge
        }
        Label {
            id: label
            anchors.verticalCenter: parent.verticalCenter
            font: Theme.font(14, 800)
        }
    }

    Row {
        anchors.left: parent.left
        spacing: 8

        ChoiceChip {
            objectName: "news-default-text"
            checkable: false
            checked: !root.form.hasOwnText
            text: App.text("متن پیش‌فرض", "Default text")
            onClicked: root.form.hasOwnText = false
        }
        ChoiceChip {
            objectName: "news-own-text"
            checkable: false
            checked: root.form.hasOwnText
            icon.name: "edit"
            text: App.text("متن دلخواه", "Custom text")
            onClicked: root.form.hasOwnText = true
        }
    }
    Unfolding {
        width: parent.width
        isOpen: root.form.hasOwnText

        Column {
            width: parent.width
            spacing: 8

            Step {
                visible: root.hasPresets
                number: 1
                text: App.text("یه قالب آماده انتخاب کن", "Pick a ready-made style")
            }
            Flow {
                width: parent.width
                visible: root.hasPresets
                bottomPadding: 8
                spacing: 6

                Repeater {
                    model: root.form.presets

                    ChoiceChip {
                        required property newsPreset modelData

                        objectName: "preset-" + modelData.key
                        checkable: false
                        checked: modelData.isChosen
                        text: modelData.name
                        onClicked: root.form.usePreset(modelData.key)
                    }
                }
            }
            Step {
                number: root.hasPresets ? 2 : 1
                text: App.text("هر جاش رو خواستی تغییر بده", "Change any part you like")
            }
            Label {
                width: parent.width
                text: App.text("با «+ بخش خبر» تیتر، خلاصه، لینک، ساعت و بقیه‌ی بخش‌ها رو هر جا خواستی بذار. برای پررنگ، کج یا لینک، اول متن رو انتخاب کن بعد دکمه‌اش رو بزن.", "Use \"+ Story part\" to place the headline, summary, link, time and the rest anywhere. For bold, italic or a link, select the text first, then tap its button.")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                lineHeight: 1.25
                wrapMode: Text.Wrap
            }
            Label {
                width: parent.width
                text: App.text("نام منبع و پیوند خبر اختیاری‌اند. اگر هر کدام را حذف کنید یا متن خبر را تغییر دهید، رعایت شرایط ناشر با شماست.", "Source name and link are optional. If you remove either one or change the text, following the publisher’s conditions is up to you.")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                lineHeight: 1.25
                wrapMode: Text.Wrap
            }
            NewsTemplateField {
                width: parent.width
                controller: root.form.ownText
                maxLength: root.form.longestText
            }
            Button {
                objectName: "news-default-template"
                anchors.left: parent.left
                flat: true
                icon.name: "refresh"
                text: App.text("برگرد به پیش‌فرض", "Back to default")
                onClicked: root.form.useDefaultText()
            }
        }
    }
    OptionRow {
        objectName: "news-image"
        width: parent.width
        icon.name: "image"
        text: App.text("عکس خبر هم فرستاده بشه", "Send the story's picture")
        explanation: App.text("همه‌ی خبرها عکس ندارن؛ هر وقت خبر عکس داشته باشه، عکس با متن پیام زیرش فرستاده می‌شه و اگه نداشته باشه فقط متن می‌ره.", "Not every story has a picture: when it has one, it's sent with the message as its caption; otherwise only the text goes.")
        value: root.form.sendImage
        onPicked: value => root.form.sendImage = value
    }
    NewsMessagePreview {
        width: parent.width
        text: root.form.preview
        showPicture: root.form.sendImage
    }
}
