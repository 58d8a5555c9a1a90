import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The heading over the keys, with the button that makes a new one.
Item {
    id: root

    required property bool canMakeKey

    readonly property bool isWide: width >= 400 && Theme.textScale <= 1.3

    signal keyWanted

    implicitHeight: isWide ? create.height : create.y + create.height

    Label {
        id: title
        anchors.left: parent.left
        height: root.isWide ? create.height : implicitHeight
        text: App.text("کلیدهای شما", "Your keys")
        font: Theme.font(16, 800)
        verticalAlignment: Text.AlignVCenter
        Accessible.role: Accessible.Heading
    }
    Button {
        id: create
        objectName: "api-key-create"
        anchors.right: parent.right
        y: root.isWide ? 0 : title.height + 12
        width: root.isWide ? implicitWidth : root.width
        enabled: root.canMakeKey
        icon.name: "plus"
        text: App.text("ساخت کلید", "Make a key")
        onClicked: root.keyWanted()
    }
}
