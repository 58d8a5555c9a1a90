#pragma once

#include "common/record.h"

namespace palindorvex::message {

/// Names one message to the service, so that it goes out once however often it is posted.
struct ClientReference {
    QString name;
    /// Tells the message from others, without its text.
    QString digest;
    /// It was posted, and nobody knows what became of it.
    bool isOpen = false;
    bool operator==(const ClientReference&) const = default;
};

/// The names of the messages that the service may not have yet. As long as nothing in a message
/// changes, its name stays the same.
class ClientReferences {
public:
    explicit ClientReferences(QList<ClientReference> references = {})
        : m_references(std::move(references))
    {
    }

    /// The name of this message; a new one if it has none.
    QString nameOf(const Json& message);
    bool isOpen(const QString& name) const;
    void setOpen(const QString& name, bool isOpen);
    /// The service has the message: the same again is a new one.
    void forget(const QString& name);

    const QList<ClientReference>& all() const { return m_references; }

private:
    QList<ClientReference> m_references;
};

}

namespace palindorvex {

template <> struct Schema<message::ClientReference> {
    using Reference = message::ClientReference;
    static constexpr auto name = "ClientReference";
    static constexpr auto fields = std::tuple { required("name", &Reference::name),
        required("digest", &Reference::digest), optional("is_open", &Reference::isOpen) };
};

}
