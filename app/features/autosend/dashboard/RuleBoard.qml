import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend
import Palindorvex.PlatformKit

// The rule that is shown, with everything that can be changed while it runs, below the choice of the others.
Column {
    id: root

    required property AutosendController autosend

    // Comes while the first cards are already there.
    component Later: Loader {
        width: parent?.width ?? 0
        visible: status === Loader.Ready
        asynchronous: true
    }

    spacing: 16

    Label {
        width: parent.width
        text: App.text("یه بار توی چت منبع پست بذار؛ خودش به همه‌ی مقصدهات می‌رسه.", "Post once in your source chat; it reaches all your destinations by itself.")
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    Unfolding {
        width: parent.width
        isOpen: root.autosend.offersSecondRule

        SecondRuleCard {
            width: parent.width
            onCreate: root.autosend.startNew()
            onDismissed: root.autosend.dismissSecondRule()
        }
    }
    Loader {
        width: parent.width
        active: root.autosend.room.isShown
        visible: active
        sourceComponent: RuleSwitcher { autosend: root.autosend }
    }
    // Another rule comes in as one piece.
    Column {
        id: rule

        readonly property real shownId: root.autosend.shownId
        property bool isThere

        width: parent.width
        spacing: 16
        onShownIdChanged: {
            change.restart();
            if (isThere)
                guard.start();
        }
        Component.onCompleted: isThere = true
        transform: Translate { y: 10 * (1 - rule.opacity) }

        NumberAnimation {
            id: change
            target: rule
            property: "opacity"
            from: 0
            to: 1
            duration: Theme.duration(280)
            easing.type: Easing.OutQuad
        }
        StatusCard {
            width: parent.width
            autosend: root.autosend
        }
        TwoColumns {
            id: columns
            width: parent.width

            FlowCard {
                width: parent.width
                flow: root.autosend.flow
                offersExtras: true
                onExtrasWanted: id => extras.make().edit(root.autosend.flow.messengerOf(id), root.autosend.flow.chatForExtras(id))
            }
            Later {
                active: root.autosend.options.hasInstagram
                sourceComponent: InstagramCard { options: root.autosend.options }
            }
            Later {
                active: columns.isWide
                sourceComponent: filters
            }

            side: [
                OptionsCard {
                    objectName: "autosend-settings-sending"
                    width: parent.width
                    options: root.autosend.options
                    title: App.text("تنظیمات ارسال", "Sending options")
                    isSaving: options.isSavingSettings
                    mark: options.activeFilters

                    SendingOptions { width: parent.width; options: root.autosend.options }
                },
                Later {
                    active: !columns.isWide
                    sourceComponent: filters
                },
                Later { sourceComponent: types },
                Later { sourceComponent: timing },
                Later { sourceComponent: TipsCard { } }
            ]
        }
    }
    RowsGuard {
        id: guard
        parent: root.parent
        anchors.fill: parent
    }
    OnDemand {
        id: extras

        ChatExtrasBottomSheet {
            id: sheet
            onAccepted: root.autosend.takeExtras(sheet.extras.chat)
        }
    }
    Component {
        id: filters

        OptionsCard {
            objectName: "autosend-settings-filters"
            options: root.autosend.options
            title: App.text("کدوم پست‌ها ارسال بشن", "Which posts are sent")
            isSaving: options.isSavingFilters

            PostOptions { width: parent.width; options: root.autosend.options }
        }
    }
    Component {
        id: types

        OptionsCard {
            objectName: "autosend-settings-types"
            options: root.autosend.options
            title: App.text("چه چیزهایی ارسال بشه", "What is sent")
            isSaving: options.isSavingFilters

            TypeOptions { width: parent.width; options: root.autosend.options }
        }
    }
    Component {
        id: timing

        OptionsCard {
            objectName: "autosend-settings-timing"
            options: root.autosend.options
            title: App.text("کی ارسال بشن", "When posts are sent")
            isSaving: options.isSavingFilters

            TimingOptions { width: parent.width; options: root.autosend.options }
        }
    }
}
