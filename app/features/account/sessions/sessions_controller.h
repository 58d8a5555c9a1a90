#pragma once

#include "core/state/row_model.h"
#include "features/account/base_controller.h"
#include "features/account/sessions/session_row.h"

namespace palindorvex::account {

/// The signed-in devices as the settings show them.
class SessionsController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by sessionsControllerProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(int count READ count NOTIFY changed)
    /// Whether a device is being signed out; until then, no other one can be.
    Q_PROPERTY(bool isEnding READ isEnding NOTIFY changed)
    Q_PROPERTY(bool isEndingOthers READ isEndingOthers NOTIFY changed)

public:
    explicit SessionsController(std::shared_ptr<BaseController> account);

    const LoadState& loading() const { return m_account->sessionsLoading(); }
    QAbstractItemModel* rows() { return &m_rows; }
    int count() const { return m_rows.rowCount(); }
    bool isEnding() const;
    bool isEndingOthers() const { return m_account->busy().contains("otherSessions"); }

    Q_INVOKABLE void load() { m_account->sessions(); }
    Q_INVOKABLE void end(qint64 id) { endOne(id); }
    Q_INVOKABLE void endOthers() { endAllOthers(); }

private:
    void onDispose() override { disconnect(m_account.get(), nullptr, this, nullptr); }
    void follow();
    QCoro::Task<> endOne(qint64 id);
    QCoro::Task<> endAllOthers();

    std::shared_ptr<BaseController> m_account;
    RowModel<SessionRow> m_rows { &SessionRow::id };
};

inline const Provider<SessionsController> sessionsControllerProvider { "sessionsControllerProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<SessionsController>(container.read(baseControllerProvider));
    } };

}
