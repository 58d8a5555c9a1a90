import Palindorvex.Core

Notice {
    kind: Notice.Warning
    text: App.text("اتصال رسمی اینستاگرام هنوز در دسترس نیست.", "The official Instagram connection isn't available yet.")
}
