import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// The buttons of a dialog. The first one accepts: Tab leads to it first, but it stands last, at the reading end.
T.DialogButtonBox {
    id: control

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    contentWidth: contentItem.contentWidth
    horizontalPadding: 24
    topPadding: 12
    bottomPadding: 24
    spacing: 8
    alignment: Qt.AlignRight
    buttonLayout: T.DialogButtonBox.WinLayout
    Accessible.ignored: true

    delegate: Button {
        flat: T.DialogButtonBox.buttonRole !== T.DialogButtonBox.AcceptRole && T.DialogButtonBox.buttonRole !== T.DialogButtonBox.YesRole
    }
    contentItem: ListView {
        implicitWidth: contentWidth
        implicitHeight: 44
        model: control.contentModel
        spacing: control.spacing
        orientation: ListView.Horizontal
        layoutDirection: Qt.RightToLeft
        interactive: false
    }
}
