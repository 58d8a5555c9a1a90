#include "core/rich_text/rich_text_controller.h"
#include "features/platform_kit/extras/chat_extras.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QSignalSpy>

using namespace palindorvex;
using namespace palindorvex::platform_kit;
using platform::Chat;
using platform::ChatReplacement;

/// The signature and the replacements of one chat, from opening them to their save.
class ChatExtrasTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void init();
    void cleanup()
    {
        m_extras.reset();
        m_stage.reset();
    }

    void savesWhatNobodyChangedAsItWas();
    void knowsWhetherAnythingWasChanged();
    void savesWhatWasWritten();
    void leavesOutWhatIsBlank();
    void refusesAWrongPattern();
    void staysOpenUntilItIsSaved_data();
    void staysOpenUntilItIsSaved();
    void savesOnce();
    void keepsWhatAnotherDeviceHasChanged();
    void keepsRowsTheirOwn();
    void endsAtTheLimit();
    void previewsAReplacement();
    void previewsTheSignature();
    void saysThatTheyArePaused();

private:
    /// Opens a chat that has these extras at the service.
    void open(const QList<ChatReplacement>& replacements, const QString& signature = {});
    ReplacementEntry& entry(int place) { return *m_extras->entries()[place]; }
    Json saved() { return m_stage->service.requests("PATCH /api/v1/chats/*/extras").last().json(); }
    static void write(ExtrasText& text, const QString& words);

    std::unique_ptr<Stage> m_stage;
    std::shared_ptr<ChatExtras> m_extras;
    Chat m_chat;
};

void ChatExtrasTest::init()
{
    m_stage = std::make_unique<Stage>();
    m_stage->signIn();
    m_extras = m_stage->container.read(chatExtrasProvider);
    open({});
}

void ChatExtrasTest::open(const QList<ChatReplacement>& replacements, const QString& signature)
{
    m_chat = { .id = m_stage->service.chats("telegram").first(),
        .title = "کتاب‌سرا",
        .replacements = replacements,
        .signature = signature };
    await(m_stage->container.read(platform::platformControllerProvider)
            ->updateChatExtras("telegram", m_chat.id, replacements, signature, {}));
    m_stage->service.forgetRequests();
    m_extras->start("telegram", m_chat);
}

void ChatExtrasTest::write(ExtrasText& text, const QString& words)
{
    text.controller()->clear();
    text.controller()->insertAtCursor(words);
}

void ChatExtrasTest::savesWhatNobodyChangedAsItWas()
{
    const QList<ChatReplacement> stored { { " الف ", "**a**b\r\n" },
        { "(\\d+) ", "~~*$1*~~ ", "regex", false } };
    open(stored, "\n~~**نارون**~~  ");
    m_extras->signature()->choose("position", "top");
    QVERIFY(await(m_extras->save()).isSuccessful);
    QCOMPARE(saved(),
        Json({ { "replacements", toJson(stored) },
            { "signature", toJsonString("\n~~**نارون**~~  ") },
            { "signature_options",
                { { "position", "top" }, { "separator", "newline" }, { "apply_to", "all" } } } }));
}

void ChatExtrasTest::knowsWhetherAnythingWasChanged()
{
    open({ { "a", "~~*b*~~" } }, "  ");
    QVERIFY(!m_extras->isChanged());
    m_extras->addEntry();
    QVERIFY(!m_extras->isChanged());
    write(*entry(1).to(), "x");
    QVERIFY(m_extras->isChanged());
    m_extras->removeEntry(1);
    QVERIFY(!m_extras->isChanged());
    m_extras->removeEntry(0);
    QVERIFY(m_extras->isChanged());
    open({}, "نارون");
    m_extras->signature()->choose("position", "top");
    QVERIFY(m_extras->isChanged());
    m_extras->signature()->choose("position", "bottom");
    write(*m_extras->signature()->text(), "نارون!");
    QVERIFY(m_extras->isChanged());
}

