#include "core/design/avatars.h"
#include "core/design/messengers.h"
#include "core/design/new_features.h"
#include "core/design/theme.h"
#include "core/text/text.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QGuiApplication>
#include <QPalette>

#ifdef Q_OS_WIN
#include <qt_windows.h>
#endif

using namespace palindorvex;

/// The system shows everything dark for as long as this lives.
class SystemTheme {
#ifdef Q_OS_WIN
public:
    SystemTheme() { setLight(0); }
    ~SystemTheme() { setLight(1); }

private:
    static void setLight(int isLight)
    {
        QSettings(
            "HKEY_CURRENT_USER\\Software\\Microsoft\\Windows\\CurrentVersion\\Themes\\Personalize",
            QSettings::NativeFormat)
            .setValue("AppsUseLightTheme", isLight);
        SendMessageTimeoutW(HWND_BROADCAST, WM_SETTINGCHANGE, 0, LPARAM(L"ImmersiveColorSet"),
            SMTO_ABORTIFHUNG, 1000, nullptr);
    }
#else
public:
    SystemTheme() { QGuiApplication::setPalette(QColor(Qt::black)); }
    ~SystemTheme() { QGuiApplication::setPalette(m_usual); }

private:
    const QPalette m_usual = QGuiApplication::palette();
#endif
};

class DesignTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void centresAPageWithinItsGutters_data();
    void centresAPageWithinItsGutters();
    void changesTheWholeThemeWhileItIsShown();
    void followsTheSystemWithoutAFlash();
    void deepensPaleWordsInTheLightThemeOnly();
    void underlinesBelowTheLetters();
    void stopsMovingWhileItIsShown();
    void namesAMessenger_data();
    void namesAMessenger();
    void aFeatureIsNewUntilItWasSeen();
    void loadsAvatarsFromTheWebOnly_data();
    void loadsAvatarsFromTheWebOnly();
    void restsAFailedAvatarForAMinute();
    void remembersTheLatestFailedAvatarsOnly();
};

void DesignTest::centresAPageWithinItsGutters_data()
{
    QTest::addColumn<qreal>("window");
    QTest::addColumn<qreal>("area");
    QTest::addColumn<qreal>("side");
    QTest::newRow("narrow") << 599.9 << 599.9 << 16.0;
    QTest::newRow("just wide") << 600.0 << 600.0 << 24.0;
    QTest::newRow("area near the most") << 1400.0 << 1100.0 << 24.0;
    QTest::newRow("area over the most") << 1400.0 << 1200.0 << 40.0;
}

void DesignTest::centresAPageWithinItsGutters()
{
    QFETCH(qreal, window);
    QFETCH(qreal, area);
    Stage stage;
    QTEST(stage.container.read(themeProvider)->side(window, area), "side");
}

void DesignTest::changesTheWholeThemeWhileItIsShown()
{
    Stage stage;
    const auto theme = stage.container.read(themeProvider);
    theme->setMode(Theme::Mode::Light);
    stage.open("Gallery/Buttons");
    QCOMPARE(theme->surface, ColorScheme::light().surface);

    theme->setMode(Theme::Mode::Dark);
    QTRY_COMPARE(theme->surface, ColorScheme::dark().surface);
    stage.settle();
    QCOMPARE(stage.picture().pixelColor(2, 2), ColorScheme::dark().surface);
}

void DesignTest::followsTheSystemWithoutAFlash()
{
    Stage stage;
    const auto theme = stage.container.read(themeProvider);
    stage.open("Gallery/Buttons");
    const SystemTheme system;
    QTRY_COMPARE(theme->surface, ColorScheme::dark().surface);

    QSet<QRgb> shown;
    connect(theme.get(), &Theme::colorsChanged, this, [&] { shown << theme->surface.rgb(); });
    theme->setMode(Theme::Mode::Dark);
    QTest::qWait(300);
    theme->disconnect(this);
    shown.remove(ColorScheme::dark().surface.rgb());
    QVERIFY(shown.isEmpty());
}

