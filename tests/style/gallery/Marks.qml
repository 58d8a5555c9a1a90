import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Column {
    id: root
    padding: 24
    spacing: 24

    Row {
        spacing: 16
        Repeater {
            model: [34, 36, 46, 48]
            AutosendMark {
                required property int modelData
                size: modelData
            }
        }
    }
    Row {
        spacing: 16
        AutosendLivePill { running: true; animate: true }
        AutosendLivePill { running: true }
        AutosendLivePill { }
        AutosendLivePill { width: 50; running: true }
    }
    Row {
        spacing: 24
        StreamLine { height: 60 }
        StreamLine { height: 60; progress: 0.08 }
        StreamLine { height: 60; progress: 0.5 }
        StreamLine { height: 60; progress: 1 }
    }
    Row {
        spacing: 16
        AutosendChatFace { platform: "telegram" }
        AutosendChatFace { platform: "bale"; dimmed: true }
        Repeater {
            model: ["channel", "group", "publication", "private"]
            AutosendChatFace {
                required property string modelData
                platform: "rubika"
                type: modelData
                picture: "http://127.0.0.1:1/none"
            }
        }
        AutosendChatFace { size: 56; platform: "eitaa"; picture: "http://127.0.0.1:1/none"; dimmed: true }
    }
}
