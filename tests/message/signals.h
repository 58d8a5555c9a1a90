/*
 * Looks a signal up by its name at run time, because C++ has no member pointer for one that QML
 * declares.
 */
#pragma once

#include <QMetaMethod>
#include <QSignalSpy>

#include <memory>

namespace palindorvex {

/// Records a signal that a QML file declares.
inline std::unique_ptr<QSignalSpy> spyOn(const QObject* object, const QByteArray& signal)
{
    const auto* type = object->metaObject();
    // Inherited methods have the lower indexes, so counting down finds the signal of the most
    // derived type first.
    for (int i = type->methodCount() - 1; i >= 0; --i) {
        if (type->method(i).name() == signal)
            return std::make_unique<QSignalSpy>(object, type->method(i));
    }
    qFatal("there is no signal %s", signal.constData());
}

}
