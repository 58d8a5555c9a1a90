import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// Lets the user ask the support staff for an agency that isn't read yet.
Card {
    id: root

    readonly property AgencyRequest request: App.watch(root, "agencyRequestProvider")
    property bool isOpen
    readonly property bool isWide: width >= 600

    padding: 20
    radius: 20

    component RequestButton: Button {
        objectName: "news-agency-open"
        outlined: true
        text: App.text("درخواست خبرگزاری جدید", "Request an agency")
        onClicked: root.isOpen = true
    }

    Column {
        width: parent.width

        Item {
            width: parent.width
            implicitHeight: Math.max(texts.height, beside.visible ? beside.height : 0)

            IconTile {
                id: sign
                anchors.left: parent.left
                icon: "rss"
                size: 32
            }
            Column {
                id: texts
                anchors {
                    left: sign.right
                    leftMargin: 12
                    right: beside.visible ? beside.left : parent.right
                    rightMargin: beside.visible ? 12 : 0
                }
                spacing: 2

                Label {
                    width: parent.width
                    text: App.text("خبرگزاری دیگه‌ای لازم داری؟", "Need another news agency?")
                    font: Theme.font(14, 900)
                    wrapMode: Text.Wrap
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                Label {
                    width: parent.width
                    text: App.text("اسم یا آدرس سایتش رو بنویس تا بررسیش کنیم و اضافه‌ش کنیم.", "Write its name or website and we'll look into adding it.")
                    font: Theme.bodySmall
                    color: Theme.onSurfaceVariant
                    lineHeight: 1.25
                    wrapMode: Text.Wrap
                }
            }
            RequestButton {
                id: beside
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                visible: root.isWide && !root.isOpen && !root.request.isSent
            }
        }
        Item {
            width: parent.width
            height: below.height + 12
            visible: !root.isWide && !root.isOpen && !root.request.isSent

            RequestButton {
                id: below
                anchors { left: parent.left; bottom: parent.bottom }
            }
        }
        Unfolding {
            width: parent.width
            isOpen: root.isOpen && !root.request.isSent
            onIsOpenChanged: if (isOpen) agency.forceActiveFocus()

            Item {
                width: 1
                height: 16
            }
            TextField {
                id: agency
                objectName: "news-agency"
                width: parent.width
                enabled: !root.request.isSending
                maximumLength: 300
                label: App.text("کدوم خبرگزاری؟", "Which agency?")
                placeholderText: App.text("مثلاً خبرگزاری توسکا یا tooska.example", "e.g. Tooska or tooska.example")
                error: root.request.error
                onAccepted: root.request.send(text)
            }
            Item {
                width: 1
                height: 12
            }
            Row {
                anchors.left: parent.left
                spacing: 8

                Button {
                    objectName: "news-agency-send"
                    busy: root.request.isSending
                    text: App.text("ثبت درخواست", "Send request")
                    onClicked: root.request.send(agency.text)
                }
                Button {
                    flat: true
                    enabled: !root.request.isSending
                    text: App.text("انصراف", "Cancel")
                    onClicked: root.isOpen = false
                }
            }
        }
        Item {
            width: parent.width
            height: 16
            visible: done.visible
        }
        Notice {
            id: done
            objectName: "news-agency-sent"
            width: parent.width
            visible: root.request.isSent
            kind: Notice.Success
            text: App.text("درخواستت ثبت شد؛ جوابش رو توی پشتیبانی می‌بینی.", "Request sent; you'll see the answer in Support.")
            Accessible.role: Accessible.AlertMessage
        }
    }
}
