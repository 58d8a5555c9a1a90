import QtQuick

// The shader with which Rounded and RoundImage cut round corners.
ShaderEffect {
    property var source
    property real radius
    // The shares of the source's width and height that are shown, around its middle.
    property vector2d crop: Qt.vector2d(1, 1)

    readonly property vector2d area: Qt.vector2d(width, height)

    fragmentShader: "qrc:/shaders/round.frag.qsb"
}
