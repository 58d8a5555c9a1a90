import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The way of a rule's posts: from its sources down to every destination, and where the reports go.
RaisedCard {
    id: root

    required property AutosendFlow flow
    // Whether each destination has a button that opens its signature and replacements.
    property bool offersExtras

    signal extrasWanted(real destination)

    objectName: "autosend-flow"
    padding: 0

    Column {
        width: parent.width

        Item {
            width: parent.width
            height: Math.max(60, titles.height + 24)

            GradientBox {
                anchors { fill: parent; margins: 1; bottomMargin: -20 }
                radius: 19
                from: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(Theme.surfaceContainerHigh, 140))
                to: Theme.surfaceContainerHighest
            }
            Rectangle {
                anchors { fill: parent; leftMargin: 1; rightMargin: 1; topMargin: parent.height; bottomMargin: -22 }
                color: Theme.surfaceContainerHighest
            }
            Divider {
                anchors.bottom: parent.bottom
                width: parent.width
            }
            AutosendMark {
                id: mark
                anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
                size: 36
            }
            Column {
                id: titles
                anchors { left: mark.right; leftMargin: 12; right: pill.left; rightMargin: 8; verticalCenter: parent.verticalCenter }

                Label {
                    width: parent.width
                    text: App.text("مسیر پست‌هات", "How your posts travel")
                    font: Theme.font(15, 900)
                    elide: Text.ElideRight
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                Label {
                    width: parent.width
                    text: App.text("هر پست تازه، به همه‌ی مقصدها", "Every new post, to every destination")
                    font: Theme.labelSmall
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            AutosendLivePill {
                id: pill
                anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                running: root.flow.isOn
                animate: !Theme.reducedMotion
            }
        }
        Column {
            x: 20
            width: parent.width - 40
            topPadding: 16
            bottomPadding: 20

            StageLabel {
                number: 1
                text: root.flow.sourceLabel
            }
            FlowTree {
                id: tree
                width: parent.width
                flow: root.flow
                offersExtras: root.offersExtras
                onExtrasWanted: destination => root.extrasWanted(destination)
            }
            Item {
                width: parent.width
                height: expand.visible ? expand.height + 12 : 0

                Button {
                    id: expand
                    objectName: "autosend-expand"
                    anchors.bottom: parent.bottom
                    width: parent.width
                    visible: text
                    outlined: true
                    icon.name: root.flow.isExpanded ? "chevronUp" : "chevronDown"
                    text: root.flow.expandLabel
                    onClicked: root.flow.toggleExpanded()
                }
            }
            ReportNote {
                width: parent.width
                flow: root.flow
            }
        }
    }
}
