#pragma once

#include <QCoroTask>

#include <QByteArray>
#include <QString>

// Files from others, on this device.
namespace palindorvex {

/// The last part of a name from outside, with nothing in it that a file system reads as more than a
/// name.
QString safeFileName(const QString& name);
/// Opening such a file would run it.
bool isProgram(const QString& fileName);

struct Document {
    /// The file's content, when it is at hand.
    QByteArray bytes;
    QString name;
    /// Where it lies on this device, when it does.
    QString path;
    /// Where it can be loaded from.
    QString address;
};
/// Puts the file on this device if it isn't there yet, and opens it with the program that the
/// system has for it. Programs and scripts are only shown in their folder. Whether anything opened.
QCoro::Task<bool> downloadDocument(Document document);

}
