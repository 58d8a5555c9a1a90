#pragma once

#include "core/state/row_model.h"
#include "core/system/native_services.h"
#include "features/support/files/ticket_file.h"

#include <QCoroTask>

namespace palindorvex::support {

/// The files that the user attaches to a message to the support staff while writing it.
class TicketFiles : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Made by the page whose files it holds")
    /// The attached files. The delegate has `required property ticketFile row`.
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(bool isFull READ isFull NOTIFY changed)

public:
    static constexpr int most = 5;

    explicit TicketFiles(std::shared_ptr<engine::FileSelector> selector);

    QAbstractItemModel* rows() { return &m_files; }
    const QList<TicketFile>& files() const { return m_files.rows(); }
    int count() const { return m_files.rowCount(); }
    bool isFull() const { return count() >= most; }

    /// Lets the user choose files to attach.
    Q_INVOKABLE void pick() { choose(); }
    /// Takes files that were dropped on the page, each with `bytes` and `name`.
    Q_INVOKABLE void drop(const QVariantList& files);
    Q_INVOKABLE void remove(int id);
    /// Removes the files that were sent. Those that were attached since then stay.
    void removeSent(const QList<TicketFile>& sent);

Q_SIGNALS:
    void changed();

private:
    QCoro::Task<> choose();
    void add(QList<TicketFile> files);

    std::shared_ptr<engine::FileSelector> m_selector;
    RowModel<TicketFile> m_files { &TicketFile::id };
    int m_lastId = 0;
};

}
