#pragma once

#include <QQuickItem>
#include <QSortFilterProxyModel>

namespace palindorvex::platform_kit {

/// Twenty rows at a time of a list that is all there.
///
///     ChatPages { id: pages; sourceModel: page.chats; resetKey: page.search }
///     Repeater { model: pages; … }
class ChatPages : public QSortFilterProxyModel {
    Q_OBJECT
    QML_ELEMENT
    /// What the rows were chosen by: with another search or filter they begin anew.
    Q_PROPERTY(QVariant resetKey READ resetKey WRITE setResetKey NOTIFY changed)
    /// How many rows of a page there are so far.
    Q_PROPERTY(int ready READ ready WRITE setReady NOTIFY changed)
    Q_PROPERTY(bool isWhole READ isWhole NOTIFY changed)
    /// From 0.
    Q_PROPERTY(int page READ page NOTIFY changed)
    Q_PROPERTY(int lastPage READ lastPage NOTIFY changed)
    /// "نمایش ۱ تا ۲۰ از ۳۴ مورد"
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

    /// False when there is no such page.
    Q_INVOKABLE bool turnTo(int page);
    /// Scrolls whatever is around the list until its beginning is in sight, once it has its rows.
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
    /// The source has other rows, or they stand in other places.
    void follow();

    QVariant m_resetKey;
    int m_ready = size;
    int m_page = 0;
};

}
