#pragma once

#include "features/media/chosen_picture.h"

namespace palindorvex::account {

/// The new picture that the user has chosen on the profile page.
class ProfilePicture : public media::ChosenPicture {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to a ProfileController")

public:
    explicit ProfilePicture(Container& container);

    /// The uploaded file that the profile doesn't have yet.
    std::optional<qint64> unsaved() const { return media() == m_saved ? std::nullopt : media(); }
    void setSaved(qint64 media) { m_saved = media; }

private:
    QString title() const override;

    std::optional<qint64> m_saved;
};

}
