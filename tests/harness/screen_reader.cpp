#include "harness/screen_reader.h"

#include "harness/stage.h"

#include <QMetaEnum>
#include <QTextDocumentFragment>

#include <private/qguiapplication_p.h>
#include <qpa/qplatformaccessibility.h>
#include <qpa/qplatformintegration.h>

namespace palindorvex {

namespace {

ScreenReader* listening = nullptr;
QAccessible::UpdateHandler usualHandler = nullptr;

void setListening(bool isListening)
{
    QGuiApplicationPrivate::platformIntegration()->accessibility()->setActive(isListening);
}

bool needsName(QAccessible::Role role)
{
    static const QSet<QAccessible::Role> roles { QAccessible::Button, QAccessible::ButtonMenu,
        QAccessible::CheckBox, QAccessible::RadioButton, QAccessible::EditableText,
        QAccessible::ComboBox, QAccessible::SpinBox, QAccessible::Slider, QAccessible::MenuItem,
        QAccessible::ListItem, QAccessible::PageTab, QAccessible::Link, QAccessible::Dialog,
        QAccessible::PopupMenu, QAccessible::Heading, QAccessible::AlertMessage,
        QAccessible::Graphic, QAccessible::ProgressBar };
    return roles.contains(role);
}

QString describe(const QObject* object)
{
    return object ? QString("%1 %2").arg(object->metaObject()->className(), object->objectName())
                  : QString();
}

struct Reading {
    QStringList words;
    QStringList nameless;

    void read(QAccessibleInterface* part)
    {
        if (!part || part->state().invisible)
            return;
        const auto name = part->text(QAccessible::Name);
        words << name << part->text(QAccessible::Description) << part->text(QAccessible::Value);
        // Qt tells no name for a field with a hidden text, so its description has the name.
        const auto known = part->state().passwordEdit ? part->text(QAccessible::Description) : name;
        if (known.trimmed().isEmpty() && needsName(part->role())) {
            const auto* role = QMetaEnum::fromType<QAccessible::Role>().valueToKey(part->role());
            nameless << QString("%1 without a name: %2").arg(role, describe(part->object()));
        }
        for (int i = 0; i < part->childCount(); ++i)
            read(part->child(i));
    }
};

/// The letters and digits of a text: marks and blanks are read aloud in many ways.
QString sound(const QString& text)
{
    QString sound;
    for (const auto character : text) {
        if (character.isLetterOrNumber())
            sound += character;
    }
    return sound;
}

bool isIgnored(const QQuickItem& item)
{
    return std::ranges::any_of(item.children(), [](const QObject* part) {
        return part->inherits("QQuickAccessibleAttached") && part->property("ignored").toBool();
    });
}

void collectSeen(const QQuickItem& item, QStringList& texts)
{
    if (!item.isVisible() || item.opacity() == 0)
        return;
    if (item.inherits("QQuickText") && !isIgnored(item))
        texts << QTextDocumentFragment::fromHtml(item.property("text").toString()).toPlainText();
    for (const auto* child : item.childItems())
        collectSeen(*child, texts);
}

}

ScreenReader::ScreenReader()
{
    prepareViews();
    listening = this;
    usualHandler = QAccessible::installUpdateHandler([](QAccessibleEvent* event) {
#if QT_VERSION >= QT_VERSION_CHECK(6, 8, 0)
        if (event->type() == QAccessible::Announcement)
            listening->heard << static_cast<QAccessibleAnnouncementEvent*>(event)->message();
#else
        if (event->type() == QAccessible::ValueChanged)
            listening->heard
                << static_cast<QAccessibleValueChangeEvent*>(event)->value().toString();
#endif
        if (usualHandler)
            usualHandler(event);
    });
    setListening(true);
}

ScreenReader::~ScreenReader()
{
    setListening(false);
    QAccessible::installUpdateHandler(usualHandler);
    listening = nullptr;
}

QStringList ScreenReader::missing(QQuickWindow& window) const
{
    Reading reading;
    reading.read(QAccessible::queryAccessibleInterface(&window));
    const auto words = sound(reading.words.join(' '));
    QStringList seen;
    collectSeen(*window.contentItem(), seen);
    for (const auto& text : seen) {
        // A single letter stands for a picture.
        if (sound(text).size() > 1 && !words.contains(sound(text)))
            reading.nameless << "never read: " + text;
    }
    return reading.nameless;
}

}
