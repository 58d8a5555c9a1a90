import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.MessageComponents
import Palindorvex.SendParts

// Lets the service write the form's text anew, and puts the result into the editor.
SheetShell {
    id: root

    readonly property bool hasResult: rewriting.hasResult

    title: App.text("بازنویسی هوشمند", "Smart rewrite")
    icon: "sparkles"
    trailing: hasResult ? back : null
    onAboutToShow: rewriting.start()
    onHasResultChanged: entrance.restart()

    action: [
        Button {
            objectName: "refine-submit"
            width: parent.width
            visible: !root.hasResult
            busy: rewriting.isBusy
            icon.name: "sparkles"
            text: rewriting.isBusy ? App.text("در حال بازنویسی…", "Rewriting…") : App.text("بازنویسی متن", "Rewrite text")
            onClicked: rewriting.submit()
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
                onClicked: rewriting.changeWish()
            }
            Button {
                objectName: "refine-apply"
                width: 2 * (answers.width - answers.spacing) / 3
                icon.name: "check"
                text: App.text("اعمال در متن", "Use this text")
                onClicked: [rewriting.apply(), root.close()]
            }
        }
    ]

    Rewriting {
        id: rewriting
    }
    Button {
        id: back
        visible: root.hasResult
        flat: true
        icon.name: "sliders"
        text: App.text("تغییر تنظیمات", "Change settings")
        onClicked: rewriting.changeWish()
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
        RefineOptions { rewriting: rewriting }
    }
    Component {
        id: result
        RefineResult { rewriting: rewriting }
    }
}
