#include "core/access/reading_aloud.h"

#include <QGuiApplication>
#include <QQuickItem>

namespace palindorvex {

namespace {

ReadingAloud* reading = nullptr;

QString nameOf(QAccessibleInterface& part) { return part.text(QAccessible::Name); }

/// Has the screen reader say the text.
void say(QObject* speaker, const QString& text)
{
#if QT_VERSION >= QT_VERSION_CHECK(6, 8, 0)
    QAccessibleAnnouncementEvent event(speaker, text);
#else
    // Qt 6.4 has no event for that. Some screen readers read a changed value aloud.
    QAccessibleValueChangeEvent event(speaker, text);
#endif
    QAccessible::updateAccessibility(&event);
}

/// Whether the part is a message, or a dialog that has opened without the keyboard, so that the
/// user would not know of it.
bool callsForAttention(const QAccessibleInterface& part, const QQuickItem& item)
{
    return part.role() == QAccessible::AlertMessage
        || (part.role() == QAccessible::Dialog && !item.hasActiveFocus());
}

QAccessibleInterface* headingIn(QAccessibleInterface& part)
{
    if (part.role() == QAccessible::Heading && !part.state().invisible)
        return &part;
    for (int i = 0; i < part.childCount(); ++i) {
        auto* child = part.child(i);
        if (auto* heading = child ? headingIn(*child) : nullptr)
            return heading;
    }
    return nullptr;
}

void nameByHeading(QAccessibleInterface& dialog)
{
    auto* heading = headingIn(dialog);
    for (auto* part : dialog.object()->children()) {
        if (heading && part->inherits("QQuickAccessibleAttached"))
            part->setProperty("name", nameOf(*heading));
    }
}

void readHeading(QObject* focused)
{
    auto* part = focused && QAccessible::isActive() ? QAccessible::queryAccessibleInterface(focused)
                                                    : nullptr;
    if (!part || !nameOf(*part).isEmpty())
        return;
    if (auto* heading = headingIn(*part))
        say(heading->object(), nameOf(*heading));
}

}

ReadingAloud::ReadingAloud(QObject* parent)
    : QObject(parent)
{
    reading = this;
    QAccessible::installUpdateHandler([](QAccessibleEvent* event) { reading->hear(*event); });
    connect(qGuiApp, &QGuiApplication::focusObjectChanged, this, readHeading);
}

ReadingAloud::~ReadingAloud() { QAccessible::installUpdateHandler(nullptr); }

void ReadingAloud::hear(QAccessibleEvent& event)
{
    const auto type = event.type();
    if (type == QAccessible::ObjectCreated || type == QAccessible::ObjectShow
        || type == QAccessible::NameChanged || type == QAccessible::DescriptionChanged) {
        // QML sets the role and the words of a part one after the other. They are read aloud once,
        // in the next turn of the event loop.
        if (m_changed.isEmpty())
            QMetaObject::invokeMethod(this, &ReadingAloud::readChanges, Qt::QueuedConnection);
        if (!m_changed.contains(event.object()))
            m_changed.append(event.object());
    }
    // Passes the event on to the system. Qt does so only while no update handler is installed.
    const auto listener = QAccessible::installUpdateHandler(nullptr);
    QAccessible::updateAccessibility(&event);
    QAccessible::installUpdateHandler(listener);
}

void ReadingAloud::readChanges()
{
    for (const auto& object : std::exchange(m_changed, {})) {
        const auto* item = qobject_cast<QQuickItem*>(object);
        auto* part
            = item && item->isVisible() ? QAccessible::queryAccessibleInterface(object) : nullptr;
        if (!part)
            continue;
        if (part->role() == QAccessible::Dialog && nameOf(*part).isEmpty())
            nameByHeading(*part);
        if (!callsForAttention(*part, *item))
            continue;
        const auto description = part->text(QAccessible::Description);
        say(object, nameOf(*part) + (description.isEmpty() ? "" : ". " + description));
    }
}

}
