#include "features/connecting/steps/addable_kind.h"

#include "core/text/text.h"

namespace palindorvex::connecting {

QList<AddableKind> addableKinds()
{
    return {
        { .type = "channel",
            .icon = "campaign_rounded",
            .tint = "#4F46E5",
            .title = text("کانال", "Channel"),
            .listName = text("کانال ها", "Channels"),
            .question = text("کانال را انتخاب کنید", "Pick the channel"),
            .success = text("کانال وصل شد!", "Channel connected!") },
        { .type = "group",
            .icon = "groups_rounded",
            .tint = "#0EA5E9",
            .title = text("گروه", "Group"),
            .listName = text("گروه ها", "Groups"),
            .question = text("گروه را انتخاب کنید", "Pick the group"),
            .success = text("گروه وصل شد!", "Group connected!") },
        { .type = "private",
            .icon = "person_rounded",
            .tint = "#14B8A6",
            .title = text("یک نفر", "A person"),
            .listName = text("کاربر ها", "Users"),
            .question = text("چت را انتخاب کنید", "Pick the chat"),
            .success = text("چت وصل شد!", "Chat connected!") },
    };
}

}
