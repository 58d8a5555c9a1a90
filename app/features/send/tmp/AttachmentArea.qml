import QtQuick
import QtQuick.Controls
import Palindorvex.Core
Item {
    property string fileName
    property var fileBytes
    property var album
    signal fileWanted
    signal pollWanted
    signal removed
    signal edited
    signal albumFileRemoved(int index)
    signal albumFileEdited(int index)
    implicitHeight: 44
    Row { spacing: 8
    Button { outlined: true; icon.name: "paperclip"; text: "افزودن فایل"; onClicked: parent.parent.fileWanted() }
    Button { objectName: "send-add-poll"; flat: true; icon.name: "poll_outlined"; text: "نظرسنجی"; onClicked: parent.parent.pollWanted() }
    }
}
