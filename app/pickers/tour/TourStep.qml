import QtQuick

// One step of a FeatureTour: its drawn scene, which gets the stage's width, and its texts.
QtObject {
    property Component art
    property string title
    property string body
}
