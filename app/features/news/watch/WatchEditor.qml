import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The form to make or change a watch. It scrolls to the section in which something is wrong.
FormSheet {
    id: root

    required property NewsController news
    readonly property NewsWatchForm form: App.watch(root, "newsWatchFormProvider")

    // The items of the sections, in the order of NewsWatchForm.Section.
    readonly property var sections: [null, words, agencies, sites, chats, timing, message]
    // Whether the form was opened for a new watch. Unlike form.isNew, it stays true while the saved form
    // closes.
    property bool isNew
    readonly property real lowest: Math.max(0, contentItem.contentHeight - contentItem.height)

    // Opens the form for the watch with this id, or for a new one when it is 0.
    function edit(watch: real) {
        if (visible)
            return;
        form.begin(watch);
        isNew = form.isNew;
        open();
    }
    function show(section: Item) {
        if (!section?.visible)
            return;
        scrolling.to = Math.min(section.y, lowest);
        scrolling.restart();
    }

    objectName: "news-editor"
    maximumWidth: 760
    icon: "newspaper"
    title: isNew ? App.text("پایش جدید", "New watch") : App.text("ویرایش", "Edit")
    isChanged: form.isChanged
    submit: () => form.submit()
    cancelText: App.text("انصراف", "Cancel")
    onAboutToShow: {
        words.name.focus = isNew;
        contentItem.contentY = 0;
    }
    // The watch has lost its last source: the user opens it to choose another.
    onOpened: if (!isNew && form.sources.isEmpty) show(agencies)
    refusal: form.error
    onRefusalClosed: form.closeError()

    Connections {
        target: root.form
        function onSectionWanted(section) { root.show(root.sections[section]) }
    }
    NumberAnimation {
        id: scrolling
        target: root.contentItem
        property: "contentY"
        duration: Theme.duration(250)
        easing.type: Easing.OutCubic
    }

    WordsSection {
        id: words
        width: parent.width
        form: root.form
    }
    EditorSection {
        id: agencies
        width: parent.width
        icon: "rss"
        tint: "#14B8A6"
        title: App.text("خبرگزاری‌ها", "News agencies")
        count: root.form.sources.agencyCount
        isOverfull: root.form.sources.hasTooManyAgencies
        action: !root.form.sources.canChooseAll ? "" : root.form.sources.hasAllAgencies ? App.text("هیچ‌کدوم", "None") : App.text("انتخاب همه", "Select all")
        onTriggered: root.form.sources.chooseAllAgencies(!root.form.sources.hasAllAgencies)

        AgencyGrid {
            width: parent.width
            sources: root.form.sources
        }
    }
    EditorSection {
        id: sites
        width: parent.width
        visible: root.form.sources.offersFeeds
        icon: "link"
        tint: "#8B5CF6"
        title: App.text("سایت‌های خودت (RSS)", "Your own sites (RSS)")
        count: root.form.sources.feedCount

        SitePicker {
            width: parent.width
            form: root.form
            news: root.news
        }
    }
    ChatsSection {
        id: chats
        width: parent.width
        form: root.form
        onMessengersWanted: {
            root.form.keepForLater();
            root.reject();
            Router.goNamed("platforms");
        }
    }
    TimingSection {
        id: timing
        width: parent.width
        form: root.form
    }
    TextSection {
        id: message
        width: parent.width
        form: root.form
    }
}
