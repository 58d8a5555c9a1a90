import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

// Makes a new key. While the service does so, the sheet can't be closed: its answer holds the secret.
FormSheet {
    id: root

    readonly property ApiKeyForm form: App.watch(root, "apiKeyFormProvider")

    title: App.text("ساخت کلید", "Make a key")
    icon: "key_rounded"
    contentSpacing: 20
    isChanged: form.isChanged
    submitText: App.text("ساخت کلید", "Make a key")
    submitIcon: "key_rounded"
    submit: () => form.submit()
    // A sheet that is opened again is empty, and scrolled to its top.
    onAboutToShow: {
        form.begin();
        name.focus = true;
        contentItem.contentY = 0;
    }

    TextField {
        id: name
        objectName: "api-key-name"
        width: parent.width
        focus: true
        label: App.text("نام کلید", "Key name")
        placeholderText: App.text("مثلاً سایت فروشگاه", "e.g. My shop site")
        maximumLength: 100
        text: root.form.name
        onTextEdited: root.form.name = text
        onAccepted: root.save()
    }
    Column {
        width: parent.width
        spacing: 8

        Label {
            width: parent.width
            text: App.text("دسترسی‌ها", "Access")
            font: Theme.font(14, 800)
            Accessible.role: Accessible.Heading
        }
        AccessChoice {
            objectName: "api-key-site-access"
            width: parent.width
            checked: !root.form.isByHand
            text: App.text("اتصال سایت", "Site connection")
            explanation: App.text("دیدن چت‌ها، بارگذاری فایل، ارسال پیام و دیدن نتیجه ارسال", "See chats, upload files, send messages and see their results")
            onClicked: root.form.isByHand = false
        }
        AccessChoice {
            objectName: "api-key-custom-access"
            width: parent.width
            checked: root.form.isByHand
            text: App.text("انتخاب دستی", "Choose myself")
            onClicked: root.form.isByHand = true
        }
        Unfolding {
            width: parent.width
            isOpen: root.form.isByHand

            Repeater {
                model: root.form.scopes

                TickRow {
                    required property apiScopeRow row

                    objectName: "scope-" + row.scope
                    width: parent.width
                    text: row.label
                    explanation: App.leftToRight(row.scope)
                    isTicked: row.isGiven
                    onClicked: root.form.give(row.scope, !row.isGiven)
                }
            }
        }
    }
    ChatAccessPicker {
        width: parent.width
        visible: root.form.canRestrictChats
        chats: root.form.chats
    }
    LatinField {
        objectName: "api-key-addresses"
        width: parent.width
        label: App.text("نشانی‌های IP مجاز (اختیاری)", "Allowed IP addresses (optional)")
        help: App.text("IP سرور سایت؛ چند نشانی را با کاما جدا کنید", "Your site server's IP; separate several with commas")
        inputMethodHints: Qt.ImhPreferNumbers | Qt.ImhNoPredictiveText
        text: root.form.addresses
        onTextEdited: root.form.addresses = text
        onAccepted: root.save()
    }
    ComboBox {
        objectName: "api-key-validity"
        width: parent.width
        label: App.text("مدت اعتبار", "Valid for")
        model: root.form.validities
        currentIndex: root.form.validity
        onActivated: index => root.form.validity = index
    }
}
