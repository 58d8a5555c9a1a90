import QtQml

// Tells of files that are dragged over the window. No system that this edition runs on tells of any.
QtObject {
    property bool hovering: false

    // Each file has `bytes` and `name`.
    signal files(var files)
    // Some files were too large, and are left out. `someLeftOut` is true when others were small enough.
    signal oversize(bool someLeftOut)
}
