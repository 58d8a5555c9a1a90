#include "core/text/text.h"

namespace palindorvex {

namespace {

Language theLanguage = Language::Persian;

}

Language language() { return theLanguage; }

void setLanguage(Language language) { theLanguage = language; }

QString text(const char* persian, const char* english)
{
    return QString::fromUtf8(theLanguage == Language::Persian ? persian : english);
}

QString text(const QString& persian, const QString& english)
{
    return theLanguage == Language::Persian ? persian : english;
}

QString localeName() { return theLanguage == Language::Persian ? "fa" : "en"; }

}
