#pragma once

#include <QAccessible>
#include <QObject>
#include <QPointer>

namespace palindorvex {

/// Has the screen reader say what the user would not find by themselves, in every window:
///
/// - a message (`Accessible.role: Accessible.AlertMessage`) that appears or changes,
/// - a dialog that opens without taking the keyboard,
/// - the heading of a page that has the keyboard before any of its controls.
///
/// A dialog without a title gets the name of its heading.
class ReadingAloud : public QObject {
    Q_OBJECT

public:
    /// The program has one ReadingAloud, which applyLook() makes.
    explicit ReadingAloud(QObject* parent);
    ~ReadingAloud() override;

private:
    void hear(QAccessibleEvent& event);
    void readChanges();

    QList<QPointer<QObject>> m_changed;
};

}
