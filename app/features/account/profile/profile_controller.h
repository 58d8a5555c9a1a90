#pragma once

#include "features/account/base_controller.h"
#include "features/account/profile/profile_picture.h"

namespace palindorvex::account {

/// One text of the profile as the user edits it.
struct ProfileText {
    Q_GADGET
    QML_VALUE_TYPE(profileText)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString error MEMBER error)
public:
    QString text;
    QString error;
    /// Whether the user has changed the text. Until it is saved, the service's doesn't replace it.
    bool isEdited = false;
    bool operator==(const ProfileText&) const = default;
};

/// The profile page: the user's details as they write them, and their new picture.
class ProfileController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by profileControllerProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(bool isKnown READ isKnown NOTIFY changed)
    Q_PROPERTY(palindorvex::account::ProfileText firstname READ firstname NOTIFY changed)
    Q_PROPERTY(palindorvex::account::ProfileText lastname READ lastname NOTIFY changed)
    Q_PROPERTY(palindorvex::account::ProfileText email READ email NOTIFY changed)
    Q_PROPERTY(QString phone READ phone NOTIFY changed)
    Q_PROPERTY(QString avatar READ avatar NOTIFY changed)
    Q_PROPERTY(palindorvex::account::ProfilePicture* picture READ picture CONSTANT)
    Q_PROPERTY(bool isSaving READ isSaving NOTIFY changed)
    /// Whether there is a change that isn't saved, nor being saved.
    Q_PROPERTY(bool isUnsaved READ isUnsaved NOTIFY changed)

public:
    explicit ProfileController(Container& container);

    const LoadState& loading() const { return m_account->loading(); }
    bool isKnown() const { return user().id != 0; }
    const ProfileText& firstname() const { return m_firstname; }
    const ProfileText& lastname() const { return m_lastname; }
    const ProfileText& email() const { return m_email; }
    const QString& phone() const { return user().phone; }
    const QString& avatar() const { return user().avatar; }
    ProfilePicture* picture() { return m_picture.get(); }
    bool isSaving() const;
    bool isUnsaved() const;

    Q_INVOKABLE void setFirstname(const QString& text) { edit(m_firstname, text); }
    Q_INVOKABLE void setLastname(const QString& text) { edit(m_lastname, text); }
    Q_INVOKABLE void setEmail(const QString& text) { edit(m_email, text); }

    Q_INVOKABLE void load() { m_account->base(); }
    /// Saves the profile, after waiting for a picture that is still uploading. The user is told how
    /// it ended, even when they have left the page.
    Q_INVOKABLE void save() { store(); }
    QCoro::Task<> store();

private:
    void onDispose() override;
    const User& user() const { return m_account->state().user; }
    void follow();
    void edit(ProfileText& field, const QString& text);
    /// Whether the texts can be saved; if not, their `error` says why.
    bool check();
    void settle(const Profile& saved);
    void tell(const Outcome& outcome) const;

    std::shared_ptr<BaseController> m_account;
    std::shared_ptr<ProfilePicture> m_picture;
    ProfileText m_firstname;
    ProfileText m_lastname;
    ProfileText m_email;
    /// The texts that are being saved.
    std::optional<Profile> m_sent;
    /// A picture that may have been saved although the answer was lost, and the path of the picture
    /// that it replaces.
    std::optional<std::pair<qint64, QString>> m_pictureInDoubt;
};

inline const Provider<ProfileController> profileControllerProvider { "profileControllerProvider",
    Lifetime::Own,
    [](Container& container) { return std::make_shared<ProfileController>(container); } };

}
