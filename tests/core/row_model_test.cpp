#include "core/state/row_model.h"

#include "harness/test.h"

#include <QAbstractItemModelTester>
#include <QRandomGenerator>
#include <QSignalSpy>

using namespace palindorvex;

namespace {

struct Row {
    int id = 0;
    QString text;
    bool operator==(const Row&) const = default;
};

QList<Row> rowsOf(const QList<int>& ids, const QString& text = {})
{
    QList<Row> rows;
    for (const int id : ids)
        rows.append({ id, text });
    return rows;
}

}
Q_DECLARE_METATYPE(Row)

class RowModelTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void becomesEveryNewList();
    void changesOnlyWhatIsDifferent();
    void changesSingleRows();
};

void RowModelTest::becomesEveryNewList()
{
    RowModel<Row> model { &Row::id };
    const QAbstractItemModelTester tester(
        &model, QAbstractItemModelTester::FailureReportingMode::QtTest);
    QRandomGenerator random(1);
    for (int round = 0; round < 300; ++round) {
        QList<int> ids;
        for (int id = 0; id < 12; ++id) {
            if (random.bounded(3) > 0)
                ids.insert(random.bounded(int(ids.size()) + 1), id);
        }
        const auto rows = rowsOf(ids, QString::number(random.bounded(2)));
        model.update(rows);
        QCOMPARE(model.rows(), rows);
    }
    model.update(rowsOf({ 1, 2, 1 }));
    QCOMPARE(model.rows(), rowsOf({ 1, 2 }));
}

void RowModelTest::changesOnlyWhatIsDifferent()
{
    RowModel<Row> model { &Row::id };
    model.update(rowsOf({ 1, 2, 3, 4 }));
    const QPersistentModelIndex third(model.index(2));
    const QSignalSpy inserted(&model, &QAbstractItemModel::rowsInserted);
    const QSignalSpy removed(&model, &QAbstractItemModel::rowsRemoved);
    const QSignalSpy changed(&model, &QAbstractItemModel::dataChanged);

    auto rows = rowsOf({ 8, 9, 1, 3 });
    rows[2].text = "new";
    model.update(rows);

    QCOMPARE(third.row(), 3);
    QCOMPARE(inserted.size(), 1);
    QCOMPARE(removed.size(), 2);
    QCOMPARE(changed.size(), 1);
    QCOMPARE(changed[0][0].toModelIndex().row(), 2);
}

void RowModelTest::changesSingleRows()
{
    RowModel<Row> model { &Row::id };
    const QAbstractItemModelTester tester(
        &model, QAbstractItemModelTester::FailureReportingMode::QtTest);
    model.update(rowsOf({ 1, 2 }));
    QCOMPARE(model.append(rowsOf({ 2, 3, 3, 4 }, "new")), 2);
    QCOMPARE(model.rows(), rowsOf({ 1 }) + rowsOf({ 2, 3, 4 }, "new"));

    model.change(1, [](Row& row) { row.text = "new"; });
    model.change(9, [](Row& row) { row.text = "nobody"; });
    model.remove(3);
    model.remove(9);
    QCOMPARE(model.rows(), rowsOf({ 1, 2, 4 }, "new"));
}

PALINDORVEX_TEST(RowModelTest)
#include "row_model_test.moc"
