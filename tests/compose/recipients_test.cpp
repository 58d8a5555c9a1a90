#include "features/compose/chat_lists/typed_chats.h"
#include "features/compose/recipients/chat_browser.h"
#include "features/compose/recipients/recipients.h"
#include "features/message/sending/chat_selection.h"
#include "harness/stage.h"
#include "harness/test.h"
#include "harness/work_clock.h"

#include <QAccessible>
#include <QRandomGenerator>

using namespace palindorvex;
using namespace palindorvex::compose;

namespace {

Json chat(int id, const QString& title, const QString& type = "channel", bool canSend = true)
{
    return { { "id", id }, { "title", toJsonString(title) }, { "type", toJsonString(type) },
        { "can_send", canSend } };
}

boost::json::array chats(int count, int firstId = 1)
{
    boost::json::array chats;
    for (int i = 0; i < count; ++i)
        chats.push_back(chat(firstId + i, "چت " + QString::number(i)));
    return chats;
}

Json messenger(const char* name, const boost::json::array& chats, bool isOn = true)
{
    return { { "name", name }, { "status", isOn }, { "chats", chats },
        { "max_upload_size", 2048 } };
}

/// The visible items within `item` whose object names begin with `name`, in their order.
QList<QQuickItem*> visibleItems(const QQuickItem& item, const QString& name)
{
    QList<QQuickItem*> found;
    for (auto* child : item.childItems()) {
        if (!child->isVisible())
            continue;
        if (child->objectName().startsWith(name))
            found.append(child);
        found += visibleItems(*child, name);
    }
    return found;
}

/// A chat's row as text: what it shows, and what a screen reader says.
QString look(const QQuickItem& row)
{
    QStringList texts;
    QString tick = "?";
    for (const auto* part : visibleItems(row, {})) {
        if (part->inherits("QQuickText"))
            texts.append(part->property("text").toString());
        if (part->property("filled").isValid())
            tick = QString::number(visibleItems(*part, {}).value(0)->scale());
    }
    const auto* spoken = QAccessible::queryAccessibleInterface(const_cast<QQuickItem*>(&row));
    return row.objectName() + ' ' + texts.value(1) + ' ' + tick + " | "
        + spoken->text(QAccessible::Name) + ' ' + QString::number(spoken->state().checked)
        + (row.isEnabled() ? "" : " off");
}

/// What the user expects to see: a messenger's chats that match a search, and which of them are
/// chosen.
struct Meant {
    boost::json::array chats;
    QString search;
    QSet<qint64> chosen;

    static qint64 id(const Json& chat) { return chat.at("id").as_int64(); }
    static bool takesMessages(const Json& chat) { return chat.at("can_send").as_bool(); }
    static QString title(const Json& chat)
    {
        return QString::fromStdString(std::string(chat.at("title").as_string()));
    }
    QList<Json> matching() const
    {
        QList<Json> matching;
        std::ranges::copy_if(chats, std::back_inserter(matching),
            [this](const Json& chat) { return title(chat).contains(search); });
        return matching;
    }
    QStringList looks() const
    {
        QStringList looks;
        for (const auto& chat : matching()) {
            const auto tick = QString::number(chosen.contains(id(chat)));
            looks.append("chat-" + QString::number(id(chat)) + ' ' + title(chat) + ' ' + tick
                + " | " + title(chat) + ' ' + tick + (takesMessages(chat) ? "" : " off"));
        }
        return looks;
    }
    void toggle(qint64 id)
    {
        if (!chosen.remove(id))
            chosen.insert(id);
    }
    /// Chooses all matching chats, or none of them when all are chosen already.
    void toggleMatching()
    {
        QSet<qint64> all;
        for (const auto& chat : matching()) {
            if (takesMessages(chat))
                all.insert(id(chat));
        }
        chosen.contains(all) ? chosen.subtract(all) : chosen.unite(all);
    }
};

}

