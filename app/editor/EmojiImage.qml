import QtQuick
import Palindorvex.Core
import Palindorvex.Editor

Image {
    id: root

    required property EmojiModel model
    required property string emoji

    readonly property int pixels: Math.round(width * Theme.dotsPerPixel)

    width: 34
    height: 34
    source: model.picture(emoji)
    sourceSize: Qt.size(pixels, pixels)
}
