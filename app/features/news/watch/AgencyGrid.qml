import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The agencies to choose from. Only the first rows are in sight until the user opens the rest.
Column {
    id: root

    required property NewsSourceChoice sources

    readonly property real tileWidth: (width - (grid.columns - 1) * 8) / grid.columns

    spacing: 8

    NewsAgencyGrid {
        id: grid
        sources: root.sources
        width: root.width
    }
    SearchField {
        id: search
        objectName: "news-source-search"
        width: parent.width
        visible: grid.hasSearch
        placeholderText: App.text("جستجوی سایت", "Search sites")
        onTextChanged: grid.search = text
    }
    Label {
        width: parent.width
        visible: grid.isEmpty
        topPadding: 12
        bottomPadding: 12
        text: App.text("سایتی با این اسم نیست.", "No site with that name.")
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
    }
    // Not a GridLayout: it keeps tiles that have gone, and the program ends when the window changes its size.
    Grid {
        width: parent.width
        visible: !grid.isEmpty
        columns: grid.columns
        spacing: 8

        Repeater {
            model: grid.tiles

            AgencyTile {
                width: root.tileWidth
                onClicked: root.sources.chooseAgency(row.id, !row.isChosen)
            }
        }
    }
    Button {
        objectName: "news-sources-more"
        anchors.left: parent.left
        visible: grid.isFoldable
        flat: true
        icon.name: grid.isOpen ? "chevronUp" : "chevronDown"
        text: grid.isOpen ? App.text("کمتر نشون بده", "Show fewer") : App.text("همه‌ی %1 سایت", "All %1 sites").arg(App.digits(grid.total))
        onClicked: {
            search.clear();
            grid.isOpen = !grid.isOpen;
        }
    }
}
