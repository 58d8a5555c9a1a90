import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// One line of TargetPicker: a messenger, a caption or a chat.
Loader {
    id: root

    required property autosendTargetRow row
    required property AutosendTargets targets

    sourceComponent: [messenger, caption, chat][row.kind]

    Component {
        id: messenger
        TargetMessenger {
            row: root.row
            onTicked: root.targets.toggleAll(row.face.platform)
            onOpened: isOpen => root.targets.setOpen(row.face.platform, isOpen)
        }
    }
    Component {
        id: caption
        Label {
            leftPadding: 16
            rightPadding: 16
            topPadding: 8
            bottomPadding: 4
            text: root.row.title
            font: Theme.font(12, 700)
            color: Theme.onSurfaceVariant
        }
    }
    Component {
        id: chat
        TargetChat {
            row: root.row
            onClicked: root.targets.choose(row.id, row.ticks !== Qt.Checked)
        }
    }
}
