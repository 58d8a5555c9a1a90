#include "engine/plugins.h"
#include "engine/services.h"

#include <QFont>
#include <QGlyphRun>
#include <QTextLayout>

namespace palindorvex::plugins {

namespace {

/// Finds the link with which the system has started the program: it is one of the arguments.
class ArgumentLinks : public engine::DeepLinks {
public:
    QUrl initialLink(const QStringList& arguments) const override
    {
        for (const auto& argument : arguments) {
            if (const QUrl link(argument, QUrl::StrictMode); link.scheme() == "palindorvex")
                return link;
        }
        return {};
    }
};

class FontEmojiSupport : public engine::EmojiSupport {
public:
    /// Whether the emoji is drawn as one glyph. A typeface that lacks it shows a box or its parts,
    /// such as two letters for a flag.
    bool canShow(const QString& emoji) const override
    {
        // Qt looks for the mark for colour in other typefaces, which tears composed emoji apart.
        QTextLayout layout(QString(emoji).remove(QChar(0xFE0F)), m_font);
        layout.beginLayout();
        layout.createLine();
        layout.endLayout();
        qsizetype glyphs = 0;
        for (const auto& run : layout.glyphRuns()) {
            const auto indexes = run.glyphIndexes();
            if (indexes.contains(0))
                return false;
            glyphs += indexes.size();
        }
        return glyphs == 1;
    }

private:
    const QFont m_font { QStringList {
        "Segoe UI Emoji", "Noto Color Emoji", "Apple Color Emoji" } };
};

/// Stands for the push messages that this edition doesn't have.
class NoPush : public engine::PushCore {
public:
    bool isAvailable() const override { return false; }
};

/// Allows everything, because a desktop system asks the user by itself when a program first
/// listens.
class DesktopPermissions : public engine::Permissions {
public:
    void microphone(std::function<void(bool)> callback) override { callback(true); }
};

}

void registerDeepLinks(engine::PluginRegistrar* registrar)
{
    registrar->services.add<engine::DeepLinks>(std::make_shared<ArgumentLinks>());
}

void registerEmojiPicker(engine::PluginRegistrar* registrar)
{
    registrar->services.add<engine::EmojiSupport>(std::make_shared<FontEmojiSupport>());
}

void registerPushCore(engine::PluginRegistrar* registrar)
{
    registrar->services.add<engine::PushCore>(std::make_shared<NoPush>());
}

void registerPermissions(engine::PluginRegistrar* registrar)
{
    registrar->services.add<engine::Permissions>(std::make_shared<DesktopPermissions>());
}

}
