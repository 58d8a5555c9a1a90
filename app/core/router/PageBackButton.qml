import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The way back at the start of a page's header.
ToolButton {
    objectName: "back"
    icon.name: "arrow_back_rounded"
    text: App.text("بازگشت", "Back")
    onClicked: Router.goBack()
}
