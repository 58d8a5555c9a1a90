import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// The sheet in which a poll is written or changed.
//
//     PollSheet { initial: root.form.poll; actionLabel: …; onSubmitted: poll => root.form.poll = poll }
GuardedSheet {
    id: root

    // The poll to change; an empty one for a new poll.
    property pollDraft initial
    // The chosen messengers that take polls, and those that take none.
    property var supported: []
    property var unsupported: []
    property string actionLabel: App.text("افزودن نظرسنجی", "Add poll")

    readonly property bool hasDestinations: supported.length > 0 || unsupported.length > 0

    signal submitted(pollDraft poll)

    icon: "poll_outlined"
    title: initial.isEmpty ? App.text("نظرسنجی جدید", "New poll") : App.text("ویرایش نظرسنجی", "Edit poll")
    contentSpacing: 0
    isChanged: form.isChanged
    onAboutToShow: form.start(initial)
    onVisibleChanged: if (visible && initial.isEmpty) question.forceActiveFocus()

    action: Button {
        objectName: "poll-submit"
        width: parent.width
        font: Theme.font(14, 800)
        enabled: form.isValid
        text: root.actionLabel
        onClicked: form.submit()
    }

    PollForm {
        id: form
        onSubmitted: poll => {
            root.submitted(poll);
            root.close();
        }
        onFocusWanted: place => Qt.callLater(() => options.itemAt(place).edit())
    }
    Shortcut {
        sequences: ["Ctrl+Return", "Ctrl+Enter", "Meta+Return", "Meta+Enter"]
        enabled: root.opened
        onActivated: form.submit()
    }

    Rectangle {
        objectName: "poll-destinations"
        width: parent.width
        height: destinations.height + 20
        visible: root.hasDestinations
        radius: 10
        color: Theme.surfaceContainerHigh

        Column {
            id: destinations
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 10; leftMargin: 12; rightMargin: 12 }
            spacing: 6

            Note {
                visible: root.supported.length > 0
                icon: "send"
                tint: ChatTokens.accent
                text: App.text("به %1 ارسال می‌شود", "Goes to %1").arg(form.names(root.supported))
            }
            Note {
                visible: root.unsupported.length > 0
                icon: "info"
                text: App.text("%1 نظرسنجی ندارد و این نظرسنجی را دریافت نمی‌کند.", "%1 can't receive polls and won't get this one.").arg(form.names(root.unsupported))
            }
        }
    }

    Heading {
        height: root.hasDestinations ? 38 : 26
        text: App.text("سؤال", "Question")
        counter: questionLimit.counter
    }
    // Three lines of the question are in sight, and the rest scrolls.
    Flickable {
        width: parent.width
        height: Math.ceil(question.contentHeight * Math.min(1, 3 / question.lineCount)) + question.topPadding + question.bottomPadding
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        ScrollBar.vertical: ScrollBar { }
        // Qt has scrolled to the caret before the text had its margins, and would cut off its beginning.
        Component.onCompleted: {
            contentX = 0;
            contentY = 0;
        }

        TextArea.flickable: TextArea {
            id: question
            objectName: "poll-question"
            implicitHeight: contentHeight + topPadding + bottomPadding
            topPadding: 11
            bottomPadding: 11
            font: Theme.font(14, 600)
            placeholderText: App.text("چه چیزی می‌خواهید بپرسید؟", "What do you want to ask?")
            text: form.question
            onTextChanged: form.question = text
            KeyNavigation.priority: KeyNavigation.BeforeItem
            KeyNavigation.tab: options.count ? options.itemAt(0).field : null
            Keys.onReturnPressed: event => event.modifiers & ~Qt.KeypadModifier ? event.accepted = false : form.next(-1)
            Keys.onEnterPressed: event => event.modifiers & ~Qt.KeypadModifier ? event.accepted = false : form.next(-1)

            CharacterLimit {
                id: questionLimit
                field: question
                most: 255
            }
        }
    }

    Heading {
        text: App.text("گزینه‌ها", "Options")
    }
    Column {
        id: optionRows
        width: parent.width
        spacing: 8

        Repeater {
            id: options
            model: form.options

            PollOptionRow {
                width: optionRows.width
                canRemove: form.canRemove
                onWritten: text => form.write(index, text)
                onRemoved: form.removeOption(index)
                onEntered: form.next(index)
            }
        }
    }
    ChatLabel {
        width: parent.width
        topPadding: 8
        visible: form.hasDuplicates
        look: ChatTokens.caption
        text: App.text("گزینه‌ها نباید تکراری باشند", "Options must be different")
        color: ChatTokens.danger
        wrapMode: Text.Wrap
    }
    Item {
        width: parent.width
        height: add.visible ? add.height + 4 : 0

        Button {
            id: add
            objectName: "poll-add-option"
            anchors { left: parent.left; bottom: parent.bottom }
            visible: form.canAdd
            flat: true
            icon.name: "plus"
            text: App.text("افزودن گزینه", "Add an option")
            onClicked: form.addOption()
        }
        ChatLabel {
            anchors { left: add.right; leftMargin: 8; right: parent.right; verticalCenter: add.verticalCenter }
            look: ChatTokens.caption
            text: form.freePlaces
            elide: Text.ElideRight
            horizontalAlignment: Text.AlignRight
        }
    }

    Item {
        width: parent.width
        height: 17

        Divider {
            anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        }
    }
    SwitchDelegate {
        id: multiple
        objectName: "poll-multiple"
        width: parent.width
        horizontalPadding: 0
        verticalPadding: 6
        background: Ink {
            control: multiple
            color: Theme.onSurface
            radius: 8
            hoverAlpha: 0
            pressAlpha: 0
            splashAlpha: 0
            ringDistance: 4
        }
        checked: form.multiple
        text: App.text("چند پاسخ", "Multiple answers")
        onToggled: form.multiple = checked

        contentItem: Item {
            implicitHeight: texts.height

            AppIcon {
                id: checklist
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: "checklist_rounded"
                size: 20
                color: form.multiple ? ChatTokens.accent : Theme.alpha(Theme.onSurface, 130)
            }
            Column {
                id: texts
                anchors {
                    left: checklist.right
                    leftMargin: 12
                    right: parent.right
                    rightMargin: multiple.indicator.width + 12
                    verticalCenter: parent.verticalCenter
                }

                Label {
                    width: parent.width
                    text: multiple.text
                    font: Theme.font(14, 600)
                    wrapMode: Text.Wrap
                }
                ChatLabel {
                    width: parent.width
                    look: ChatTokens.caption
                    text: App.text("رأی‌دهنده‌ها بتوانند بیش از یک گزینه را انتخاب کنند", "Voters can choose more than one option")
                    wrapMode: Text.Wrap
                }
            }
        }
    }
    Note {
        topPadding: 8
        icon: "visibility_off_outlined"
        text: App.text("نظرسنجی بی‌نام ارسال می‌شود.", "Polls are sent anonymous.")
    }

    component Heading: Item {
        property alias text: title.text
        property alias counter: count.text

        width: parent.width
        height: 38

        Label {
            id: title
            anchors { left: parent.left; bottom: parent.bottom; bottomMargin: 6 }
            font: Theme.font(12, 700)
            color: Theme.onSurfaceVariant
        }
        ChatLabel {
            id: count
            anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 6 }
            look: ChatTokens.meta
        }
    }
    component Note: Item {
        property alias icon: mark.icon
        property alias text: words.text
        property color tint: Theme.alpha(Theme.onSurface, 130)
        property real topPadding

        width: parent.width
        height: words.height + topPadding

        AppIcon {
            id: mark
            anchors.left: parent.left
            y: parent.topPadding + 1
            size: 16
            color: parent.tint
        }
        Label {
            id: words
            anchors { left: mark.right; leftMargin: 8; right: parent.right }
            y: parent.topPadding
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
    }
}
