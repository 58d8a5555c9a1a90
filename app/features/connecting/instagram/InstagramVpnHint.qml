import Palindorvex.Core

Notice {
    icon: "vpn_lock_rounded"
    text: App.text("برای باز شدن صفحه اینستاگرام شاید فیلترشکن لازم باشد.", "You may need a VPN for Instagram's page to open.")
}
