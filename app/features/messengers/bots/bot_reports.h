#pragma once

#include "core/state/row_model.h"
#include "features/platform/platform_controller.h"

namespace palindorvex::messengers {

/// The errors that the service has recorded for a bot. BotReportsSheet shows them.
class BotReports : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString messenger MEMBER m_messenger NOTIFY changed)
    /// Rows are `botLog` values: `required property var row`.
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)

public:
    explicit BotReports(QObject* parent = nullptr);

    QAbstractItemModel* rows() { return &m_rows; }
    int count() const { return m_rows.rowCount(); }
    LoadState loading() const { return m_messengers->botLogsLoading(m_messenger); }

    /// Loads the errors. The service then counts them as read.
    Q_INVOKABLE void load();

Q_SIGNALS:
    void changed();

private:
    void follow();

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    RowModel<platform::BotLog> m_rows { &platform::BotLog::id };
};

}