/// The choice of recipients, with chats that the test makes up.
class RecipientsTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup();
    void listsMessengers();
    void findsChats();
    void countsTowardsTheLimit_data();
    void countsTowardsTheLimit();
    void warnsOfLargeFiles_data();
    void warnsOfLargeFiles();
    void clearsDespiteChatsThatTakeNothing();
    void choosesOnlyWhatTheSearchHasFound();
    void choosesOnlyWhatIsListed();
    void choosesWhatMatches();
    void forgetsASearchThatIsHidden();
    void showsSomeAtATime();
    void leadsBackFromTheSelectedOnes();
    void scrollsWhileTheChatsAreReadAgain();
    void takesChoicesByHand_data();
    void takesChoicesByHand();
    void staysUnderThePointer();
    void leavesARowThatHasRoom();
    void keepsASelection();
    void staysSmoothWithManyChats();
    void showsTheChatsThatItChooses_data();
    void showsTheChatsThatItChooses();
    void aPressStaysWithItsChat();
    void ticksNoNeighbourWhenOtherChatsCome();

private:
    void offer(const boost::json::array& messengers)
    {
        m_stage->service.next("GET /api/v1/chats",
            Fault::answered({ { "status", true }, { "message", "" }, { "data", messengers } }));
        await(m_stage->container.read(message::sendableChatsProvider)->load());
        QCoreApplication::processEvents();
    }
    MessengerRow row(const Recipients& recipients, int index)
    {
        auto* rows = const_cast<Recipients&>(recipients).messengers();
        return rows->index(index, 0).data(Qt::UserRole).value<MessengerRow>();
    }

    /// Opens the picker with all chats of Telegram in it.
    QQuickItem* openChats()
    {
        auto* page = m_stage->open("ComposeGallery/PickerPage", selected(), { 420, 800 });
        if (!m_stage->find("search-telegram"))
            m_stage->click("messenger-telegram");
        showAll();
        m_stage->settle();
        return page;
    }
    void showAll()
    {
        auto* browser = m_stage->await("search-telegram")->parentItem()->findChild<ChatBrowser*>();
        while (browser->hiddenCount())
            browser->showMore();
    }
    /// The rows of chats in the window.
    QList<QQuickItem*> rowsInSight()
    {
        const auto window = m_stage->window().contentItem()->boundingRect();
        auto rows = visibleItems(*m_stage->window().contentItem(), "chat-");
        rows.removeIf([&](const QQuickItem* row) {
            return !window.intersects(row->mapRectToScene(row->boundingRect()));
        });
        return rows;
    }

    /// Waits until the rows take presses again, which they don't for a moment after other chats
    /// have come.
    void awaitRowsInPlace()
    {
        // The page hears of the other chats some turns later.
        QTest::qWait(50);
        QTRY_VERIFY(!m_stage->find("recipients-guard"));
    }

    QVariantMap selected() const
    {
        return { { "selection", QVariant::fromValue(m_selection.get()) } };
    }

    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<message::ChatSelection> m_selection;
};

void RecipientsTest::init()
{
    m_stage = std::make_unique<Stage>();
    m_stage->signIn();
    m_selection = std::make_shared<message::ChatSelection>(m_stage->container);
}

void RecipientsTest::cleanup()
{
    m_stage.reset();
    m_selection.reset();
}

void RecipientsTest::listsMessengers()
{
    offer({ messenger("bale", chats(9), false), messenger("telegram", chats(6)),
        messenger("eitaa", chats(5)), messenger("rubika", {}), { { "name", "splus" } } });
    Recipients recipients;
    recipients.setSelection(m_selection.get());
    QStringList names;
    for (int i = 0; i < 5; ++i)
        names.append(row(recipients, i).messenger);
    QCOMPARE(names, QStringList({ "telegram", "eitaa", "rubika", "bale", "splus" }));
    QCOMPARE(row(recipients, 0).isOpen, false);
    QCOMPARE(row(recipients, 1).isOpen, true);
    QCOMPARE(row(recipients, 2).isSelectable, false);
    QCOMPARE(row(recipients, 3).summary, "ارسال پیام متوقف است");
    QCOMPARE(row(recipients, 4).summary, "متصل نیست");
}

void RecipientsTest::findsChats()
{
    offer({ messenger("bale", { chat(1, "Daily NEWS") }, false),
        messenger("telegram", { chat(2, "Daily NEWS"), chat(3, "Shop") }),
        messenger("eitaa", chats(9)) });
    Recipients recipients;
    recipients.setSelection(m_selection.get());
    recipients.setSearch("  News ");
    QCOMPARE(recipients.messengers()->rowCount(), 1);
    QCOMPARE(row(recipients, 0).messenger, "telegram");
    recipients.setSearch("  nothing ");
    QCOMPARE(recipients.emptyText(), "چتی با «nothing» پیدا نشد");

    // The first title has the Arabic letters that some keyboards write.
    offer({ messenger(
        "telegram", { chat(1, "\u0643تاب سار\u064A"), chat(2, "کتاب ساری"), chat(3, "ساری") }) });
    recipients.setSearch("کتاب ساری");
    recipients.toggleAll();
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList({ "telegram:1", "telegram:2" }));
}

