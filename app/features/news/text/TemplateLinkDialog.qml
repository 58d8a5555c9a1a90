import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

NewsDialog {
    id: root

    required property NewsTemplateController controller

    readonly property TemplateLinkForm form: TemplateLinkForm { }

    function submit() { if (toStory.checked ? form.linkStory(label.text) : form.linkAddress(label.text, address.text)) root.close() }

    objectName: "news-link-dialog"
    icon: "link_rounded"
    maximumWidth: 448
    title: App.text("درج لینک", "Insert link")
    onAboutToShow: {
        form.begin(controller);
        toStory.checked = true;
        address.clear();
    }

    contentItem: DialogColumn {
        spacing: 12

        TextField {
            id: label
            objectName: "news-link-label"
            focus: true
            width: parent.width
            label: App.text("متنی که نشون داده می‌شه", "Text shown")
            placeholderText: App.text("مثلاً: متن کامل خبر", "E.g. Read the full story")
            text: root.form.text
            error: root.form.textError
            onAccepted: toAddress.checked ? address.forceActiveFocus(Qt.TabFocusReason) : root.submit()
        }
        Row {
            spacing: 8

            ButtonGroup { buttons: [toStory, toAddress] }
            ChoiceChip {
                id: toStory
                objectName: "news-link-story"
                checked: true
                text: App.text("لینک همین خبر", "This story's link")
            }
            ChoiceChip {
                id: toAddress
                objectName: "news-link-other"
                text: App.text("آدرس دیگه", "Another address")
            }
        }
        TextField {
            id: address
            objectName: "news-link-url"
            visible: toAddress.checked
            width: parent.width
            label: "https://"
            error: root.form.addressError
            // In the mirrored window, AlignRight is the left side, where addresses begin.
            horizontalAlignment: TextInput.AlignRight
            inputMethodHints: Qt.ImhUrlCharactersOnly | Qt.ImhNoPredictiveText
            onAccepted: root.submit()
        }
    }
    footer: DialogButtonBox {
        Button {
            objectName: "news-link-insert"
            text: App.text("درج", "Insert")
            onClicked: root.submit()
        }
        Button {
            flat: true
            text: App.text("انصراف", "Cancel")
            onClicked: root.close()
        }
    }
}
