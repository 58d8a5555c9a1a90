import Palindorvex.Core

Notice {
    icon: "shield_outlined"
    text: App.text("رمز را فقط در صفحه خود اینستاگرام می نویسید؛ پالیندورکس آن را نمی بیند.",
                   "You type the password only on Instagram's own page; Palindorvex never sees it.")
}
