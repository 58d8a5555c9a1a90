#pragma once

#include <QString>

namespace palindorvex {

enum class Language { Persian, English };

/// The language of every text. The application is Persian; tests also look at the English texts.
Language language();
void setLanguage(Language language);

/// A text for the user. Every text is written like this where it is used, in both languages.
QString text(const char* persian, const char* english);
QString text(const QString& persian, const QString& english);

/// The code of the language: "fa" or "en".
QString localeName();

}
