import QtQuick
import Palindorvex.Core

// Takes the place of a page or a part of it while that loads. A screen reader says that it loads.
//
//     LoadingSkeleton { implicitHeight: column.height; Column { id: column; … SkeletonBox { … } } }
Skeleton {
    Accessible.role: Accessible.StaticText
    Accessible.name: App.text("در حال بارگذاری…", "Loading…")
}
