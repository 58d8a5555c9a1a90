#pragma once

#include "core/state/row_model.h"
#include "features/messengers/list/messenger_overview.h"
#include "features/platform/platform_controller.h"

namespace palindorvex::messengers {

/// All messengers, grouped into those that need attention, connected ones, and others that can be
/// connected.
class DirectoryController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by messengersDirectoryProvider")
    // The groups. Their rows are `required property messengerOverview row`.
    Q_PROPERTY(QAbstractItemModel* attention READ attention CONSTANT)
    Q_PROPERTY(QAbstractItemModel* connected READ connected CONSTANT)
    Q_PROPERTY(QAbstractItemModel* notConnected READ notConnected CONSTANT)
    /// A text with the size of each group; empty while there are no messengers.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    /// The keys of the messengers that are announced as coming soon.
    Q_PROPERTY(QStringList upcoming READ upcoming NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(bool isEmpty READ isEmpty NOTIFY changed)

public:
    explicit DirectoryController(std::shared_ptr<platform::PlatformController> messengers);

    QAbstractItemModel* attention() { return &m_attention; }
    QAbstractItemModel* connected() { return &m_connected; }
    QAbstractItemModel* notConnected() { return &m_notConnected; }
    QString summary() const;
    QStringList upcoming() const;
    const LoadState& loading() const { return m_messengers->directoryLoading(); }
    bool isEmpty() const { return m_messengers->state().platforms.isEmpty(); }

    Q_INVOKABLE void load() { m_messengers->index(); }

private:
    using Rows = RowModel<MessengerOverview>;

    void onDispose() override;
    void update();

    std::shared_ptr<platform::PlatformController> m_messengers;
    Rows m_attention { &MessengerOverview::key };
    Rows m_connected { &MessengerOverview::key };
    Rows m_notConnected { &MessengerOverview::key };
};

inline const Provider<DirectoryController> messengersDirectoryProvider {
    "messengersDirectoryProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<DirectoryController>(
            container.read(platform::platformControllerProvider));
    }
};

}
