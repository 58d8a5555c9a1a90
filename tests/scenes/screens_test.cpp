#include "scenes/all_scenes.h"
#include "scenes/read_words.h"

#include "core/design/fonts.h"
#include "core/text/text.h"
#include "features/scenes/drawing/kit.h"
#include "harness/test.h"

using namespace palindorvex;
using namespace palindorvex::scenes;

class ScreensTest : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void initTestCase() { loadFonts(); }

    void cutsNoText_data()
    {
        QTest::addColumn<SceneMoves>("moves");
        for (const auto& scene : allScenes())
            QTest::newRow(scene.name) << scene.moves;
        setLanguage(Language::English);
        for (const auto& scene : allScenes())
            QTest::addRow("%s in English", scene.name) << scene.moves;
        setLanguage(Language::Persian);
    }
    void cutsNoText()
    {
        QFETCH(SceneMoves, moves);
        for (const auto& move : moves) {
            for (const qreal tap : { 0.0, 0.5, 1.0 }) {
                const auto words = wordsOf(move.screen(false, tap));
                QVERIFY2(!words.contains(QChar(0x2026)), qPrintable(move.caption + ": " + words));
            }
        }
    }

    void showsWhereToTap_data() { cutsNoText_data(); }
    void showsWhereToTap()
    {
        QFETCH(SceneMoves, moves);
        for (const auto& move : moves) {
            // The finger only comes during the tap. On something that is dragged, it may lie from
            // the start.
            QVERIFY(fingerOn(move.screen(false, 0)).tap < 0.5);
            // A move without a finger only shows what came of the move before.
            const auto finger = fingerOn(move.screen(false, 1));
            QVERIFY2(finger.tap == 0 || QRectF({}, phone).contains(finger.centre),
                qPrintable(move.caption));
        }
    }

    void showsWhatHappens_data()
    {
        QTest::addColumn<SceneMove>("move");
        QTest::addColumn<qreal>("tap");
        QTest::addColumn<QString>("shown");
        QTest::addColumn<QString>("hidden");
        const SceneMove search { {}, tgFatherSearchScreen };
        QTest::newRow("nothing is typed yet") << search << 0.0 << "Chats"
                                              << "@";
        QTest::newRow("half typed") << search << 0.2 << "@BotF"
                                    << "@BotFa";
        QTest::newRow("typed and found") << search << 0.42 << "BotFather_Help"
                                         << "";
        const auto step = [](int step) {
            return SceneMove { {}, tgFatherCreateScreen, QString("My shop"), step };
        };
        QTest::newRow("an empty field says what it is for") << step(2) << 0.0 << "Message"
                                                            << "myshop";
        QTest::newRow("the username comes") << step(2) << 0.3 << "myshop_"
                                            << "myshop_b";
        QTest::newRow("not copied yet") << step(3) << 0.7 << "4396158207"
                                        << "Copied";
        QTest::newRow("copied") << step(3) << 0.8 << "Copied to clipboard"
                                << "";
        const auto rights = [](bool saves) {
            return SceneMove { {}, tgRightsScreen, QString("@b"), QString("b"), true, saves };
        };
        QTest::newRow("closed rights") << rights(false) << 1.0 << "Ban Users"
                                       << "Post Messages";
        QTest::newRow("open rights") << rights(true) << 0.0 << "Post Messages"
                                     << "Ban Users";
        const auto admins = [](BaleAdmins target) {
            return SceneMove { {}, baleAdminsScreen, QString("فروشگاه"), true, target };
        };
        QTest::newRow("alone among the administrators")
            << admins(BaleAdmins::Add) << 1.0 << "لیست مدیران"
            << "فروشگاه";
        QTest::newRow("with the bot") << admins(BaleAdmins::Dots) << 1.0 << "فروشگاه"
                                      << "حذف از مدیران کانال";
        const SceneMove birthDate { {}, baleFatherLevelScreen, 3 };
        QTest::newRow("the wheels stand at today") << birthDate << 0.0 << "۱۴۰۵/۰۹/۱۸"
                                                   << "شهریور";
        QTest::newRow("they have turned to the birth date") << birthDate << 0.62 << "۱۳۷۰/۰۶/۲۰"
                                                            << "آذر";
        const SceneMove started { {}, baleBotChatScreen, QString("فروشگاه"), true };
        QTest::newRow("just started") << started << 0.0 << "/start"
                                      << "شروع شد";
        QTest::newRow("started") << started << 1.0 << "شروع شد"
                                 << "";

        const SceneMove rubikaStarted { {}, rubikaBotChatScreen, RubikaBotChat { "b", true } };
        QTest::newRow("only just started") << rubikaStarted << 0.0 << "/start"
                                           << "شروع شد";
        QTest::newRow("said to be started") << rubikaStarted << 0.1 << "شروع شد"
                                            << "";
        const auto receive = rubikaReceiveMoves();
        QTest::newRow("the buttons below the chat") << receive[0] << 0.0 << "راهنمای ساخت بات"
                                                    << "@myshopbot";
        QTest::newRow("the list of bots") << receive[1] << 0.0 << "@myshopbot"
                                          << "راهنمای ساخت بات";
        QTest::newRow("the bot receives nothing yet") << receive[3] << 1.0 << "دریافت همه پیام"
                                                      << "عدم دریافت";
        QTest::newRow("the bot receives everything") << receive[4] << 0.0 << "عدم دریافت"
                                                     << "";

        const SceneMove sender { {}, eitaaAdminSearchScreen };
        QTest::newRow("nobody is found yet") << sender << 0.4 << "sende"
                                             << "@sender";
        QTest::newRow("the gateway is found") << sender << 0.42 << "@sender"
                                              << "";
        QTest::newRow("closed rights in Eitaa")
            << SceneMove({}, eitaaRightsScreen, 0) << 1.0 << "مدیریت"
            << "ویرایش";
        QTest::newRow("open rights in Eitaa")
            << SceneMove({}, eitaaRightsScreen, 1) << 0.0 << "ویرایش"
            << "";
        QTest::newRow("a password is only dots")
            << SceneMove({}, tovmirelLoginScreen, 0) << 1.0 << "989121234567"
            << "730561";
    }
    void showsWhatHappens()
    {
        QFETCH(SceneMove, move);
        QFETCH(qreal, tap);
        QFETCH(QString, shown);
        QFETCH(QString, hidden);
        const auto words = wordsOf(move.screen(false, tap));
        QVERIFY2(words.contains(shown), qPrintable(words));
        QVERIFY2(hidden.isEmpty() || !words.contains(hidden), qPrintable(words));
    }

    void leadsTheFinger_data()
    {
        QTest::addColumn<SceneMove>("move");
        QTest::addColumn<qreal>("tap");
        QTest::addColumn<QRectF>("target");
        const SceneMove search { {}, baleAdminSearchScreen, QString("my_bot"), QString("My bot") };
        const QRectF tickBox(220, 76, 40, 48);
        const QRectF add(12, 296, 236, 32);
        QTest::newRow("ticks the bot") << search << 0.5 << tickBox;
        QTest::newRow("then adds it") << search << 0.6 << add;
        const SceneMove birthDate { {}, baleFatherLevelScreen, 3 };
        const QRectF year(14, 110, 77, 90);
        const QRectF confirm(14, 210, 232, 40);
        QTest::newRow("lies on the year from the start") << birthDate << 0.0 << year;
        QTest::newRow("turns it") << birthDate << 0.6 << year;
        QTest::newRow("then confirms the date") << birthDate << 0.7 << confirm;
        const SceneMove empty { {}, baleFatherWelcomeScreen, 0 };
        QTest::newRow("isn't there yet") << empty << 0.0 << QRectF();
    }
    void leadsTheFinger()
    {
        QFETCH(SceneMove, move);
        QFETCH(qreal, tap);
        QFETCH(QRectF, target);
        WordReader reader;
        Paper paper(&reader);
        move.screen(false, tap).paint(paper, { {}, phone });
        QCOMPARE(paper.finger.tap > 0, !target.isEmpty());
        if (!target.isEmpty())
            QVERIFY2(target.contains(paper.finger.centre),
                qPrintable(QDebug::toString(paper.finger.centre)));
    }

    void namesAnAvatar_data()
    {
        QTest::addColumn<QString>("name");
        QTest::addColumn<QString>("letter");
        QTest::newRow("blank") << "  "
                               << "?";
        QTest::newRow("with spaces") << " my shop "
                                     << "M";
        QTest::newRow("an emoji of many parts") << "👩🏽‍🚀 فضا"
                                                << "👩🏽‍🚀";
    }
    void namesAnAvatar()
    {
        QFETCH(QString, name);
        QTEST(initial(name), "letter");
    }

    void fitsItsPieces()
    {
        const auto fixed = [](qreal width) { return box({ .width = width, .height = 10 }); };
        QCOMPARE(row({ fixed(30), Piece(), fixed(20) }, 5).sizeIn(100), QSizeF(55, 10));
        QCOMPARE(row({ fixed(30), space(), fixed(20) }).sizeIn(100), QSizeF(100, 10));
        QCOMPARE(row({ fixed(90), fixed(20) }).sizeIn(100), QSizeF(100, 10));
        QCOMPARE(column({ fixed(30), fixed(40) }, 5).sizeIn(100), QSizeF(40, 25));
        QCOMPARE(layers({ fixed(30), at({ .left = 0 }, fixed(80)) }).sizeIn(100), QSizeF(30, 10));
    }
};

PALINDORVEX_TEST(ScreensTest)
#include "screens_test.moc"
