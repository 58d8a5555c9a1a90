import QtQuick
import Palindorvex.Core
import Palindorvex.Editor
import Palindorvex.News

// The editor for the text of a watch's messages, with its fields and marks in sight. The controller,
// which belongs to the form, holds the text.
FocusScope {
    id: root

    required property NewsTemplateController controller
    required property int maxLength

    implicitWidth: 320
    implicitHeight: field.height + toolbar.height

    RichTextField {
        id: field
        objectName: "news-template"
        width: parent.width
        height: implicitHeight
        focus: true
        controller: root.controller
        placeholder: App.text("متن پیام رو اینجا بنویس…", "Write the message here…")
        lineHeight: 1.9
        minimumHeight: 5 * 27 + 24
        maximumHeight: 12 * 27 + 24
    }
    TemplateHighlighter {
        textEdit: field.textEdit
        controller: root.controller
        textColor: Theme.onSurface
        fieldColor: Theme.primary
    }
    TemplateFieldShapes {
        parent: field.textEdit
        z: -1
        anchors.fill: parent
        textEdit: field.textEdit
        controller: root.controller
        color: Theme.alpha(Theme.primary, 30)
    }
    TemplateToolbar {
        id: toolbar
        anchors.top: field.bottom
        width: parent.width
        field: field
        controller: root.controller
        maxLength: root.maxLength
    }
    Rectangle {
        anchors.fill: parent
        radius: 12
        color: "transparent"
        border.color: Theme.outline
    }
}
