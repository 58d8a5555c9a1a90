import QtQuick

// What Rounded and RoundImage draw with.
ShaderEffect {
    property var source
    property real radius
    // The part of the source that shows.
    property vector2d crop: Qt.vector2d(1, 1)

    readonly property vector2d area: Qt.vector2d(width, height)

    fragmentShader: "qrc:/shaders/round.frag.qsb"
}
