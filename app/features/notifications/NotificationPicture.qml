import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The picture below a notification's text. On a wide page it takes only a part of the width.
Item {
    id: root

    property alias address: picture.address

    implicitHeight: frame.height + 12

    Rounded {
        id: frame
        anchors { left: parent.left; bottom: parent.bottom }
        width: Math.min(parent.width, 480)
        height: width / 2
        radius: 12

        Rectangle {
            anchors.fill: parent
            color: Theme.surfaceContainerHigh
        }
        MediaImage {
            id: picture
            anchors.fill: parent
            fillMode: Image.PreserveAspectCrop
            errorView: failure
        }
    }
    Component {
        id: failure

        Item {
            Column {
                anchors.centerIn: parent
                spacing: 6

                AppIcon {
                    anchors.horizontalCenter: parent.horizontalCenter
                    icon: "broken_image_rounded"
                    size: 18
                    color: Theme.onSurfaceVariant
                }
                Label {
                    text: App.text("تصویر بارگذاری نشد", "Couldn't load the image")
                    font: Theme.labelSmall
                    color: Theme.onSurfaceVariant
                }
            }
        }
    }
}
