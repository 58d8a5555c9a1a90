#include "features/account/profile/profile_controller.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

#include <QRegularExpression>
#include <QScopeGuard>

namespace palindorvex::account {

namespace {

constexpr auto savingKey = "save";

bool isEmail(const QString& text)
{
    static const QRegularExpression email(
        QRegularExpression::anchoredPattern("[\\w.+-]+@([\\w-]+\\.)+[\\w-]{2,}"));
    return email.match(text).hasMatch();
}

}

ProfileController::ProfileController(Container& container)
    : m_account(container.read(baseControllerProvider))
    , m_picture(std::make_shared<ProfilePicture>(container))
{
    connect(m_account.get(), &Controller::changed, this, &ProfileController::follow);
    connect(m_picture.get(), &Controller::changed, this, [this] { touch(); });
    follow();
}

void ProfileController::onDispose()
{
    disconnect(m_account.get(), nullptr, this, nullptr);
    m_picture->dispose();
}

void ProfileController::follow()
{
    if (m_pictureInDoubt && QUrl(avatar()).path() != m_pictureInDoubt->second)
        m_picture->setSaved(std::exchange(m_pictureInDoubt, std::nullopt)->first);
    const auto show = [](ProfileText& field, const QString& text) {
        if (!field.isEdited)
            field.text = text;
    };
    show(m_firstname, user().firstname);
    show(m_lastname, user().lastname);
    show(m_email, user().email);
    touch();
}

void ProfileController::edit(ProfileText& field, const QString& text)
{
    if (field.text == text)
        return;
    field = { .text = text, .isEdited = true };
    touch();
}

bool ProfileController::isSaving() const
{
    // The account may still be saving a change that the user made before they left this page.
    return busy().contains(savingKey) || m_account->busy().contains("profile");
}

bool ProfileController::isUnsaved() const
{
    const auto isKept = [this](const ProfileText& field, const QString& stored, auto sent) {
        return field.text == stored || (m_sent && field.text == *m_sent.*sent);
    };
    const bool hasNewPicture
        = m_picture->stage() == ProfilePicture::Uploading || m_picture->unsaved();
    return !isKept(m_firstname, user().firstname, &Profile::firstname)
        || !isKept(m_lastname, user().lastname, &Profile::lastname)
        || !isKept(m_email, user().email, &Profile::email) || (hasNewPicture && !m_sent);
}

bool ProfileController::check()
{
    const auto isBlank = [](const ProfileText& field) { return field.text.trimmed().isEmpty(); };
    m_firstname.error
        = isBlank(m_firstname) ? text("نام الزامیه", "First name is required") : QString();
    m_lastname.error
        = isBlank(m_lastname) ? text("نام خانوادگی الزامیه", "Last name is required") : QString();
    // An email that the user hasn't changed is never refused: nothing else could be saved then.
    m_email.error = !m_email.isEdited || isBlank(m_email) || isEmail(m_email.text)
        ? QString()
        : text("ایمیل معتبر نیست", "That email doesn't look right");
    touch();
    return m_firstname.error.isEmpty() && m_lastname.error.isEmpty() && m_email.error.isEmpty();
}

QCoro::Task<> ProfileController::store()
{
    if (isSaving() || !check())
        co_return;
    Action action(this, savingKey);
    const auto owner = user().id;
    Profile profile { m_firstname.text, m_lastname.text, m_email.text };
    m_sent = profile;
    const auto done = qScopeGuard([this] { m_sent.reset(); });
    co_await m_picture->ended();
    // The user has signed out meanwhile.
    if (user().id != owner)
        co_return;
    profile.mediaId = m_picture->unsaved();
    const auto former = QUrl(avatar()).path();
    const auto outcome = co_await m_account->update(profile);
    m_pictureInDoubt.reset();
    if (outcome.isSuccessful)
        settle(profile);
    else if (profile.mediaId && outcome.mayBeDone)
        m_pictureInDoubt = { *profile.mediaId, former };
    tell(outcome);
}

void ProfileController::settle(const Profile& saved)
{
    if (saved.mediaId)
        m_picture->setSaved(*saved.mediaId);
    // A text that the user has changed since the save began is still unsaved.
    const auto settle = [](ProfileText& field, const QString& text) {
        field.isEdited = field.isEdited && field.text != text;
    };
    settle(m_firstname, saved.firstname);
    settle(m_lastname, saved.lastname);
    settle(m_email, saved.email);
    follow();
}

void ProfileController::tell(const Outcome& outcome) const
{
    if (outcome == Outcome())
        return;
    if (!outcome.isSuccessful)
        failedDialog(outcome.message);
    else if (m_picture->stage() == ProfilePicture::Failed)
        warningDialog(text("اطلاعاتت ذخیره شد، ولی عکس تازه بارگذاری نشده. دوباره انتخابش کن.",
            "Your details are saved, but the new photo isn't uploaded. Choose it again."));
    else
        successDialog(outcome.message.isEmpty() ? text("ذخیره شد", "Saved") : outcome.message);
}

}
