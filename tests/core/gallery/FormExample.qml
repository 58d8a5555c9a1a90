import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Shelf

FormSheet {
    id: root

    required property Shelf shelf

    title: "ویرایش کتاب"
    subtitle: "عنوان در همه‌ی معرفی‌ها عوض می‌شود."
    icon: "bookmark"
    isChanged: name.text !== shelf.book.title
    canSubmit: name.text.trim()
    cancelText: "انصراف"
    submit: () => shelf.save(name.text)
    onAboutToShow: name.text = shelf.book.title

    TextField {
        id: name
        objectName: "bookName"
        focus: true
        width: parent.width
        label: "عنوان"
        onAccepted: root.save()
    }
    TextArea {
        objectName: "bookBlurb"
        width: parent.width
        label: "معرفی"
        placeholderText: "چند خط درباره‌ی کتاب…"
    }
}
