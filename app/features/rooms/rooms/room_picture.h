#pragma once

#include "features/media/chosen_picture.h"

namespace palindorvex::rooms {

/// The new picture that the user has chosen for a room.
class RoomPicture : public media::ChosenPicture {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to a RoomForm")

public:
    explicit RoomPicture(Container& container);

private:
    void onDispose() override { forget(); }
    QString title() const override;
    QString objectionTo(qint64 size) const override;
};

}
