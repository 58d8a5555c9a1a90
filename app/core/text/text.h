#pragma once

#include <QString>

namespace palindorvex {

enum class Language { Persian, English };

/// The language of every text. The application is Persian; tests also look at the English texts.
Language language();
void setLanguage(Language language);

/// The one way to write a text: both forms at the place of use.
QString text(const char* persian, const char* english);
QString text(const QString& persian, const QString& english);

/// "fa" or "en".
QString localeName();

}
