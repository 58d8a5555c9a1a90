import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// Lets the service rewrite an editor's text, and puts the result in its place.
SheetShell {
    id: root

    required property RichTextController editor

    readonly property bool hasResult: work.hasResult
    readonly property string error: work.error

    title: App.text("بازنویسی هوشمند", "Smart rewrite")
    icon: "sparkles"
    trailing: hasResult ? back : null
    onAboutToShow: work.start()
    onHasResultChanged: {
        entrance.restart();
        contentItem.contentY = 0;
    }
    // The error stands above the wishes.
    onErrorChanged: if (error) contentItem.contentY = 0

    action: [
        Button {
            objectName: "refine-submit"
            width: parent.width
            visible: !root.hasResult
            busy: work.isBusy
            icon.name: "sparkles"
            text: work.isBusy ? App.text("در حال بازنویسی…", "Rewriting…") : App.text("بازنویسی متن", "Rewrite text")
            onClicked: work.submit()
        },
        Row {
            id: answers
            width: parent.width
            visible: root.hasResult
            spacing: 10

            Button {
                objectName: "refine-again"
                width: (answers.width - answers.spacing) / 3
                horizontalPadding: 8
                outlined: true
                icon.name: "refresh"
                text: App.text("تغییر تنظیمات", "Change settings")
                onClicked: work.changeWish()
            }
            Button {
                objectName: "refine-apply"
                width: 2 * (answers.width - answers.spacing) / 3
                icon.name: "check"
                text: App.text("اعمال در متن", "Use this text")
                onClicked: {
                    work.apply();
                    root.close();
                }
            }
        }
    ]

    Rewriting {
        id: work
        editor: root.editor
    }
    Button {
        id: back
        visible: root.hasResult
        flat: true
        icon.name: "sliders"
        text: App.text("تغییر تنظیمات", "Change settings")
        onClicked: work.changeWish()
    }
    Loader {
        id: body
        width: parent.width
        sourceComponent: root.hasResult ? result : options
    }
    ParallelAnimation {
        id: entrance

        NumberAnimation { target: body; property: "opacity"; from: 0; to: 1; duration: Theme.duration(280) }
        NumberAnimation { target: body; property: "y"; from: 24; to: 0; duration: Theme.duration(280); easing.type: Easing.OutCubic }
    }

    Component {
        id: options
        RefineOptions { rewriting: work }
    }
    Component {
        id: result
        RefineResult { rewriting: work }
    }
}
