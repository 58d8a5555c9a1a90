import QtQuick
import Palindorvex.Core

// The sign of AutoSend.
FeatureMark {
    icon: "autosend"
    share: 0.48
}
