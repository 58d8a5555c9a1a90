#pragma once

#include "common/record.h"

namespace palindorvex::platform {

/// One piece of a step in a guide, such as a paragraph, a box or a button.
struct GuideBlock {
    /// The kind of piece: "step" (numbered), "body_text", "info_box", "warning_box",
    /// "security_box", "note_box", "path_box", "copy_field" (with `label` and `value`) or
    /// "link_button" (with `label` and `url`).
    QString type;
    QString text;
    std::optional<int> number;
    QString label;
    QString value;
    QString url;
    QString icon;
    QString color;
    bool operator==(const GuideBlock&) const = default;
};

/// A step of a messenger's connection guide, or a tab from which chats are picked.
struct Guide {
    QString label;
    QString type = "content";
    /// The number of the step, from 1; -1 for a tab from which chats are picked.
    int step = 1;
    QString url;
    QString title;
    QString subtitle;
    QList<GuideBlock> content;
    /// The type of the account's chats that a tab shows.
    QString chatType;
    /// The guide's colour, as six hexadecimal digits.
    QString color;
    bool operator==(const Guide&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<platform::GuideBlock> {
    using Block = platform::GuideBlock;
    static constexpr auto name = "GuideBlock";
    static constexpr auto fields
        = std::tuple { required("type", &Block::type), optional("text", &Block::text),
              optional("number", &Block::number), optional("label", &Block::label),
              optional("value", &Block::value), optional("url", &Block::url),
              optional("icon", &Block::icon), optional("color", &Block::color) };
};

template <> struct Schema<platform::Guide> {
    using Guide = platform::Guide;
    static constexpr auto name = "Guide";
    static constexpr auto fields = std::tuple { required("label", &Guide::label),
        required("type", &Guide::type), required("step", &Guide::step),
        optional("url", &Guide::url), optional("title", &Guide::title),
        optional("subtitle", &Guide::subtitle), required("content", &Guide::content),
        optional("chat_type", &Guide::chatType), optional("color", &Guide::color) };
};

}
