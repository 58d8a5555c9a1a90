import QtQuick
import Palindorvex.Core

// What stands for a page or a part of it while it loads; a screen reader says so.
//
//     LoadingSkeleton { implicitHeight: column.height; Column { id: column; … SkeletonBox { … } } }
Skeleton {
    Accessible.role: Accessible.StaticText
    Accessible.name: App.text("در حال بارگذاری…", "Loading…")
}
