#pragma once

#include <QString>

// Characters as people see them: an emoji with its skin tone is one, whatever it is made of.
namespace palindorvex {

/// Where the character before the index begins.
qsizetype previousCharacter(const QString& text, qsizetype index);

/// Where the backspace key deletes from: it takes an emoji whole, but leaves a letter when it
/// removes the vowel mark or the non-joiner behind it.
qsizetype previousKeystroke(const QString& text, qsizetype index);

/// The greatest length up to the limit that cuts no character in two.
qsizetype wholeCharacters(const QString& text, qsizetype limit);

}
