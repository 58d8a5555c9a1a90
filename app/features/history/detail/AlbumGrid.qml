import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.History
import Palindorvex.Message

// The files of an album in their order. A press opens one of them large.
Flow {
    id: root

    required property var items
    // The type of each file: "photo", "video", "audio", "voice" or "document".
    required property var types

    spacing: 8

    Repeater {
        // The service signs the addresses anew in each answer: the tiles stay.
        model: root.items.length

        T.AbstractButton {
            id: thumb
            required property int index

            readonly property string type: root.types[index]

            objectName: "albumItem-" + index
            width: 104
            height: 104
            text: App.text("فایل %1", "File %1").arg(App.digits(index + 1))
            Accessible.name: text
            onClicked: viewer.make().show(index)

            background: Item {
                Rounded {
                    anchors.fill: parent
                    radius: 12

                    Rectangle {
                        anchors.fill: parent
                        color: Theme.surfaceContainerHigh
                    }
                    Loader {
                        anchors.fill: parent
                        sourceComponent: thumb.type === "photo" ? picture : other
                    }
                }
                Ink {
                    anchors.fill: parent
                    control: thumb
                    color: Theme.primary
                    radius: 12
                }
            }
            Component {
                id: picture

                MediaImage {
                    address: root.items[thumb.index]
                    fillMode: Image.PreserveAspectCrop
                    sourceSize: Qt.size(208, 208)
                    loadingView: Skeleton {
                        SkeletonBox { height: 104; radius: 0 }
                    }
                    errorView: other
                }
            }
            Component {
                id: other

                Item {
                    Column {
                        anchors.centerIn: parent
                        spacing: 6

                        AppIcon {
                            anchors.horizontalCenter: parent.horizontalCenter
                            icon: ({ video: "video", audio: "music", voice: "music", document: "file" })[thumb.type] ?? "image_not_supported_outlined"
                            size: 24
                            color: Theme.onSurfaceVariant
                        }
                        Label {
                            anchors.horizontalCenter: parent.horizontalCenter
                            text: thumb.text
                            font: Theme.labelSmall
                            color: Theme.onSurfaceVariant
                            Accessible.ignored: true
                        }
                    }
                }
            }
        }
    }
    OnDemand {
        id: viewer

        AlbumViewer {
            items: root.items
            types: root.types
        }
    }
}
