#pragma once

#include <QCoroTask>

#include <QByteArray>
#include <QString>

// Documents that others have sent, put on this device and opened.
namespace palindorvex {

/// The last part of a file's name from outside, without anything that a file system reads as more
/// than a name.
QString safeFileName(const QString& name);
/// Whether opening a file of that name would run it as a program.
bool isProgram(const QString& fileName);

/// Tells Windows that a new file comes from the internet. Office then runs none of its macros until
/// the user has allowed it, which deletes the mark. So a file is marked once, where it is written.
void markAsForeign(const QString& path);
/// Deletes a file, even a read-only one, which Windows itself refuses.
bool removeFile(const QString& path);

struct Document {
    /// The file's content, when it is at hand.
    QByteArray bytes;
    QString name;
    /// The path of the file on this device; empty when it isn't there.
    QString path;
    /// The web address from which the file can be loaded.
    QString address;
};
/// Puts the file on this device if it isn't there yet, and opens it with the system's program for
/// it. Programs and scripts are only shown in their folder. False when nothing could be opened.
QCoro::Task<bool> downloadDocument(Document document);

}
