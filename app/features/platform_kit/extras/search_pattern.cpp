#include "features/platform_kit/extras/search_pattern.h"

#include <QCoreApplication>
#include <QJSEngine>
#include <QRegularExpression>

namespace palindorvex::platform_kit {

bool validRegex(const QString& pattern)
{
    // Qt's engine refuses lookbehinds and properties, which the service accepts, and "\-" outside
    // of brackets. For the check, similar expressions that Qt knows take their places.
    static const QRegularExpression lookbehind("\\(\\?<(?=[=!])");
    static const QRegularExpression property("\\\\[pP]\\{\\w+(?:=\\w+)?\\}");
    const auto known
        = QString(pattern).replace(lookbehind, "(?").replace(property, "\\d").replace("\\-", "\\.");
    static auto* engine = new QJSEngine(qApp);
    static auto compile = engine->evaluate("pattern => new RegExp(pattern, 'u')");
    return !compile.call({ known }).isError();
}

}
