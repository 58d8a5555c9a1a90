#include "features/account/updates/update_prompts.h"

#include "config/build_settings.h"
#include "config/store_config.h"
#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::account {

QString updateActionLabel(const UpdateInfo& info)
{
    if (!info.direct && StoreConfig::isBazaar())
        return text(
            "به‌روزرسانی از کافه‌بازار", "Update from Cafe Bazaar");
    if (!info.direct && StoreConfig::isMyket())
        return text("به‌روزرسانی از مایکت", "Update from Myket");
    return text("به‌روزرسانی", "Update now");
}

UpdatePrompts::UpdatePrompts(Container& container)
    : m_account(container.read(baseControllerProvider))
    , m_update(container.read(appUpdateProvider))
    , m_snooze(container.read(preferencesProvider))
{
    // A forced update may be found while another one is being downloaded. It is offered once that
    // download has ended.
    connect(m_update.get(), &Controller::changed, this, [this] {
        if (m_account->updateInfo().forced)
            offerUpdate();
    });
}

UpdateOffer UpdatePrompts::offer() const
{
    UpdateOffer offer;
    offer.runningVersion = localizedDigits(QString(BuildSettings::appVersion));
    offer.version = localizedDigits(m_info.version);
    offer.versions = text("از نسخه‌ی %1 به %2", "From %1 to %2")
                         .arg(offer.runningVersion, offer.version);
    offer.points = updateNotePoints(m_info.notes);
    offer.action = updateActionLabel(m_info);
    if (m_info.forced) {
        offer.title = text(
            "برای ادامه، برنامه رو به‌روز کن", "Update to keep going");
        offer.message = text(
            "این نسخه دیگه پشتیبانی نمی‌شه. نسخه‌ی %1 آماده‌ست و چند لحظه بیشتر طول نمی‌کشه.",
            "This version is no longer supported. Version %1 is ready and only takes a moment.")
                            .arg(offer.version);
    } else {
        offer.title = text("نسخه‌ی جدید رسید", "A new version is here");
        offer.message = text(
            "سریع‌تر و بهتر شده؛ به‌روزرسانی فقط چند لحظه طول می‌کشه.",
            "Faster and better; it only takes a moment.");
    }
    return offer;
}

void UpdatePrompts::offerUpdate()
{
    const auto& info = m_account->state().updateInfo;
    if (info.forced || (m_open == Open::Nothing && !m_snooze.isSnoozed(info.version)))
        open(info);
}

void UpdatePrompts::showUpdatePrompt() { open(m_account->state().updateInfo); }

void UpdatePrompts::open(const UpdateInfo& info)
{
    // A prompt never covers a forced update, nor an update that is under way.
    if (!info.isOffered() || m_open == Open::Forced || m_update->step() != AppUpdate::Closed)
        return;
    m_info = info;
    m_open = info.forced ? Open::Forced : Open::Prompt;
    touch();
}

QCoro::Task<> UpdatePrompts::checkForUpdateNow()
{
    const Call call(this);
    if (std::exchange(m_isChecking, true))
        co_return;
    touch();
    const auto check = co_await m_account->checkForUpdateNow();
    if (call.isOver())
        co_return;
    m_isChecking = false;
    touch();

    if (StoreConfig::isMacOS() && (!check.reached || !check.info.isOffered()))
        co_await m_update->checkMacOSUpdate();
    else if (!check.reached)
        failedDialog(text("بررسی نشد؛ اینترنتت رو چک کن و دوباره امتحان کن.",
            "Couldn't check; check your connection and try again."));
    else if (!check.info.isOffered())
        successDialog(text("آخرین نسخه رو داری.", "You have the latest version."));
    else
        open(check.info);
}

void UpdatePrompts::postpone()
{
    if (m_open != Open::Prompt)
        return;
    m_open = Open::Nothing;
    m_snooze.snooze(m_info.version);
    touch();
}

void UpdatePrompts::startUpdate()
{
    if (m_open == Open::Prompt)
        m_open = Open::Nothing;
    touch();
    m_update->startUpdate(m_info);
}

}
