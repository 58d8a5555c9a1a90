import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Label {
    width: parent?.width ?? 0
    topPadding: 8
    font: Theme.font(15, 800)
    wrapMode: Text.Wrap
    Accessible.role: Accessible.Heading
    Accessible.name: text
}
