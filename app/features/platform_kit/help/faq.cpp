#include "features/platform_kit/help/faq.h"

#include "core/text/text.h"
#include "features/platform_data/platform_config.h"
#include "features/platform_kit/design/setup_texts.h"

#include <QFile>

namespace palindorvex::platform_kit {

namespace {

QStringList linesOf(const QString& messenger)
{
    QFile file(":/platform_kit/help/" + messenger + ".md");
    if (!file.open(QIODevice::ReadOnly))
        return {};
    return QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts);
}

}

QList<Faq> faqs(const QString& messenger)
{
    const QString heading = "# ";
    const auto lines = linesOf(messenger);
    QList<Faq> faqs;
    for (qsizetype english = 0; english + 1 < lines.size(); english += 2) {
        const auto line = text(platformSetupDisplayText(lines[english + 1]), lines[english]);
        if (line.startsWith(heading))
            faqs.append({ .question = line.sliced(heading.size()) });
        else
            faqs.last().answer.append(line);
    }
    return faqs;
}

QString PlatformFaqs::heading(const QString& messenger)
{
    const bool isAboutSignIn
        = messenger == "instagram" || platform::platformConfig(messenger).accountLogin;
    return isAboutSignIn ? "رفع مشکل اتصال" : text("سوالات متداول", "Frequently asked questions");
}

}