void RecipientsTest::countsTowardsTheLimit_data()
{
    QTest::addColumn<QByteArray>("name");
    QTest::addColumn<int>("selected");
    QTest::addColumn<QString>("summary");
    QTest::addColumn<bool>("isOver");
    QTest::newRow("far from it") << QByteArray("telegram") << 69 << "۶۹ از ۱۵۰ انتخاب شده" << false;
    QTest::newRow("near it") << QByteArray("telegram") << 70 << "۷۰ از ۱۵۰ انتخاب شده، حداکثر ۱۰۰"
                             << false;
    QTest::newRow("over it") << QByteArray("telegram") << 101 << "۱۰۱ از ۱۵۰ انتخاب شده، حداکثر ۱۰۰"
                             << true;
    QTest::newRow("of another messenger")
        << QByteArray("gap") << 51 << "۵۱ از ۱۵۰ انتخاب شده، حداکثر ۵۰" << true;
}

void RecipientsTest::countsTowardsTheLimit()
{
    QFETCH(QByteArray, name);
    QFETCH(int, selected);
    offer({ messenger(name, chats(150)) });
    QStringList keys;
    for (int id = 1; id <= selected; ++id)
        keys.append(name + ":" + QString::number(id));
    m_selection->applySelectionByIds(keys);
    Recipients recipients;
    recipients.setSelection(m_selection.get());
    QTEST(row(recipients, 0).summary, "summary");
    QTEST(row(recipients, 0).isOverLimit, "isOver");
}

void RecipientsTest::warnsOfLargeFiles_data()
{
    QTest::addColumn<int>("limit");
    QTest::addColumn<QString>("note");
    QTest::newRow("megabytes")
        << 2048
        << "فایل برای این پیام‌رسان بزرگه (حداکثر ۲ مگابایت)";
    QTest::newRow("rounded up")
        << 1536
        << "فایل برای این پیام‌رسان بزرگه (حداکثر ۲ مگابایت)";
    QTest::newRow("kilobytes")
        << 1000
        << "فایل برای این پیام‌رسان بزرگه (حداکثر ۱۰۰۰ کیلوبایت)";
    QTest::newRow("fits") << 2560 << "";
}

void RecipientsTest::warnsOfLargeFiles()
{
    QFETCH(int, limit);
    auto telegram = messenger("telegram", chats(1));
    telegram.as_object()["max_upload_size"] = limit;
    offer({ telegram });
    Recipients recipients;
    recipients.setSelection(m_selection.get());
    recipients.setVideo(true);
    recipients.setAttachmentSize(2'621'440);
    QTEST(row(recipients, 0).sizeNote, "note");
}

void RecipientsTest::clearsDespiteChatsThatTakeNothing()
{
    offer({ messenger(
        "telegram", { chat(1, "a"), chat(2, "b", "bot"), chat(3, "c", "group", false) }) });
    Recipients recipients;
    recipients.setSelection(m_selection.get());
    recipients.toggleMessenger("telegram");
    QCoreApplication::processEvents();
    QCOMPARE(recipients.property("selectedCount").toInt(), 2);
    QCOMPARE(recipients.property("isAllSelected").toBool(), true);
    recipients.toggleMessenger("telegram");
    QCoreApplication::processEvents();
    QCOMPARE(recipients.property("selectedCount").toInt(), 0);
}

void RecipientsTest::choosesOnlyWhatTheSearchHasFound()
{
    offer({ messenger("telegram", { chat(1, "Book club"), chat(2, "Family") }),
        messenger("bale", { chat(3, "Bookshop"), chat(4, "Staff") }) });
    m_selection->toggleSelection(4, "bale", "channel", true);
    Recipients recipients;
    recipients.setSelection(m_selection.get());
    recipients.setSearch("book");
    recipients.toggleMessenger("telegram");
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList({ "telegram:1", "bale:4" }));
    QCoreApplication::processEvents();
    QCOMPARE(row(recipients, 0).ticks, Qt::Checked);
    QCOMPARE(row(recipients, 1).ticks, Qt::Unchecked);
    recipients.toggleAll();
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList({ "telegram:1", "bale:3", "bale:4" }));
    QCoreApplication::processEvents();
    recipients.toggleAll();
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList("bale:4"));

    TypedChats channels;
    channels.setSelection(m_selection.get());
    channels.setMessenger("telegram");
    channels.setType("channel");
    channels.setSearch("family");
    channels.toggleAll();
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList({ "telegram:2", "bale:4" }));
}

