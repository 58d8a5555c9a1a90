import QtQuick
import QtQuick.Templates as T

// A popup that shows a file over the whole window.
//
//     Viewer { title: App.text("ویدیو", "Video"); background: …; contentItem: … }
T.Popup {
    required property string title

    parent: T.Overlay.overlay
    width: parent?.width ?? 0
    height: parent?.height ?? 0
    modal: true
    focus: true
    closePolicy: T.Popup.CloseOnEscape
    // A screen reader says the name of the item that holds the popup's content.
    onAboutToShow: contentItem.parent.Accessible.name = title
}
