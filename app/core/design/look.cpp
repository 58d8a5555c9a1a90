#include "core/design/look.h"

#include "core/access/focus_heir.h"
#include "core/access/keyboard.h"
#include "core/access/reading_aloud.h"
#include "core/access/second_press.h"
#include "core/design/fonts.h"
#include "core/text/text.h"

#include <QFont>
#include <QGuiApplication>
#include <QQuickStyle>
#include <QTranslator>

#include <map>

namespace palindorvex {

namespace {

/// The names that Qt gives to a dialog's standard buttons, in the user's language.
class ButtonNames : public QTranslator {
public:
    using QTranslator::QTranslator;

    bool isEmpty() const override { return false; }
    QString translate(const char* context, const char* source, const char*, int) const override
    {
        static const std::map<QString, QString> persian { { "OK", "باشه" }, { "Save", "ذخیره" },
            { "Cancel", "انصراف" }, { "Close", "بستن" }, { "Open", "باز کردن" }, { "Yes", "بله" },
            { "No", "خیر" } };
        if (palindorvex::language() != Language::Persian
            || !QByteArrayView(context).endsWith("Theme"))
            return {};
        const auto name = persian.find(QString::fromLatin1(source).remove('&'));
        return name == persian.end() ? QString() : name->second;
    }
};

}

void applyLook()
{
    loadFonts();
    QFont font("Dana");
    font.setPixelSize(14);
    QGuiApplication::setFont(font);
    QGuiApplication::setLayoutDirection(Qt::RightToLeft);
    QCoreApplication::installTranslator(new ButtonNames(qApp));
    QQuickStyle::setStyle("Palindorvex.Style");
    new Keyboard(qApp);
    // SecondPress gets each event before Keyboard does: a press that it drops must not count.
    new SecondPress(qApp);
    new FocusHeir(qApp);
    new ReadingAloud(qApp);
}

}
