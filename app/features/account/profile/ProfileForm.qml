import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Account

Column {
    id: root

    required property ProfileController profile

    readonly property bool isWide: width >= 560

    spacing: 12

    Row {
        anchors.left: parent.left
        spacing: 8

        AppIcon {
            anchors.verticalCenter: parent.verticalCenter
            icon: "user"
            size: 20
            color: Theme.primary
        }
        Label {
            anchors.verticalCenter: parent.verticalCenter
            text: App.text("اطلاعات کاربری", "Your details")
            font: Theme.font(16, 800)
            Accessible.role: Accessible.Heading
        }
    }
    Card {
        width: parent.width
        padding: root.isWide ? 24 : 16

        Column {
            width: parent.width
            spacing: 20

            AvatarPicker {
                anchors.horizontalCenter: parent.horizontalCenter
                width: parent.width
                picture: root.profile.picture
                avatar: root.profile.avatar
            }
            Grid {
                id: names

                readonly property real fieldWidth: (width - (columns - 1) * spacing) / columns

                width: parent.width
                columns: root.isWide ? 2 : 1
                spacing: root.isWide ? 16 : 20

                TextField {
                    id: firstname
                    objectName: "firstname"
                    width: names.fieldWidth
                    icon: "user"
                    label: App.text("نام", "First name")
                    placeholderText: App.text("نامت رو وارد کن", "Enter your first name")
                    text: root.profile.firstname.text
                    error: root.profile.firstname.error
                    onTextEdited: root.profile.setFirstname(text)
                    onAccepted: lastname.forceActiveFocus(Qt.TabFocusReason)
                }
                TextField {
                    id: lastname
                    objectName: "lastname"
                    width: names.fieldWidth
                    icon: "user"
                    label: App.text("نام خانوادگی", "Last name")
                    placeholderText: App.text("نام خانوادگیت رو وارد کن", "Enter your last name")
                    text: root.profile.lastname.text
                    error: root.profile.lastname.error
                    onTextEdited: root.profile.setLastname(text)
                    onAccepted: email.forceActiveFocus(Qt.TabFocusReason)
                }
            }
            LatinField {
                id: email
                objectName: "email"
                width: parent.width
                icon: "mail"
                label: App.text("ایمیل", "Email")
                placeholderText: "name@example.com"
                inputMethodHints: Qt.ImhEmailCharactersOnly | Qt.ImhNoAutoUppercase
                text: root.profile.email.text
                error: root.profile.email.error
                onTextEdited: root.profile.setEmail(text)
                onAccepted: root.profile.save()
            }
            LatinField {
                objectName: "phone"
                width: parent.width
                icon: "lock"
                label: App.text("شماره موبایل", "Mobile number")
                help: App.text("شماره موبایل قابل تغییر نیست", "Your mobile number can't be changed")
                text: root.profile.phone
                color: Theme.onSurfaceVariant
                readOnly: true
            }
            Button {
                objectName: "saveProfile"
                width: parent.width
                busy: root.profile.isSaving
                icon.name: "check"
                text: App.text("ذخیره اطلاعات", "Save details")
                onClicked: root.profile.save()
            }
        }
    }
}
