#pragma once

#include "core/storage/preferences.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// Whether the user still has to be told where the signatures are.
class SignatureTip : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isDue MEMBER m_isDue NOTIFY changed)

public:
    explicit SignatureTip(QObject* parent = nullptr);

    /// Hides the tip for good. If that can't be stored, the tip comes back at the next start.
    Q_INVOKABLE void dismiss();

Q_SIGNALS:
    void changed();

private:
    std::shared_ptr<Preferences> m_preferences;
    bool m_isDue;
};

}
