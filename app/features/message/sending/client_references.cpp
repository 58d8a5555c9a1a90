/*
 * Ties a random name to the SHA-256 hash of a message's content, so the same content gets the same
 * name until forget() drops it or newer messages push it out. An open mark is kept beside each
 * name.
 */
#include "features/message/sending/client_references.h"

#include <QCryptographicHash>
#include <QUuid>

namespace palindorvex::message {

namespace {

/// Those of messages that nobody sent again would gather without end.
constexpr qsizetype mostKept = 100;

}

QString ClientReferences::nameOf(const Json& message)
{
    const auto hash = QCryptographicHash::hash(toBytes(message), QCryptographicHash::Sha256);
    const auto digest = QString::fromLatin1(hash.toHex());
    const auto known = std::ranges::find(m_references, digest, &ClientReference::digest);
    if (known != m_references.end())
        return known->name;
    // New names are appended, so the first is the oldest: the 101st message pushes it out.
    if (m_references.size() == mostKept)
        m_references.removeFirst();
    m_references.append({ QUuid::createUuid().toString(QUuid::WithoutBraces), digest });
    return m_references.last().name;
}

bool ClientReferences::isOpen(const QString& name) const
{
    const auto known = std::ranges::find(m_references, name, &ClientReference::name);
    return known != m_references.end() && known->isOpen;
}

// An unknown name, such as one that was pushed out, changes nothing here, and isOpen() gives false
// for it.
void ClientReferences::setOpen(const QString& name, bool isOpen)
{
    const auto known = std::ranges::find(m_references, name, &ClientReference::name);
    if (known != m_references.end())
        known->isOpen = isOpen;
}

void ClientReferences::forget(const QString& name)
{
    m_references.removeIf([&](const ClientReference& known) { return known.name == name; });
}

}
