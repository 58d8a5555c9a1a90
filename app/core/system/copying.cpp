#include "core/system/copying.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

#include <QClipboard>
#include <QGuiApplication>

namespace palindorvex {

using namespace std::chrono_literals;

namespace {

/// Copies a text; false when another program holds the clipboard, which only its content tells.
bool copy(const QString& text)
{
    auto* clipboard = QGuiApplication::clipboard();
    clipboard->setText(text);
    return clipboard->text() == text;
}

}

void copyAndTell(const QString& words, const QString& done)
{
    if (copy(words))
        successDialog(done);
    else
        failedDialog(text("کپی نشد. دوباره امتحان کن.", "Couldn't copy. Try again."));
}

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
    m_hasFailed = !palindorvex::copy(m_value);
    m_hasFailed ? m_copied.stop() : m_copied.start();
    Q_EMIT changed();
}

}
