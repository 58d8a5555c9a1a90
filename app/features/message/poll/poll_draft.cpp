#include "features/message/poll/poll_draft.h"

namespace palindorvex::message {

Json PollDraft::toJson() const { return palindorvex::toJson(*this); }

}