void ChatExtrasTest::savesWhatWasWritten()
{
    entry(0).setFrom(" @old ");
    write(*entry(0).to(), "@new");
    entry(0).to()->controller()->format(0, 4, Attribute::bold, true);
    m_extras->addEntry();
    entry(1).setFrom("\\s+ ");
    entry(1).setMatch("regex");
    entry(1).setCaseSensitive(false);
    write(*m_extras->signature()->text(), "نارون\n");
    QVERIFY(await(m_extras->save()).isSuccessful);
    QCOMPARE(*find(saved(), "replacements"),
        toJson(QList<ChatReplacement> { { "@old", "**@new**" }, { "\\s+ ", "", "regex", false } }));
    QCOMPARE(*find(saved(), "signature"), toJsonString("نارون\n"));
}

void ChatExtrasTest::leavesOutWhatIsBlank()
{
    open({ { "a", "b" }, { "c", "d" } }, "x");
    entry(0).setFrom(" ");
    entry(0).setMatch("regex");
    m_extras->removeEntry(1);
    write(*m_extras->signature()->text(), " \n ");
    QVERIFY(await(m_extras->save()).isSuccessful);
    QCOMPARE(*find(saved(), "replacements"), Json(boost::json::array()));
    QVERIFY(find(saved(), "signature")->is_null());
}

void ChatExtrasTest::refusesAWrongPattern()
{
    open({ { "a", "b" }, { "(", "c" } });
    QCOMPARE(entry(1).regexError(), "");
    entry(1).setMatch("regex");
    QVERIFY(!entry(1).regexError().isEmpty());
    const auto refused = await(m_extras->save());
    QVERIFY(!refused.isSuccessful);
    QVERIFY(refused.message.startsWith("الگوی جستجو معتبر نیست"));
    QVERIFY(m_stage->service.requests("PATCH *").isEmpty());

    entry(1).setFrom("(c)");
    QVERIFY(await(m_extras->save()).isSuccessful);
}

void ChatExtrasTest::staysOpenUntilItIsSaved_data()
{
    QTest::addColumn<Fault>("fault");
    QTest::addColumn<QString>("error");
    QTest::newRow("refused") << Fault::refused(422, "امضا خیلی بلند است.") << "امضا خیلی بلند است.";
    QTest::newRow("declined") << Fault::declined("فعلاً نه.") << "فعلاً نه.";
}

void ChatExtrasTest::staysOpenUntilItIsSaved()
{
    QFETCH(Fault, fault);
    write(*m_extras->signature()->text(), "نارون");
    m_stage->service.next("PATCH /api/v1/chats/*/extras", fault);
    const auto refused = await(m_extras->save());
    QVERIFY(!refused.isSuccessful);
    QTEST(refused.message, "error");
    QCOMPARE(m_extras->signature()->signature(), "نارون");
    QVERIFY(await(m_extras->save()).isSuccessful);
}

void ChatExtrasTest::savesOnce()
{
    m_stage->service.next("PATCH /api/v1/chats/*/extras", Fault::none().held());
    auto first = m_extras->save();
    QVERIFY(m_extras->busy().contains("save"));
    QCOMPARE(await(m_extras->save()), Outcome());
    QVERIFY(m_stage->service.waitFor("PATCH /api/v1/chats/*/extras"));
    m_stage->service.release();
    QVERIFY(await(std::move(first)).isSuccessful);
    QCOMPARE(m_stage->service.requests("PATCH /api/v1/chats/*/extras").size(), 1);
}

