#pragma once

#include "core/state/controller.h"
#include "core/storage/preferences.h"

#include <QStringList>

namespace palindorvex {

/// The recipients that the user keeps for the next message: chat keys such as "bale:1234".
class SavedSelection : public Controller {
    Q_OBJECT

public:
    explicit SavedSelection(std::shared_ptr<Preferences> preferences);

    const QStringList& chats() const { return m_chats; }

    /// Keeps these recipients; false when they could not be stored, and then nothing has changed.
    bool save(const QStringList& chats);
    /// Forgets the recipients; false when they could not be removed, and then nothing has changed.
    bool clear();

private:
    void onReset() override { m_chats.clear(); }

    std::shared_ptr<Preferences> m_preferences;
    QStringList m_chats;
};

inline const Provider<SavedSelection> savedSelectionProvider { "savedSelectionProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<SavedSelection>(container.read(preferencesProvider));
    } };

}
