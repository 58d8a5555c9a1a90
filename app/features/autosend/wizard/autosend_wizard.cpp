#include "features/autosend/wizard/autosend_wizard.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/text.h"

#include <algorithm>

namespace palindorvex::autosend {

AutosendWizard::AutosendWizard(const AutosendState& state)
    : m_state(state)
{
    connect(&m_targets, &AutosendTargets::picked, this, [this] {
        m_error.clear();
        update();
    });
    connect(&m_options, &AutosendOptions::settingsPicked, this,
        [this](const AutosendSettings& settings) {
            m_draft.change(settings);
            update();
        });
    connect(&m_options, &AutosendOptions::filtersPicked, this, [this](const Json& filters) {
        m_draft.change(filters);
        update();
    });
    m_options.instagram()->setStore([this](Json settings) { return keepInstagram(settings); });
    clear();
}

void AutosendWizard::open(const AutosendSetup& setup)
{
    m_isOpen = true;
    m_step = Source;
    m_error.clear();
    m_unconfirmed = std::make_shared<UnconfirmedRecord<ShowData>>();
    m_draft.begin(setup);
    m_targets.begin();
    m_options.begin();
    update();
}

void AutosendWizard::close()
{
    m_draft.begin(setup());
    m_isOpen = false;
    Q_EMIT changed();
}

void AutosendWizard::clear()
{
    open();
    m_isOpen = false;
    Q_EMIT changed();
}

KeptWizard AutosendWizard::keep()
{
    m_options.addDrafts();
    const KeptWizard kept { m_draft.original(), setup(), m_unconfirmed, m_step, m_isOpen };
    m_draft.begin(setup());
    Q_EMIT changed();
    return kept;
}

void AutosendWizard::resume(const KeptWizard& kept)
{
    open();
    m_draft.resume(kept.original, kept.setup);
    m_unconfirmed = kept.unconfirmed;
    m_step = kept.step;
    m_isOpen = kept.isOpen;
    update();
}

void AutosendWizard::renew(const AutosendSetup& setup)
{
    if (!m_isOpen || setup.id != this->setup().id || isChanged())
        return;
    m_draft.begin(setup);
    update();
}

void AutosendWizard::follow()
{
    if (m_draft.follow())
        update();
}

void AutosendWizard::update()
{
    QList<AutosendChoice> sources;
    const auto taken = m_draft.takenChats();
    for (const auto& chat : m_draft.sourceChats()) {
        const bool isChosen = setup().isSource(chat.id);
        const bool isTaken = !isChosen && taken.contains(chat.id);
        sources.append({ chat.id, autosendFace(platform(), chat),
            isTaken ? text("در یک ارسال خودکار دیگه استفاده شده", "Used in another auto-send")
                    : autosendChatTypeLabel(chat.type),
            isChosen, !isTaken });
    }
    m_sources.update(sources);
    QList<AutosendChoice> statusChats;
    for (const auto& chat : m_draft.statusChats())
        statusChats.append({ chat.id, autosendFace(platform(), chat),
            autosendChatTypeLabel(chat.type), setup().isStatusChat(chat.id) });
    m_statusChats.update(statusChats);
    m_targets.update();
    m_options.show(setup().id, setup(), setup().filters, setup().destinations);
    Q_EMIT changed();
}

QCoro::Task<Outcome> AutosendWizard::keepInstagram(Json settings)
{
    m_draft.change({ { "instagram", settings } });
    update();
    co_return Outcome { .isSuccessful = true };
}

void AutosendWizard::fail(const QString& error)
{
    m_error = error;
    Q_EMIT changed();
}

AutosendRoute AutosendWizard::route() const
{
    AutosendRoute route { .hasSource = !setup().sources.isEmpty(),
        .hasStatusChat = setup().statusChat.has_value() };
    if (route.hasSource)
        route.source = autosendFace(setup().sources.first());
    if (route.hasStatusChat)
        route.statusChat = autosendFace(*setup().statusChat);
    for (const auto& chat : setup().destinations)
        route.platforms.append(chat.platformName);
    if (const auto count = route.platforms.size())
        route.targets = localizedDigits(count) + text(" مقصد", " destinations");
    route.platforms.removeDuplicates();
    return route;
}

bool AutosendWizard::canReach(int step) const
{
    return isEditing() ? step != m_step : step < m_step;
}

QList<bool> AutosendWizard::reachable() const
{
    return { canReach(Source), canReach(Destinations), canReach(Reports), canReach(Options) };
}

void AutosendWizard::goToStep(int step)
{
    m_step = Step(std::clamp<int>(step, Source, Options));
    fail({});
}

void AutosendWizard::goOn()
{
    if (const auto objection = this->objection(m_step); !objection.isEmpty())
        fail(objection);
    else
        goToStep(m_step + 1);
}

bool AutosendWizard::validate()
{
    m_options.addDrafts();
    for (const auto step : { Source, Destinations, Reports }) {
        if (const auto objection = this->objection(step); !objection.isEmpty()) {
            m_step = step;
            fail(objection);
            return false;
        }
    }
    fail({});
    return true;
}

QList<AutosendSourceMessenger> AutosendWizard::messengers() const
{
    QList<AutosendSourceMessenger> messengers;
    for (const auto& name : sourceMessengers()) {
        const auto known = std::ranges::find(m_state.platforms, name, &AutosendPlatform::name);
        messengers.append(
            { name, known != m_state.platforms.end() && canSelectAutosendSource(*known),
                name == platform() });
    }
    return messengers;
}

bool AutosendWizard::hasNoMessenger() const
{
    return std::ranges::none_of(messengers(), &AutosendSourceMessenger::isAvailable);
}

void AutosendWizard::pickSourcePlatform(const QString& platform)
{
    m_draft.changeSourceChat(platform);
    m_error.clear();
    update();
}

QString AutosendWizard::warning() const
{
    if (platform() == "rubika")
        return text(
            "روبیکا گاهی ناپایداره و ممکنه گاهی یه پست جا بمونه. اگه پیام‌رسان دیگه‌ای هم وصل کردی، اون منبع مطمئن‌تریه.",
            "Rubika is sometimes unstable, so now and then a post may not get through. If you have another messenger connected, it makes a steadier source.");
    if (platform() == "eitaa_account")
        return text(
            "به خاطر مشکلی در ایتا، ممکنه بعضی پیام هایی که عکس، ویدیو یا فایل دارن به مقصدها ارسال نشن.",
            "Because of an issue with Eitaa, some messages containing photos, videos, or files may not be forwarded.");
    return {};
}

QStringList AutosendWizard::hints() const
{
    if (platform() != "whatsapp")
        return {};
    return {
        text(
            "پیام‌های تازه‌ی این چت فرستاده می‌شن، حتی اون‌هایی که خودت از گوشی می‌فرستی. عکس، ویدیو، ویس، فایل و استیکر تا ۵۰ مگابایت. پیام‌های قدیمی، ویرایش‌ها، ریاکشن‌ها و پیام‌های یک‌بار دیدنی منتقل نمی‌شن. واتساپت باید وصل بمونه و اگه خبرها رو توی واتساپ می‌خوای، ارسالش هم روشن باشه.",
            "New messages in this chat are forwarded, even ones you send from your phone. Photos, videos, voice notes, files and stickers up to 50 MB work. Old messages, edits, reactions and view-once messages aren't forwarded. Keep WhatsApp connected, and keep WhatsApp sending on if you want updates there."),
        text(
            "پیام‌های این چت را می‌توانید با ارسال خودکار به چت‌های دیگر منتقل کنید، اما نمی‌توانید به این چت پیام بفرستید.",
            "You can forward this chat's messages to other chats with AutoSend, but you cannot send messages to this chat."),
    };
}

void AutosendWizard::toggleSource(qint64 chat)
{
    m_error.clear();
    if (!m_draft.toggleSource(chat))
        m_error = text(
            "هر ارسال خودکار حداکثر %1 چت منبع می‌تونه داشته باشه.",
            "Each auto-send can have at most %1 source chats.")
                      .arg(localizedDigits(m_state.limits.sources));
    update();
}

void AutosendWizard::chooseStatusChat(qint64 chat)
{
    m_draft.changeStatusChat(chat);
    m_error.clear();
    update();
}

QString AutosendWizard::objection(Step step) const
{
    switch (step) {
    case Source:
        return sourceObjection();
    case Destinations:
        return targetObjection();
    case Reports:
        return reportObjection();
    case Options:
        break;
    }
    return {};
}

QString AutosendWizard::sourceObjection() const
{
    if (platform().isEmpty())
        return text(
            "اول یه پیام‌رسان انتخاب کن.", "Pick a messenger first.");
    if (setup().sources.isEmpty())
        return text("یه چت به‌عنوان منبع انتخاب کن.",
            "Pick a chat as the source.");
    if (const auto most = m_state.limits.sources; most >= 0 && setup().sources.size() > most)
        return text(
            "فقط %1 چت منبع اول استفاده می‌شه؛ برای ذخیره، بقیه رو بردار.",
            "Only the first %1 source chats are used; remove the others to save.")
            .arg(localizedDigits(most));
    return {};
}

QString AutosendWizard::targetObjection() const
{
    const auto& targets = setup().destinations;
    if (targets.isEmpty())
        return text("حداقل یه مقصد انتخاب کن.", "Pick at least one destination.");
    if (targets.size() > mostTargets)
        return text(
            "حداکثر %1 مقصد می‌شه انتخاب کرد؛ الان %2 تا انتخاب شده.",
            "You can pick up to %1 destinations; %2 are selected.")
            .arg(localizedDigits(mostTargets), localizedDigits(targets.size()));
    for (const auto& platform : m_draft.platforms()) {
        const auto count
            = std::ranges::count(targets, platform.name, &AutosendChatWithPlatform::platformName);
        if (const int most = mostTargetsOn(platform.name); count > most)
            return text(
                "از %1 حداکثر %2 مقصد می‌شه انتخاب کرد؛ الان %3 تا انتخاب شده.",
                "You can pick up to %2 destinations on %1; %3 are selected.")
                .arg(getPlatformName(platform.name), localizedDigits(most), localizedDigits(count));
    }
    return {};
}

QString AutosendWizard::reportObjection() const
{
    if (!setup().statusChat)
        return text(
            "یه چت برای گزارش‌ها انتخاب کن.", "Pick a chat for reports.");
    if (setup().isSource(setup().statusChat->id))
        return text("چت گزارش نمی‌تونه همون چت منبع باشه.",
            "The updates chat can't be the source chat.");
    return {};
}

bool AutosendWizard::hasTarget(const QString& platform) const
{
    const auto& targets = setup().destinations;
    return std::ranges::find(targets, platform, &AutosendChatWithPlatform::platformName)
        != targets.end();
}

}
