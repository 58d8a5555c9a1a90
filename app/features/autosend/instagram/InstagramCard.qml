import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// Says which of a rule's posts go to Instagram, with a button that opens the sheet to change that.
RaisedCard {
    id: root

    required property AutosendOptions options

    objectName: "instagram-autosend-panel"

    Column {
        width: parent.width
        spacing: 12

        Item {
            width: parent.width
            height: Math.max(sign.height, titles.height)

            IconTile {
                id: sign
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                messenger: "instagram"
            }
            Column {
                id: titles
                anchors { left: sign.right; leftMargin: 12; right: parent.right; verticalCenter: parent.verticalCenter }
                spacing: 2

                Label {
                    width: parent.width
                    text: App.text("فیلترهای اینستاگرام", "Instagram filters")
                    font: Theme.font(15, 900)
                    wrapMode: Text.Wrap
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                Label {
                    width: parent.width
                    text: root.options.hasInstagramFilters ? App.text("فیلترهای این ارسال خودکار فعال است", "Custom filters enabled")
                                                          : App.text("خاموش؛ ارسال مثل قبل", "Current workflow · filters off")
                    font: Theme.font(12, 600)
                    color: root.options.hasInstagramFilters ? Theme.primary : Theme.onSurfaceVariant
                    wrapMode: Text.Wrap
                }
            }
        }
        Label {
            width: parent.width
            text: App.text("مشخص کنید چه محتوایی به پست، استوری و ریلز برسد. برای هر مقصد می توانید نوع محتوا، جهت عکس و کلمه مسیریابی جداگانه انتخاب کنید.", "Choose what reaches Post, Story and Reels. Each destination can have its own content types, photo orientation and routing keywords.")
            font: Theme.font(13)
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
        Button {
            objectName: "instagram-autosend-configure"
            width: parent.width
            outlined: true
            enabled: !root.options.isSavingFilters
            icon.name: "sliders"
            text: App.text("تنظیم فیلترها و دیدن مثال", "Configure filters and examples")
            onClicked: {
                root.options.beginInstagram();
                editor.open();
            }
        }
    }
    OnDemand {
        id: editor
        parent: root

        InstagramSheet { editor: root.options.instagram }
    }
}
