import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Autosend

// The rules for one place on Instagram, folded until the user opens them.
Rectangle {
    id: root

    required property InstagramDestination destination
    required property InstagramAutosendEditor editor

    readonly property string name: "ig-auto-" + destination.kind
    property bool isOpen

    implicitHeight: column.height
    radius: 16
    color: destination.isSelected ? Theme.alpha(Theme.primary, 12) : "transparent"
    border.width: 1
    border.color: destination.isSelected ? Theme.alpha(Theme.primary, 90) : Theme.outlineVariant

    Column {
        id: column
        width: parent.width

        T.AbstractButton {
            id: head
            objectName: "ig-auto-destination-" + root.destination.kind
            width: parent.width
            implicitHeight: 66
            checked: root.isOpen
            text: root.destination.label
            Accessible.description: state.text
            Accessible.checkable: true
            onClicked: root.isOpen = !root.isOpen

            background: Ink {
                control: head
                color: Theme.primary
                radius: 16
                ringDistance: -2
            }
            contentItem: Item {
                AppIcon {
                    id: sign
                    anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
                    icon: root.destination.icon
                    size: 22
                    color: Theme.primary
                }
                Column {
                    anchors { left: sign.right; leftMargin: 14; right: arrow.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                    spacing: 2

                    Label {
                        width: parent.width
                        text: root.destination.label
                        font: Theme.font(14, 800)
                        elide: Text.ElideRight
                    }
                    Label {
                        id: state
                        width: parent.width
                        text: root.destination.isSelected ? App.text("در لیست مقصدهای ارسال انتخاب شده", "Selected target") : App.text("در لیست مقصدها انتخاب نشده", "Not selected")
                        font: Theme.bodySmall
                        color: root.destination.isSelected ? Theme.primary : Theme.onSurfaceVariant
                        elide: Text.ElideRight
                    }
                }
                AppIcon {
                    id: arrow
                    anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
                    icon: "chevronDown"
                    rotation: root.isOpen ? 180 : 0

                    Behavior on rotation {
                        SoftAnimation { }
                    }
                }
            }
        }
        Unfolding {
            width: parent.width
            isOpen: root.isOpen

            Column {
                x: 16
                width: parent.width - 32
                topPadding: 4
                bottomPadding: 16
                spacing: 12

                RulesNote {
                    visible: !root.destination.isSelected
                    text: App.text("فعلا چیزی به این مقصد ارسال نمی شود؛ اول آن را در لیست مقصدها انتخاب کنید. اگر پیام فقط کلمه این مقصد را داشته باشد، به پست، استوری یا ریلز دیگر هم نمی رود.", "These rules do not select a target. A keyword for an unselected destination skips Instagram unless another selected destination keyword also matches.")
                }
                RulesHeading { text: App.text("نوع محتوای مجاز برای این مقصد", "Allowed content for this destination") }
                ChoiceGroup {
                    objectName: root.name + "-type"
                    width: parent.width
                    choices: root.destination.types
                    onToggled: type => root.destination.toggleType(type)
                }
                RulesNote { text: App.text("مثلا پست فقط آلبوم، استوری فقط عکس و ریلز فقط ویدیوی تکی. نوع محتوا باید در بخش بالای این صفحه هم مجاز باشد.", "For example: albums for Post, photos for Story, and single videos for Reels. The type must also be allowed at the top of this screen.") }
                NothingChosen { choices: root.destination.types }

                Loader {
                    width: parent.width
                    active: root.destination.albums.length
                    visible: active
                    sourceComponent: Column {
                        spacing: 12

                        ChoiceList {
                            objectName: root.name + "-album"
                            width: parent.width
                            label: App.text("چه نوع آلبومی ارسال شود؟", "Album contents")
                            choices: root.destination.albums
                            onPicked: value => root.destination.chooseAlbum(value)
                        }
                        RulesNote { text: App.text("این گزینه برای کل آلبوم است. مثلا «آلبوم فقط عکس» یعنی همه فایل ها باید عکس باشند؛ اگر ویدیو هم داشته باشد، کل آلبوم برای این مقصد رد می شود.", "The whole album must match. For example, Photos only skips an album containing a video rather than publishing just its photos.") }
                    }
                }
                Loader {
                    width: parent.width
                    active: root.destination.shapes.length
                    visible: active
                    sourceComponent: Column {
                        spacing: 12

                        RulesHeading { text: App.text("کدام جهت عکس ارسال شود؟", "Image shape") }
                        ChoiceGroup {
                            objectName: root.name + "-shape"
                            width: parent.width
                            choices: root.destination.shapes
                            onToggled: shape => root.destination.toggleShape(shape)
                        }
                        RulesNote { text: App.text("مثلا با انتخاب فقط «عمودی»، عکس افقی و مربع ارسال نمی شوند. همه عکس های آلبوم باید مطابقت داشته باشند؛ ویدیو با این گزینه محدود نمی شود.", "Applies to photos, including every photo in an album. If one does not match, the whole album is skipped for this destination. Videos are unaffected.") }
                    }
                }
                Divider {
                    width: parent.width
                }
                WordListField {
                    objectName: root.name + "-keywords"
                    width: parent.width
                    words: root.destination.keywords
                    icon: "alt_route_rounded"
                    title: App.text("کلمه های مسیریابی", "Routing keywords")
                    explanation: App.text("کلمه ای که در متن پیام منبع می نویسید تا مقصد اینستاگرام مشخص شود. می توانید کلمه فارسی یا انگلیسی دلخواه خود را ثبت کنید.", "A word you put in the source message to choose its Instagram destination. Add your own English or Persian words.")
                    hint: root.destination.exampleWord
                    isLeftToRight: true
                }
                Notice {
                    width: parent.width
                    icon: "lightbulb_outlined"
                    text: root.destination.example
                }
                RulesNote { text: root.editor.removalNote }
                RuleTick {
                    objectName: root.name + "-require"
                    width: parent.width
                    enabled: root.destination.canRequireKeyword
                    value: root.destination.requiresKeyword
                    text: App.text("بدون این کلمه ها به این مقصد نفرست", "Only send when a keyword matches")
                    explanation: (root.destination.keywords.list.length ? "" : App.text("برای فعال کردن این گزینه، اول یک کلمه ثبت کنید.\n", "Add a keyword before turning this on.\n"))
                        + App.text("روشن: پیام بدون کلمه ارسال نمی شود. خاموش: اگر هیچ کلمه مسیریابی در پیام نباشد، نوع محتوا و جهت عکس تعیین می کنند که ارسال شود یا نه.", "On: skip messages without a matching keyword. Off: when no routing keyword matches, content and photo orientation filters decide whether to send.")
                    onPicked: value => root.destination.requiresKeyword = value
                }
                RuleTick {
                    objectName: "ig-auto-story-media-only"
                    width: parent.width
                    visible: root.destination.kind === "story"
                    value: root.destination.isMediaOnly
                    text: App.text("اجازه ارسال استوری بدون کپشن", "Send Story media without its caption")
                    explanation: App.text("استوری متن کپشن منبع را همراه ندارد. مثلا عکس با متن «فروش ویژه» فقط به صورت عکس استوری می شود. این گزینه را برای اجازه این کار روشن کنید؛ یا از تنظیمات اینستاگرام تایید کنید.", "Stories do not carry the source caption. Without this consent, a message with a caption is skipped unless consent is already enabled in Instagram settings.")
                    onPicked: value => root.destination.isMediaOnly = value
                }
            }
        }
    }
}
