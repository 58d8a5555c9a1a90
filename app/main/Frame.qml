import QtQuick
import Palindorvex.Core

PageView {
    pages: Router.framePages
}
