import QtQuick
import Palindorvex.Core
import Palindorvex.Pickers

Item {
    property alias step: tour.step

    FeatureTour {
        id: tour
        objectName: "tour"
        visible: true
        name: "autosend-intro"
        colors: ["#4F46E5", "#339EEB"]

        TourStep {
            title: App.text("یک بار بنویس، همه‌جا برسه", "Write once, reach everywhere")
            body: App.text("هر پستی که توی کانال مبدأ بذاری، خودش به کانال‌های مقصد هم می‌ره.", "What you post in one channel goes to the others by itself.")
            art: Column {
                spacing: 12

                TourPop {
                    anchors.right: parent.right
                    t: 1
                    TourBubble {
                        gradient: ["#4F46E5", "#339EEB"]
                        text: "کتاب‌های تازه رسید! 📚"
                    }
                }
                TourBubble {
                    anchors.left: parent.left
                    text: "سلام، قیمت این مدل چنده؟"
                }
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 8
                    TourChip {
                        icon: "clock"
                        text: "خارج از ساعت کاری"
                    }
                    TourChip {
                        icon: "tag"
                        text: "تخفیف"
                        ink: "#0D9488"
                    }
                }
            }
        }
        TourStep {
            title: App.text("فقط چیزی که می‌خوای", "Only what you want")
            body: App.text("با فیلتر بگو چه پست‌هایی رد بشن.", "Filters decide which posts pass.")
            art: Rectangle {
                implicitHeight: 400
                color: "#339EEB"
            }
        }
        TourStep {
            title: App.text("آماده‌ای", "Ready")
            body: App.text("قانون اولت رو بساز.", "Make your first rule.")
            art: Item { }
        }
    }
}
