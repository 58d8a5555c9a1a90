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
    /// What finds it, each word after a blank.
    QString words;
};

/// Qt looks for the request for colour in other typefaces, which tears composed emoji apart. The
/// picker's typeface needs none.
QString drawnText(QString emoji);

/// All emoji that this computer can draw.
class EmojiTable {
public:
    /// Reads the table beside the UI thread, so that it is there when somebody wants to see it.
    static void prepare();
    static const EmojiTable& shared();

    /// Without anybody to ask, all emoji count as drawn.
    explicit EmojiTable(const engine::EmojiSupport* support);

    /// By the category's name: smileys, animals, food, activities, travel, objects, symbols, flags.
    const QList<Emoji>& category(const QString& name) const;
    /// Those with words that begin as the ones searched for do, in English or Persian. The ones
    /// named so come first.
    QList<Emoji> search(const QString& text) const;
    /// The emoji, or the one of which it is a skin tone.
    Emoji find(const QString& text) const;

private:
    static const std::shared_future<EmojiTable>& reading();

    QStringList m_names;
    QHash<QString, QList<Emoji>> m_categories;
};

}