void DesignTest::deepensPaleWordsInTheLightThemeOnly()
{
    Stage stage;
    const auto theme = stage.container.read(themeProvider);
    theme->setMode(Theme::Mode::Light);
    stage.open("Core/Chip", { { "text", "فعال" }, { "ink", theme->success } });
    const auto* word = stage.await("فعال");
    QVERIFY(word);
    QCOMPARE(word->property("color").value<QColor>(), QColor("#047857"));
    theme->setMode(Theme::Mode::Dark);
    QCOMPARE(word->property("color").value<QColor>(), theme->success);
    theme->setMode(Theme::Mode::Light);
    QCOMPARE(word->property("color").value<QColor>(), QColor("#047857"));
}

void DesignTest::underlinesBelowTheLetters()
{
    Stage stage;
    stage.open("Gallery/Buttons");
    const QFontMetricsF text(stage.container.read(themeProvider)->font(14));
    QVERIFY(text.underlinePos() > 0);
    // Thinner lines are hardly seen.
    QVERIFY(text.lineWidth() >= 1);
}

void DesignTest::stopsMovingWhileItIsShown()
{
    Stage stage;
    auto* page = stage.open("Gallery/Questions");
    QCOMPARE(page->property("motion").toInt(), 250);
    stage.container.read(themeProvider)->setReducedMotion(true);
    QCOMPARE(page->property("motion").toInt(), 0);
}

void DesignTest::namesAMessenger_data()
{
    QTest::addColumn<QString>("key");
    QTest::addColumn<QString>("persian");
    QTest::addColumn<QString>("english");
    QTest::addColumn<QString>("icon");
    QTest::newRow("bot") << "rubika"
                         << "روبیکا (ربات)"
                         << "Rubika"
                         << "assets/icons/rubika.svg";
    QTest::newRow("account") << "rubika_plus"
                             << "روبیکا (اکانت)"
                             << "Rubika (account)"
                             << "assets/icons/rubika.svg";
    QTest::newRow("other case") << "Telegram"
                                << "پلتفرم ناشناخته"
                                << "Unknown platform"
                                << "assets/icons/telegram.svg";
}

void DesignTest::namesAMessenger()
{
    QFETCH(QString, key);
    QTEST(getPlatformName(key), "persian");
    setLanguage(Language::English);
    const auto english = getPlatformName(key);
    setLanguage(Language::Persian);
    QTEST(english, "english");
    QTEST(getPlatformIcon(key), "icon");
}

void DesignTest::aFeatureIsNewUntilItWasSeen()
{
    Stage stage;
    const auto features = stage.container.read(newFeaturesProvider);
    QVERIFY(features->isNew("auto_reply"));
    features->markSeen("auto_reply");
    features->markSeen("auto_reply");
    QVERIFY(!features->isNew("auto_reply"));
    QCOMPARE(Preferences().value("seen_features").toStringList(), QStringList { "auto_reply" });

    Preferences().clear();
    features->reset();
    QVERIFY2(features->isNew("auto_reply"), "the next user has seen nothing");
}

void DesignTest::loadsAvatarsFromTheWebOnly_data()
{
    QTest::addColumn<QString>("address");
    QTest::addColumn<QString>("host");
    QTest::newRow("web") << "https://a.example/1.png"
                         << "a.example";
    QTest::newRow("none") << ""
                          << "";
    QTest::newRow("file of another computer") << "file://a.example/share/1.png"
                                              << "";
}

void DesignTest::loadsAvatarsFromTheWebOnly()
{
    QFETCH(QString, address);
    QTEST(Avatars().image(address).host(), "host");
}

void DesignTest::restsAFailedAvatarForAMinute()
{
    FailedAvatars failed;
    const QDateTime start(QDate(2025, 3, 21), QTime(12, 0));
    failed.remember("https://a.example/1.png?signature=x#y", start);
    QVERIFY(failed.contains("https://a.example/1.png#other?signature", start.addSecs(59)));
    QVERIFY(!failed.contains("https://a.example/2.png", start));
    QVERIFY(!failed.contains("https://a.example/1.png", start.addSecs(60)));
}

void DesignTest::remembersTheLatestFailedAvatarsOnly()
{
    FailedAvatars failed;
    const auto now = QDateTime::currentDateTime();
    for (int i = 0; i < 64; ++i)
        failed.remember(QString::number(i), now);
    failed.remember("0", now);
    failed.remember("64", now);
    QVERIFY2(failed.contains("0", now), "its last failure is young");
    QVERIFY(!failed.contains("1", now));
    QVERIFY(failed.contains("2", now));
}

PALINDORVEX_TEST(DesignTest)
#include "design_test.moc"
