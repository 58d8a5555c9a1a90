import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose
import Palindorvex.Rooms

// The form in which the user makes a room or changes one: its name, its picture, its options and its chats.
FormSheet {
    id: root

    readonly property RoomForm form: App.watch(root, "roomFormProvider")
    readonly property bool isUploading: form.picture.stage === RoomPicture.Uploading
    readonly property bool isWaiting: form.loading.isRunning && !form.loading.isLoaded
    readonly property int chatCount: form.chatCount

    // The user has made a new room.
    signal created(id: real)

    // Opens the form for the room with that id, or with 0 for a new one.
    function edit(id: real) {
        form.begin(id);
        open();
    }

    maximumWidth: 620
    contentSpacing: 20
    title: form.isNew ? App.text("اتاق جدید", "New room") : App.text("ویرایش اتاق", "Edit room")
    icon: form.isNew ? "meeting_room_outlined" : "tune_rounded"
    isChanged: form.isChanged
    canSubmit: !form.isFull && !isUploading
    submitText: isUploading ? App.text("در حال بارگذاری", "Uploading") : isSaving ? App.text("در حال ذخیره…", "Saving…")
              : form.isNew ? App.text("ساخت اتاق", "Make the room") : App.text("ذخیره", "Save")
    submitIcon: form.isNew ? "plus" : "check"
    cancelText: App.text("انصراف", "Cancel")
    submit: () => form.submit()
    // The sheet is reused: whenever it opens, it begins at its top, with the focus in the name.
    onAboutToShow: {
        name.focus = true;
        contentItem.contentY = 0;
    }
    onAccepted: if (form.isNew) created(form.room)
    onChatCountChanged: forgetRefusal()

    Notice {
        width: parent.width
        visible: root.form.isFull
        kind: Notice.Error
        text: App.text("به حداکثر ۵۰ اتاق رسیده‌اید. برای ساخت اتاق جدید، یکی را حذف کنید.", "You have 50 rooms, the most there can be. Delete one to make another.")
    }
    RoomPicturePicker {
        width: parent.width
        picture: root.form.picture
        title: root.form.title
        avatar: root.form.avatar
    }
    TextField {
        id: name
        objectName: "room-title"
        width: parent.width
        focus: true
        icon: "badge_outlined"
        label: App.text("نام اتاق", "Room name")
        placeholderText: App.text("مثلاً اطلاع‌رسانی فروش", "e.g. Sales news")
        maximumLength: 60
        error: root.form.titleError
        text: root.form.title
        onTextEdited: root.form.title = text
        onAccepted: root.isUploading ? Toasts.showWarning(App.text("در حال بارگذاری فایل…", "Still uploading…")) : root.save()
    }
    Column {
        width: parent.width
        spacing: 8

        OptionRow {
            objectName: "room-apply-signature"
            width: parent.width
            icon.name: "draw_outlined"
            text: App.text("امضای خودکار", "Signature")
            explanation: App.text("امضای هر چت به پیام‌های این اتاق اضافه شود", "Adds each chat's signature to this room's messages")
            value: root.form.applySignature
            onPicked: value => root.form.applySignature = value
        }
        OptionRow {
            objectName: "room-apply-replacements"
            width: parent.width
            icon.name: "find_replace_rounded"
            text: App.text("جایگزینی متن", "Text replacements")
            explanation: App.text("جایگزینی‌های هر چت روی پیام‌های این اتاق اعمال شود", "Applies each chat's replacements to this room's messages")
            value: root.form.applyReplacements
            onPicked: value => root.form.applyReplacements = value
        }
    }
    Column {
        width: parent.width
        spacing: 8

        Label {
            width: parent.width
            text: root.form.isNew ? App.text("انتخاب چت‌ها", "Choose chats") : App.text("افزودن یا حذف چت‌ها", "Add or remove chats")
            font: Theme.font(14, 800)
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        BusyIndicator {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.isWaiting
            implicitWidth: 28
            implicitHeight: 28
        }
        Notice {
            objectName: "room-chats-failed"
            width: parent.width
            visible: root.form.loading.error && !root.form.loading.isRunning
            kind: Notice.Error
            icon: "cloudOff"
            text: App.text("چت‌ها دریافت نشد: ", "Couldn't load the chats: ") + root.form.loading.error
            action: App.text("تلاش مجدد", "Try again")
            onTriggered: root.form.loadChats()
        }
        Notice {
            width: parent.width
            visible: root.form.loading.isLoaded && !offered.count
            text: App.text("هیچ پلتفرم متصلی وجود ندارد.", "No messenger is connected.")
        }
        Flow {
            id: messengers

            readonly property bool isWide: width >= 480

            width: parent.width
            spacing: 8

            Repeater {
                id: offered
                model: root.form.offered

                PlatformChatCheckbox {
                    required property string row

                    width: messengers.isWide && !isUnfolded ? (messengers.width - 8) / 2 : messengers.width
                    messenger: row
                    selection: root.form.selection
                }
            }
        }
    }
    // The chosen chats stand below those to choose from: the list grows with each tick, and must not push away the
    // chat that is ticked next.
    Column {
        width: parent.width
        spacing: 8

        Item {
            width: parent.width
            height: chosenTitle.height

            Label {
                id: chosenTitle
                anchors.left: parent.left
                text: App.text("چت‌های انتخاب‌شده", "Chosen chats")
                font: Theme.font(14, 800)
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Label {
                objectName: "room-chat-count"
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                text: App.text(App.digits(root.form.chatCount) + " چت", App.digits(root.form.chatCount) + " chats")
                font: Theme.font(12, 700)
                color: root.form.chatCount ? Theme.primary : Theme.onSurfaceVariant
            }
        }
        Notice {
            width: parent.width
            visible: !root.form.chatCount
            text: App.text("هیچ چتی انتخاب نشده", "No chats are chosen")
        }
        Repeater {
            model: root.form.chats

            MessengerChatsCard {
                width: parent.width
            }
        }
    }
}