void ChatExtrasTest::keepsWhatAnotherDeviceHasChanged()
{
    open({ { "a", "b" } }, "نارون");
    QVERIFY(await(m_stage->container.read(platform::platformServiceProvider)
            ->updateChatExtras(m_chat.id, m_chat.replacements, "نارون، تهران", {})));
    entry(0).setFrom("c");
    m_stage->service.forgetRequests();
    m_stage->service.next("GET *", Fault::refused(503, "بعداً."));
    QCOMPARE(await(m_extras->save()).message, "بعداً.");
    QVERIFY(m_stage->service.requests("PATCH *").isEmpty());
    QVERIFY(await(m_extras->save()).isSuccessful);
    QCOMPARE(*find(saved(), "signature"), toJsonString("نارون، تهران"));
    QCOMPARE(*find(saved(), "replacements"), toJson(QList<ChatReplacement> { { "c", "b" } }));
}

void ChatExtrasTest::keepsRowsTheirOwn()
{
    open({ { "a", "1" }, { "b", "2", "word" }, { "c", "3" } });
    const QPointer second(&entry(1));
    QVERIFY(second->hasAdvanced() && !entry(2).hasAdvanced());
    QSignalSpy removed(m_extras->replacements(), &QAbstractItemModel::rowsRemoved);
    m_extras->removeEntry(0);
    QCOMPARE(removed.size(), 1);
    QCOMPARE(second.data(), &entry(0));
    QCOMPARE(m_extras->replacements()->rowCount(), 2);
    m_extras->removeEntry(5);
    QCOMPARE(m_extras->replacements()->rowCount(), 2);
}

void ChatExtrasTest::endsAtTheLimit()
{
    open(QList<ChatReplacement>(99, { "a", "b" }));
    m_extras->addEntry();
    QVERIFY(!m_extras->canAdd());
    m_extras->addEntry();
    QCOMPARE(m_extras->entries().size(), 100);
    m_extras->removeEntry(50);
    QVERIFY(m_extras->canAdd());
    QVERIFY(m_extras->limitNote().contains("۱۰۰"));
}

void ChatExtrasTest::previewsAReplacement()
{
    QCOMPARE(entry(0).removed(), "");
    entry(0).setFrom(" @old ");
    QCOMPARE(entry(0).removed(), "@old");
    QVERIFY(entry(0).isLeftToRight());
    QCOMPARE(entry(0).inserted(), "");
    write(*entry(0).to(), "{date}");
    QVERIFY(entry(0).inserted().contains("/") && !entry(0).inserted().contains("{date}"));
    entry(0).setMatch("regex");
    QCOMPARE(entry(0).removed(), "هر متنی که با الگو جور باشد");
    write(*entry(0).to(), "قیمت $1 در @$2 یا https://x.ir/$3");
    QVERIFY(entry(0).inserted().contains("قیمت \u2066$1\u2069 در \u2066@$2\u2069 یا "));
    QVERIFY(entry(0).inserted().contains("\"https://x.ir/$3\""));
}

void ChatExtrasTest::previewsTheSignature()
{
    auto& signature = *m_extras->signature();
    const auto messageAlone = signature.preview();
    QVERIFY(messageAlone.first.contains("متن پیام شما") && messageAlone.second.isEmpty());

    write(*signature.text(), "نارون");
    QVERIFY(signature.preview().first.contains("متن پیام شما"));
    QVERIFY(signature.preview().second.contains("نارون"));
    signature.choose("separator", "line");
    signature.choose("position", "top");
    QVERIFY(signature.preview().first.contains("نارون"));
    QCOMPARE(signature.preview().gap, "line");
    signature.choose("separator", "none");
    QVERIFY(signature.preview().first.contains("نارون متن پیام شما"));
    QCOMPARE(signature.preview().second, "");
    QVERIFY(signature.hasAdvanced());
    QCOMPARE(signature.chosen().value("position"), "top");
}

void ChatExtrasTest::saysThatTheyArePaused()
{
    QCOMPARE(m_extras->pausedNote(), "");
    m_chat.extrasPaused = true;
    m_extras->start("telegram", m_chat);
    QVERIFY(!m_extras->pausedNote().isEmpty());
}

PALINDORVEX_TEST(ChatExtrasTest)
#include "chat_extras_test.moc"
