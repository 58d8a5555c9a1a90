import QtQuick
import Palindorvex.Core
Sheet { }
