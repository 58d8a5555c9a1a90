#include "core/text/search.h"

namespace palindorvex {

namespace {

QString withPersianLetters(QString text)
{
    return text.replace(QChar(0x064A), QChar(0x06CC)).replace(QChar(0x0643), QChar(0x06A9));
}

}

bool hasWords(const QString& text, const QString& searched)
{
    return withPersianLetters(text).contains(withPersianLetters(searched), Qt::CaseInsensitive);
}

}
