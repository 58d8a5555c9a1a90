import QtQuick
import Palindorvex.Core

// The feature's own sign.
FeatureMark {
    size: 52
    icon: "newspaper"
}
