import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend
import Palindorvex.PlatformKit

// The shown rule with everything that can be changed while it runs. Above it, the user can choose another rule.
Column {
    id: root

    required property AutosendController autosend

    component Optional: Loader {
        width: parent?.width ?? 0
        visible: active
    }

    spacing: 16

    Label {
        width: parent.width
        text: App.text("یه بار توی چت منبع پست بذار؛ خودش به همه‌ی مقصدهات می‌رسه.", "Post once in your source chat; it reaches all your destinations by itself.")
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    Unfolding {
        id: offer
        width: parent.width
        isOpen: root.autosend.offersSecondRule

        Optional {
            active: offer.openness > 0
            sourceComponent: SecondRuleCard {
                onCreate: root.autosend.startNew()
                onDismissed: root.autosend.dismissSecondRule()
            }
        }
    }
    Loader {
        width: parent.width
        active: root.autosend.room.isShown
        visible: active
        sourceComponent: RuleSwitcher { autosend: root.autosend }
    }
    // All cards of the shown rule, which move together when another rule is chosen.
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
        transform: Translate { id: rise }

        NumberAnimation {
            id: change
            target: rise
            property: "y"
            from: 10
            to: 0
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
            Optional {
                active: root.autosend.options.hasInstagram
                sourceComponent: InstagramCard { options: root.autosend.options }
            }
            Optional {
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
                Optional {
                    active: !columns.isWide
                    sourceComponent: filters
                },
                OptionsCard {
                    width: parent.width
                    objectName: "autosend-settings-types"
                    options: root.autosend.options
                    title: App.text("چه چیزهایی ارسال بشه", "What is sent")
                    isSaving: options.isSavingFilters

                    TypeOptions { width: parent.width; options: root.autosend.options }
                },
                OptionsCard {
                    width: parent.width
                    objectName: "autosend-settings-timing"
                    options: root.autosend.options
                    title: App.text("کی ارسال بشن", "When posts are sent")
                    isSaving: options.isSavingFilters

                    TimingOptions { width: parent.width; options: root.autosend.options }
                },
                TipsCard { width: parent.width }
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
}
