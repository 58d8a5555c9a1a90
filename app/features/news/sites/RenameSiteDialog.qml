import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

Dialog {
    id: root

    required property NewsController news
    property newsFeedRow row

    function rename(row) {
        root.row = row;
        name.text = row.label;
        open();
    }

    title: App.text("تغییر اسم", "Rename")
    onAccepted: news.nameFeed(row.id, name.text)

    contentItem: DialogColumn {
        SiteNameField {
            id: name
            focus: true
            width: parent.width
            onAccepted: root.accept()
        }
    }
    footer: DialogButtonBox {
        Button {
            objectName: "news-feed-rename-save"
            text: App.text("ذخیره", "Save")
            onClicked: root.accept()
        }
        Button {
            flat: true
            text: App.text("انصراف", "Cancel")
            onClicked: root.reject()
        }
    }
}
