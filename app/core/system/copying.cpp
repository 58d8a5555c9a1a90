#include "core/system/copying.h"

#include <QClipboard>
#include <QGuiApplication>

namespace palindorvex {

using namespace std::chrono_literals;

Copying::Copying(QObject* parent)
    : QObject(parent)
{
    m_copied.setSingleShot(true);
    m_copied.setInterval(2s);
    connect(&m_copied, &QTimer::timeout, this, &Copying::changed);
}

void Copying::setValue(const QString& value)
{
    if (std::exchange(m_value, value) == value)
        return;
    m_copied.stop();
    m_hasFailed = false;
    Q_EMIT changed();
}

void Copying::copy()
{
    // Another program may hold the clipboard; nothing but its content tells.
    auto* clipboard = QGuiApplication::clipboard();
    clipboard->setText(m_value);
    m_hasFailed = clipboard->text() != m_value;
    m_hasFailed ? m_copied.stop() : m_copied.start();
    Q_EMIT changed();
}

}