void RecipientsTest::choosesOnlyWhatIsListed()
{
    auto listed = chats(13);
    listed.push_back(chat(99, "Family", "group"));
    offer({ messenger("telegram", listed) });
    openChats();
    m_stage->click("chats-group");
    m_stage->click("messenger-box-telegram");
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList("telegram:99"));
    m_stage->click("messenger-box-telegram");
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList());
    // Nor do others stay chosen.
    m_selection->selectAllChats();
    m_stage->click("messenger-box-telegram");
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList());
    // "Select all" stands above the same list, and means all chats of all messengers.
    QVERIFY(!m_stage->find("recipients-all"));
    m_stage->click("chats-all");
    m_stage->click("recipients-all");
    QCOMPARE(m_selection->getSelectedChatIds().size(), 14);
}

void RecipientsTest::choosesWhatMatches()
{
    offer({ messenger("telegram",
        { chat(1, "Book club"), chat(2, "Bookshop", "group"), chat(3, "Staff", "group"),
            chat(4, "Old books", "group", false) }) });
    m_selection->toggleSelection(3, "telegram", "group", true);
    ChatBrowser browser;
    browser.setSelection(m_selection.get());
    browser.setMessenger("telegram");
    browser.setOwnSearch("book");
    browser.toggleMatching();
    QCOMPARE(m_selection->getSelectedChatIds(),
        QStringList({ "telegram:1", "telegram:2", "telegram:3" }));
    QCoreApplication::processEvents();
    browser.pickFilter("group");
    browser.toggleMatching();
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList({ "telegram:1", "telegram:3" }));
}

/// The search on all messengers hides the one of each messenger.
void RecipientsTest::forgetsASearchThatIsHidden()
{
    offer({ messenger("telegram", chats(45)) });
    ChatBrowser browser;
    browser.setSelection(m_selection.get());
    browser.setMessenger("telegram");
    browser.setOwnSearch("no such chat");
    QVERIFY(!browser.property("isSelectable").toBool());
    browser.setSearch("7");
    browser.toggleMatching();
    QCOMPARE(m_selection->getSelectedChatIds(),
        QStringList({ "telegram:8", "telegram:18", "telegram:28", "telegram:38" }));
}

void RecipientsTest::showsSomeAtATime()
{
    offer({ messenger("telegram", chats(45)) });
    ChatBrowser browser;
    browser.setSelection(m_selection.get());
    browser.setMessenger("telegram");
    QList<int> hidden { browser.hiddenCount() };
    for (int press = 0; press < 2; ++press) {
        browser.showMore();
        hidden.append(browser.hiddenCount());
    }
    QCOMPARE(hidden, QList<int>({ 25, 5, 0 }));
    browser.setOwnSearch("چت");
    QCOMPARE(browser.hiddenCount(), 25);
}

void RecipientsTest::leadsBackFromTheSelectedOnes()
{
    offer({ messenger("telegram", chats(13)) });
    m_selection->toggleSelection(1, "telegram", "channel", true);
    ChatBrowser browser;
    browser.setSelection(m_selection.get());
    browser.setMessenger("telegram");
    browser.pickFilter("selected");
    m_selection->deselectAllChats();
    QTRY_COMPARE(browser.emptyText(), "اینجا چتی نیست");
    QCOMPARE(browser.filters()->rowCount(), 1);
    browser.pickFilter("selected");
    QCOMPARE(browser.emptyText(), "");
}

void RecipientsTest::scrollsWhileTheChatsAreReadAgain()
{
    offer({ messenger("telegram", chats(45)) });
    ChatBrowser browser;
    browser.setSelection(m_selection.get());
    browser.setMessenger("telegram");
    // The browser hears of the new list a turn later than this handler.
    const auto offered = m_stage->container.read(message::sendableChatsProvider);
    connect(offered.get(), &Controller::changed, &browser, [&] {
        browser.showPart(0, 96);
        browser.showPart(0, 960);
    });
    offer({ messenger("telegram", chats(45, 100)) });
    const auto first
        = [&] { return browser.rows()->index(0, 0).data(Qt::UserRole).value<ChatRow>().id; };
    QTRY_COMPARE(first(), 100);
}

