#pragma once

#include "engine/services.h"

#include <QHash>
#include <QStringList>

#include <future>

namespace palindorvex::editor {

struct Emoji {
    QString text;
    /// The emoji itself and its five skin tones, light to dark; most have none.
    QStringList tones;
    QString englishName;
    QString persianName;
    /// The words by which a search finds the emoji, each after a blank.
    QString words;
};

/// The emoji without the mark for colour (U+FE0F). Qt looks for that mark in other typefaces, which
/// tears composed emoji apart, and the picker's typeface draws colours without it.
QString drawnText(QString emoji);

/// All emoji that this computer can draw.
class EmojiTable {
public:
    /// Reads the table in another thread, so that it is there when the user opens the picker.
    static void prepare();
    static const EmojiTable& shared();

    /// Leaves out the emoji that `support` can't show. When it is null, all are kept.
    explicit EmojiTable(const engine::EmojiSupport* support);

    /// The emoji of a category: smileys, animals, food, activities, travel, objects, symbols or
    /// flags.
    const QList<Emoji>& category(const QString& name) const;
    /// The emoji that have words which begin like those in the text, in English or Persian. Those
    /// whose name begins like the text come first.
    QList<Emoji> search(const QString& text) const;
    /// The emoji, or the one of which it is a skin tone.
    Emoji find(const QString& text) const;

private:
    static const std::shared_future<EmojiTable>& reading();

    QStringList m_names;
    QHash<QString, QList<Emoji>> m_categories;
};

}
