import QtQuick
import Palindorvex.Core
import Palindorvex.Autosend

// Says how many destinations there are, with filters and a search for a long list of them.
Column {
    id: root

    required property AutosendFlow flow

    StageLabel {
        topPadding: 8
        number: 2
        text: root.flow.destinationLabel
    }
    ListView {
        width: parent.width
        height: 42
        visible: root.flow.hasFilters
        orientation: ListView.Horizontal
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        spacing: 6
        model: root.flow.filters

        delegate: ChoiceChip {
            required property autosendFlowFilter row

            objectName: "autosend-filter-" + (row.platform || "all")
            checkable: false
            checked: row.isChosen
            icon.name: row.platform ? Messengers.icon(row.platform) : ""
            text: row.label
            onClicked: root.flow.filter(row.platform)
        }
    }
    Item {
        width: parent.width
        height: search.height + 8
        visible: root.flow.hasSearch

        SearchField {
            id: search
            objectName: "autosend-search-destinations"
            width: parent.width
            placeholderText: App.text("جستجو بین مقصدها", "Search destinations")
            onTextChanged: root.flow.search = text
            // The field goes when the list is folded or another rule is shown, and must not go on searching then.
            onVisibleChanged: if (!visible) clear()
        }
    }
}
