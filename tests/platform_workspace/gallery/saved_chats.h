/*
 * Gives QML a searchable list of one messenger's saved chats. Setting `messenger` makes the
 * controller show it, and the rows follow when the controller reports a change; setting `search`
 * filters what is already loaded. The row model stays the same object throughout, so QML can bind
 * to it once.
 */
#pragma once

#include "core/state/row_model.h"
#include "features/platform/platform_controller.h"
#include "features/platform_kit/chats/managed_chat.h"
#include "features/platform_kit/design/platform_status.h"
#include "features/platform_kit/guides/guide_row.h"

namespace palindorvex::workspace_gallery {

/// The saved chats of one messenger, as its page has them.
class SavedChats : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messenger MEMBER m_messenger WRITE open)
    Q_PROPERTY(QString search MEMBER m_search WRITE find NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus status READ status CONSTANT)
    /// Of a messenger whose chats the service can't list.
    Q_PROPERTY(QList<palindorvex::platform_kit::GuideRow> steps READ steps CONSTANT)

public:
    explicit SavedChats(QObject* parent = nullptr)
        : QObject(parent)
        , m_messengers(Container::current().read(platform::platformControllerProvider))
    {
        // Connecting builds no rows yet: the list is empty until the controller changes or a
        // search is set.
        connect(m_messengers.get(), &Controller::changed, this, &SavedChats::update);
    }

    void open(const QString& messenger)
    {
        m_messenger = messenger;
        m_messengers->show(messenger);
    }
    void find(const QString& search)
    {
        m_search = search;
        // `update` reads `m_search`, so the new text has to be stored before this.
        update();
        Q_EMIT changed();
    }
    QAbstractItemModel* rows() { return &m_rows; }
    static platform_kit::PlatformStatus status()
    {
        return platform_kit::platformHeaderStatus(true);
    }
    static QList<platform_kit::GuideRow> steps();

Q_SIGNALS:
    void changed();

private:
    void update();

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    QString m_search;
    // Rows are told apart by their `id`.
    RowModel<platform_kit::ManagedChat> m_rows { &platform_kit::ManagedChat::id };
};

}
