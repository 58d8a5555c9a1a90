#include "engine/plugins.h"
#include "engine/services.h"

#include <QFontDatabase>
#include <QFontMetrics>

namespace palindorvex::plugins {

namespace {

/// A link comes as an argument: the system starts the program with it.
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
    bool canShow(const QString& emoji) const override
    {
        const auto points = emoji.toUcs4();
        // Listing the typefaces takes long: nothing is asked of them before.
        static const QString family = emojiFamily();
        return !points.isEmpty() && QFontMetrics(QFont(family)).inFontUcs4(points.first());
    }

private:
    static QString emojiFamily()
    {
        const auto families = QFontDatabase::families();
        for (const auto* family : { "Segoe UI Emoji", "Noto Color Emoji", "Apple Color Emoji" }) {
            if (families.contains(family))
                return family;
        }
        return {};
    }
};

/// This edition has no push service.
class NoPush : public engine::PushCore {
public:
    bool isAvailable() const override { return false; }
};

/// A desktop system asks by itself when a program first listens.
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
