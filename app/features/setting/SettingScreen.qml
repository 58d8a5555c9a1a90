import QtQuick
import QtQuick.Controls
import Palindorvex.Account
import Palindorvex.Auth
import Palindorvex.Core
import Palindorvex.Setting

// The settings page: the account and its sessions, the API keys, the theme and the version.
FocusScope {
    id: root

    readonly property BaseController account: App.watch(root, "baseControllerProvider")
    readonly property SessionsController sessions: App.watch(root, "sessionsControllerProvider")

    DetailPage {
        anchors.fill: parent
        focus: true
        loading: root.account.loading
        hasContent: true
        title: App.text("تنظیمات", "Settings")
        onRefresh: {
            root.account.load();
            root.sessions.load();
        }

        skeleton: null
        content: Column {
            spacing: 28

            SettingSection {
                width: parent.width
                icon: "person_rounded"
                title: App.text("حساب", "Account")

                AccountCard {
                    width: parent.width
                    account: root.account
                }
            }
            SettingSection {
                width: parent.width
                icon: "devices_rounded"
                title: App.text("نشست‌های فعال", "Active sessions")
                explanation: App.text("همزمان روی حداکثر ۵ دستگاه می‌تونی وارد باشی؛ با ورود روی دستگاه ششم، دستگاهی که مدت بیشتری ازش استفاده نکردی خارج می‌شه.", "You can be signed in on up to 5 devices at once; signing in on a sixth signs out the one you used longest ago.")

                SessionsCard {
                    width: parent.width
                    sessions: root.sessions
                }
            }
            SettingSection {
                width: parent.width
                icon: "key_rounded"
                title: App.text("API و اتصال سایت", "API & site connection")

                ApiLink {
                    width: parent.width
                }
            }
            SettingSection {
                width: parent.width
                icon: "palette_rounded"
                title: App.text("پوسته", "Theme")

                ThemeCard {
                    width: parent.width
                }
            }
            SettingSection {
                width: parent.width
                icon: "info_outlined"
                title: App.text("درباره اپ", "About the app")

                AboutCard {
                    width: parent.width
                }
            }
        }
    }
}