void RecipientsTest::takesChoicesByHand_data()
{
    QTest::addColumn<bool>("byKeyboard");
    QTest::addColumn<QSize>("size");
    QTest::newRow("mouse") << false << QSize(420, 980);
    // In this low window, most of the chats come into sight only while Tab goes on.
    QTest::newRow("keyboard") << true << QSize(420, 400);
}

void RecipientsTest::takesChoicesByHand()
{
    QFETCH(bool, byKeyboard);
    QFETCH(QSize, size);
    offer({ messenger("telegram", chats(3, 10)), messenger("bale", chats(3, 20)),
        messenger("eitaa", chats(3, 30)) });
    m_stage->open("ComposeGallery/PickerPage", selected(), size);
    for (const int id : { 10, 12, 21, 30, 32 }) {
        const auto name = "chat-" + QString::number(id);
        if (!byKeyboard) {
            m_stage->click(name);
            continue;
        }
        m_stage->await("chat-10");
        const auto focused = [&] { return m_stage->window().activeFocusItem(); };
        for (int key = 0; key < 40 && focused()->objectName() != name; ++key)
            m_stage->press(Qt::Key_Tab);
        QCOMPARE(focused()->objectName(), name);
        const auto place = focused()->mapRectToScene(focused()->boundingRect());
        QVERIFY(QRectF({}, size).contains(place));
        m_stage->press(Qt::Key_Space);
    }
    QCOMPARE(m_selection->getSelectedChatIds(),
        QStringList({ "telegram:10", "telegram:12", "bale:21", "eitaa:30", "eitaa:32" }));
}

/// Filters that all fit into their row stay where they are when Tab comes to them.
void RecipientsTest::leavesARowThatHasRoom()
{
    offer({ messenger("telegram", chats(50)) });
    m_stage->open("ComposeGallery/PickerPage", selected(), { 1000, 800 });
    m_stage->click("messenger-telegram");
    m_stage->click("chat-3");
    const auto* chip = m_stage->await("chats-selected");
    m_stage->settle(400);
    const auto place = chip->mapToScene({});
    const auto focused = [&] { return m_stage->window().activeFocusItem()->objectName(); };
    m_stage->find("messenger-telegram")->forceActiveFocus(Qt::TabFocusReason);
    for (int presses = 0; presses < 20 && !focused().startsWith("chats-"); ++presses)
        m_stage->press(Qt::Key_Tab);
    QVERIFY(focused().startsWith("chats-"));
    m_stage->settle();
    QCOMPARE(chip->mapToScene({}), place);
}

void RecipientsTest::staysUnderThePointer()
{
    auto many = chats(50);
    // The last chat above the "more" button takes no messages, so the keyboard can't go there.
    many[19].as_object()["can_send"] = false;
    offer({ messenger("telegram", many) });
    auto* page = m_stage->open("ComposeGallery/PickerPage", selected(), { 420, 800 });
    m_stage->click("messenger-telegram");
    auto* chat = m_stage->await("chat-3");
    m_stage->settle();
    const auto place = chat->mapToScene({});
    m_stage->click("chat-3");
    // This filter stands above the chats, and has come only now.
    m_stage->await("chats-selected");
    m_stage->settle();
    QCOMPARE(chat->mapToScene({}), place);

    // The "more" button brings chats below those in sight, and is the only thing that moves.
    const auto end = page->property("contentHeight").toReal() - 800;
    page->setProperty("contentY", end);
    m_stage->click("more-telegram");
    m_stage->await("chat-30");
    m_stage->settle();
    QCOMPARE(page->property("contentY").toReal(), end);
    m_stage->press(Qt::Key_Tab);
    QCOMPARE(m_stage->window().activeFocusItem()->objectName(), "chat-21");
}

