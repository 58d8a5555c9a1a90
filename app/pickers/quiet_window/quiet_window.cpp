/*
 * Turns a change of one end into a signal with both, leaving its own times untouched until the
 * owner sets them.
 */
#include "pickers/quiet_window/quiet_window.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

namespace palindorvex::pickers {

void QuietWindow::moveStart(const QString& time) { pick(time, m_until); }

void QuietWindow::moveEnd(const QString& time) { pick(m_from, time); }

void QuietWindow::pick(const QString& from, const QString& until)
{
    // Checked first, so unchanged times neither warn nor signal.
    if (from == m_from && until == m_until)
        return;
    if (from == until) {
        warningDialog(
            text("ساعت شروع و پایان نباید یکی باشه.", "The start and end time can't be the same."));
        return;
    }
    Q_EMIT picked(from, until);
}

}
