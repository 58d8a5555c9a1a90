import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Button {
    property url address

    implicitHeight: 32
    flat: true
    accent: Theme.onSurfaceVariant
    font: Theme.font(12)
    onClicked: App.openWebPage(address)
}