void RecipientsTest::keepsASelection()
{
    offer({ messenger("telegram", chats(3)) });
    Recipients recipients;
    recipients.setSelection(m_selection.get());
    recipients.save();
    QCOMPARE(m_stage->notice(), "اول چند تا چت انتخاب کن");
    QCOMPARE(recipients.savedCount(), 0);

    m_selection->applySelectionByIds({ "telegram:1", "telegram:2" });
    recipients.save();
    QCOMPARE(m_stage->notice(), "۲ چت ذخیره شد");
    // One of the two saved chats is gone since.
    offer({ messenger("telegram", chats(3, 2)) });
    recipients.restore();
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList { "telegram:2" });
    QCOMPARE(m_stage->notice(), "۱ چت انتخاب شد");
    recipients.forget();
    QCOMPARE(recipients.savedCount(), 0);
}

void RecipientsTest::staysSmoothWithManyChats()
{
    offer({ messenger("telegram", chats(10'000)) });
    auto* page = m_stage->open("ComposeGallery/PickerPage", selected(), { 420, 800 });
    m_stage->click("messenger-telegram");
    m_stage->settle();
    auto* browser = m_stage->await("more-telegram")->parentItem()->findChild<ChatBrowser*>();
    QVERIFY(browser);
    for (int press = 0; press < 500; ++press)
        browser->showMore();
    m_stage->settle();
    QCOMPARE(browser->hiddenCount(), 0);

    // Only the rows in sight are built, wherever in the list that is.
    const auto isBuilt = [browser](int id) {
        const auto* rows = browser->rows();
        const auto first = rows->index(0, 0).data(Qt::UserRole).value<ChatRow>().id;
        return rows->rowCount() < 60 && first <= id && id < first + rows->rowCount();
    };
    const auto start = page->property("contentHeight").toReal() / 2;
    page->setProperty("contentY", start);
    QTRY_VERIFY(isBuilt(5'000));

    // However far the list is scrolled at once, a few rows are built in each frame.
    for (const int distance : { 60, 800, 100'000 }) {
        QList<double> costs;
        for (int step = 0; step < 60; ++step) {
            const auto from = start + distance * (step % 3);
            const WorkClock clock;
            browser->showPart(from, from + 800);
            costs.append(clock.milliseconds());
        }
        std::ranges::sort(costs);
        qInfo("steps of %d: %.1f ms at most, half of them %.1f ms", distance, costs.last(),
            costs[30]);
        QVERIFY(costs[54] < 16);
    }
}

void RecipientsTest::showsTheChatsThatItChooses_data()
{
    QTest::addColumn<quint32>("seed");
    for (quint32 seed = 1; seed <= 3; ++seed)
        QTest::newRow(qPrintable(QString::number(seed))) << seed;
}

/// Scrolls, searches and ticks in a random order. In every frame, each row must show and say the
/// truth about its chat, and the message must go to the ticked chats.
void RecipientsTest::showsTheChatsThatItChooses()
{
    QFETCH(quint32, seed);
    QRandomGenerator random(seed);
    Meant meant;
    const auto offerSome = [&] {
        meant.chats.clear();
        for (int id = 1; id <= 300; ++id) {
            if (random.bounded(10))
                meant.chats.push_back(
                    chat(id, "C" + QString::number(id), "channel", random.bounded(10)));
        }
        offer({ messenger("telegram", meant.chats) });
        QSet<qint64> left;
        for (const auto& chat : meant.chats) {
            if (Meant::takesMessages(chat))
                left.insert(Meant::id(chat));
        }
        meant.chosen.intersect(left);
    };
    offerSome();
    auto* page = openChats();

    const auto looksInSight = [&] {
        QStringList looks;
        for (const auto* row : rowsInSight())
            looks.append(look(*row));
        return looks;
    };
    // The rows that are expected in sight: as many as fit, one below the other.
    const auto looksMeant = [&] {
        const auto looks = meant.looks();
        const auto rows = rowsInSight();
        const auto first
            = rows.isEmpty() ? 0 : std::max<qsizetype>(0, looks.indexOf(look(*rows[0])));
        const auto height
            = rows.isEmpty() ? 0 : rows.last()->y() + rows.last()->height() - rows[0]->y();
        qreal sum = 0;
        for (const auto* row : rows)
            sum += row->height();
        return sum == height && height > 400 ? looks.mid(first, rows.size()) : looks.mid(first);
    };
    QStringList lies;
    bool isScrolling = false;
    connect(&m_stage->window(), &QQuickWindow::afterAnimating, this, [&] {
        const auto expected = isScrolling ? meant.looks() : QStringList();
        for (const auto& look : isScrolling ? looksInSight() : QStringList()) {
            if (!expected.contains(look))
                lies.append(look);
        }
    });
    const auto scroll = [&](qreal to) {
        isScrolling = true;
        // The list of chats begins below the messenger's own parts.
        const auto end = page->property("contentHeight").toReal() - page->height();
        page->setProperty("contentY", std::clamp(to, std::min(300.0, end), end));
        QTRY_COMPARE(looksInSight(), looksMeant());
        isScrolling = false;
    };
    const std::function<void()> deeds[] = {
        [&] { scroll(random.bounded(page->property("contentHeight").toReal())); },
        [&] { scroll(page->property("contentY").toReal() + random.bounded(-700, 700)); },
        [&] {
            const auto rows = rowsInSight();
            const auto* row = rows[rows.size() / 2];
            const auto place = row->mapToScene(row->boundingRect().center()).toPoint();
            m_stage->click(place);
            if (row->isEnabled())
                meant.toggle(row->objectName().section('-', 1).toLongLong());
        },
        [&] {
            meant.search = QStringList { "", "C1", "C2", "7" }[random.bounded(4)];
            m_stage->find("search-telegram")->setProperty("text", meant.search);
            showAll();
        },
        [&] {
            QMetaObject::invokeMethod(m_stage->find("select-telegram"), "clicked");
            meant.toggleMatching();
        },
        [&] {
            offerSome();
            awaitRowsInPlace();
        },
    };
    for (int step = 0; step < 60; ++step) {
        // Scrolling and ticking happen most often.
        const int deed = std::array { 0, 0, 1, 1, 1, 2, 2, 2, 3, 4, 5 }[random.bounded(11)];
        deeds[deed]();
        QTRY_COMPARE(looksInSight(), looksMeant());
        QStringList keys;
        for (const auto& chat : meant.chats) {
            if (meant.chosen.contains(Meant::id(chat)))
                keys.append("telegram:" + QString::number(Meant::id(chat)));
        }
        QCOMPARE(m_selection->getSelectedChatIds(), keys);
        QCOMPARE(lies, QStringList());
    }
}

/// A press that begins on one chat, and a key that was meant for it, must choose no other chat when
/// the list has been scrolled meanwhile.
void RecipientsTest::aPressStaysWithItsChat()
{
    offer({ messenger("telegram", chats(300)) });
    auto* page = openChats();
    const auto scroll = [&](qreal to) {
        page->setProperty("contentY", to);
        QTRY_VERIFY(rowsInSight().size() > 8);
    };
    const auto isOnlyThis = [this] {
        const auto chosen = m_selection->getSelectedChatIds();
        return chosen.isEmpty() || chosen == QStringList { "telegram:5" };
    };
    for (int rows = 5; rows <= 200; rows += 5) {
        scroll(0);
        const auto* row = m_stage->await("chat-5");
        const auto place = row->mapToScene(row->boundingRect().center()).toPoint();
        QTest::mousePress(&m_stage->window(), Qt::LeftButton, {}, place);
        // The list moves by whole rows, so that another row is under the finger.
        scroll(rows * row->height());
        QTest::mouseRelease(&m_stage->window(), Qt::LeftButton, {}, place);
        QVERIFY(isOnlyThis());
    }
    scroll(0);
    m_stage->await("chat-5")->forceActiveFocus(Qt::TabFocusReason);
    scroll(9'000);
    m_stage->press(Qt::Key_Space);
    m_stage->press(Qt::Key_Return);
    QVERIFY(isOnlyThis());
}

/// While the user ticks chats, the list is read again and a new chat comes first, which moves all
/// others.
void RecipientsTest::ticksNoNeighbourWhenOtherChatsCome()
{
    offer({ messenger("telegram", chats(4, 10)) });
    m_stage->open("ComposeGallery/PickerPage", selected(), { 420, 800 });
    m_stage->click("chat-11");
    const auto* row = m_stage->await("chat-13");
    const auto place = row->mapToScene(row->boundingRect().center()).toPoint();
    offer({ messenger("telegram", chats(5, 9)) });
    m_stage->await("chat-9");
    QTest::mouseClick(&m_stage->window(), Qt::LeftButton, {}, place);
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList { "telegram:11" });

    awaitRowsInPlace();
    m_stage->click("chat-13");
    QCOMPARE(m_selection->getSelectedChatIds(), QStringList({ "telegram:11", "telegram:13" }));
}

PALINDORVEX_TEST(RecipientsTest)
#include "recipients_test.moc"
