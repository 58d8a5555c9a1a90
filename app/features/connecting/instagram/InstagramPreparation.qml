import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The first step of an InstagramSetup: what the user should know before connecting an Instagram page.
Column {
    id: root

    required property bool isOffered

    spacing: 14

    StepLead {
        width: parent.width
        text: App.text("با حساب اینستاگرام خودتان وارد می شوید و به پالیندورکس اجازه انتشار می دهید. رمزتان را به ما نمی دهید.",
                       "You sign in with your own Instagram account and let Palindorvex publish. You don't give us your password.")
    }
    PlatformSurface {
        width: parent.width

        Column {
            width: parent.width
            spacing: 14

            PrepPoint {
                width: parent.width
                icon: "storefront_rounded"
                text: App.text("پیج باید حساب Business یا Creator باشد. در اینستاگرام: منو › نوع حساب و ابزارها.",
                               "The page must be a Business or Creator account. In Instagram: menu › Account type and tools.")
            }
            PrepPoint {
                width: parent.width
                icon: "photo_library_outlined"
                text: App.text("می توانید پست، پست چندتایی، ریلز و استوری منتشر کنید.",
                               "You can publish posts, carousels, reels and stories.")
            }
            PrepPoint {
                width: parent.width
                icon: "forum_outlined"
                text: App.text("دایرکت، پیام گروه و کانال و نوت فعلا در دسترس نیست.",
                               "Direct messages, group and channel messages and notes aren't available yet.")
            }
        }
    }
    InstagramUnavailable {
        width: parent.width
        visible: !root.isOffered
    }
    InstagramVpnHint {
        width: parent.width
    }
}
