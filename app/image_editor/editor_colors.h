#pragma once

#include "core/design/color_scheme.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::image_editor {

/// The colours of the image editor. It is dark in both themes, so that nothing outshines the
/// picture.
class EditorColors : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QColor ground MEMBER ground CONSTANT)
    Q_PROPERTY(QColor bar MEMBER bar CONSTANT)
    Q_PROPERTY(QColor raised MEMBER raised CONSTANT)
    Q_PROPERTY(QColor outline MEMBER outline CONSTANT)
    Q_PROPERTY(QColor ink MEMBER ink CONSTANT)
    Q_PROPERTY(QColor quietInk MEMBER quietInk CONSTANT)
    Q_PROPERTY(QColor accent MEMBER accent CONSTANT)
    Q_PROPERTY(QColor error MEMBER error CONSTANT)

public:
    const QColor ground = ColorScheme::dark().surface;
    const QColor bar = ColorScheme::dark().surfaceContainerHighest;
    const QColor raised = ColorScheme::dark().surfaceContainerHigh;
    const QColor outline = ColorScheme::dark().outline;
    const QColor ink = ColorScheme::dark().onSurface;
    const QColor quietInk = ColorScheme::dark().onSurfaceVariant;
    const QColor accent { "#818CF8" };
    const QColor error = ColorScheme::dark().error;
};

}
