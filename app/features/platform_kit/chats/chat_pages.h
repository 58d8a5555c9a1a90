#pragma once

#include <QQuickItem>
#include <QSortFilterProxyModel>

namespace palindorvex::platform_kit {

/// Splits a list that is already loaded into pages of twenty rows, and shows one of them.
///
///     ChatPages { id: pages; sourceModel: page.chats; resetKey: page.search }
///     Repeater { model: pages; … }
class ChatPages : public QSortFilterProxyModel {
    Q_OBJECT
    QML_ELEMENT
    /// The search and the filter of the list. When they change, the first page is shown again.
    Q_PROPERTY(QVariant resetKey READ resetKey WRITE setResetKey NOTIFY changed)
    /// How many rows of a page are shown so far; a page that opens can make them a few at a time.
    Q_PROPERTY(int ready READ ready WRITE setReady NOTIFY changed)
    Q_PROPERTY(bool isWhole READ isWhole NOTIFY changed)
    /// The number of the shown page, from 0.
    Q_PROPERTY(int page READ page NOTIFY changed)
    Q_PROPERTY(int lastPage READ lastPage NOTIFY changed)
    /// Which rows are shown: "نمایش ۱ تا ۲۰ از ۳۴ مورد".
    Q_PROPERTY(QString range READ range NOTIFY changed)

public:
    static constexpr int size = 20;

    explicit ChatPages(QObject* parent = nullptr);

    void setSourceModel(QAbstractItemModel* source) override;

    const QVariant& resetKey() const { return m_resetKey; }
    void setResetKey(const QVariant& key);
    int ready() const { return m_ready; }
    void setReady(int rows);
    bool isWhole() const { return m_ready >= size; }
    int page() const { return m_page; }
    int lastPage() const { return count() ? (count() - 1) / size : 0; }
    QString range() const;

    /// Shows another page; false when it is shown already or doesn't exist.
    Q_INVOKABLE bool turnTo(int page);
    /// Scrolls to the beginning of the list, once it has its rows.
    Q_INVOKABLE void showBeginning(QQuickItem* list);

Q_SIGNALS:
    void changed();

protected:
    bool filterAcceptsRow(int row, const QModelIndex&) const override
    {
        return row / size == m_page && row % size < m_ready;
    }

private:
    int count() const { return sourceModel() ? sourceModel()->rowCount() : 0; }
    /// Chooses the shown rows anew, after a change of the source or of the page.
    void follow();

    QVariant m_resetKey;
    int m_ready = size;
    int m_page = 0;
};

}
