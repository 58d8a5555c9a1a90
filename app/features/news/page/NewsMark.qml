import QtQuick
import Palindorvex.Core

// The sign of news monitoring.
FeatureMark {
    size: 52
    icon: "newspaper"
}
