import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// An agency to tick when the watch should read it.
ChoiceTile {
    id: root

    required property newsAgencyTile row

    objectName: "news-agency-" + row.id
    isChosen: row.isChosen
    text: row.face.name

    contentItem: Item {
        implicitHeight: Math.max(32, texts.height)

        AgencyFace {
            id: face
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            size: 32
            face: root.row.face

            Rectangle {
                anchors { right: parent.right; rightMargin: -6; bottom: parent.bottom; bottomMargin: -6 }
                width: 19
                height: 19
                radius: 9.5
                scale: root.isChosen ? 1 : 0
                color: Theme.surface

                Behavior on scale {
                    SoftAnimation {
                        overshoots: true
                        duration: Theme.duration(150)
                    }
                }
                AppIcon {
                    anchors.centerIn: parent
                    icon: "checkCircle"
                    size: 17
                    color: Theme.primary
                }
            }
        }
        Column {
            id: texts
            anchors {
                left: face.right
                leftMargin: 12
                right: parent.right
                verticalCenter: parent.verticalCenter
            }

            Label {
                width: parent.width
                text: root.row.face.name
                font: Theme.font(13, 700)
                maximumLineCount: 3
                wrapMode: Text.Wrap
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                visible: root.row.isShort
                text: App.text("فقط تیتر و خلاصه", "Headline and summary only")
                font: Theme.font(11)
                color: Theme.onSurfaceVariant
                elide: Text.ElideRight
                Accessible.ignored: true
            }
        }
    }
}
