import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.ImageEditor

// The image editor, over the whole window.
//
//     ImageEditor {
//         id: imageEditor
//         onEdited: (bytes, name) => root.post.replaceImage(bytes, name)
//     }
//     Button { onClicked: imageEditor.open(root.post.bytes, root.post.name) }
//
// `edited` comes only when something was changed. A controller that keeps the bytes to itself gives this item
// its own `editing`, and waits for openImageEditor() in C++.
Item {
    id: root

    property ImageEditing editing: ImageEditing { }

    signal edited(var bytes, string name)

    function open(bytes, name) {
        editing.open(bytes, name);
    }

    Component.onDestruction: editing.close()

    Connections {
        target: root.editing
        function onEdited(bytes, name) {
            root.edited(bytes, name);
        }
    }

    OnDemand {
        needed: root.editing.phase !== ImageEditing.Closed

        T.Popup {
            parent: T.Overlay.overlay
            width: parent.width
            height: parent.height
            visible: root.editing.phase !== ImageEditing.Closed
            modal: true
            focus: true
            closePolicy: T.Popup.NoAutoClose
            T.Overlay.modal: null

            contentItem: EditorPage {
                focus: true
                editing: root.editing
            }
        }
    }
}
