import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

Button {
    objectName: "autosend-guide"
    flat: true
    icon.name: "menu_book_rounded"
    text: App.text("آموزش قدم‌به‌قدم", "Step-by-step guide")
    onClicked: App.openWebPage(AutosendTexts.guide)
}
