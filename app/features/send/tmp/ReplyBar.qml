import QtQuick
Item { visible: false; signal cleared }
