import QtQml

// Reports files that are dragged over the window. No system that this edition runs on sends any.
QtObject {
    property bool hovering: false

    // Each file has `bytes` and `name`.
    signal files(var files)
    // True when only some of the files were too large, and left out.
    signal oversize(bool someLeftOut)
}
