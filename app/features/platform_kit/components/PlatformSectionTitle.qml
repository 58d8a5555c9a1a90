import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The title of a panel: PlatformSectionTitle { width: parent.width; text: … }
Label {
    font: Theme.font(22, 800)
    wrapMode: Text.Wrap
    Accessible.role: Accessible.Heading
}
