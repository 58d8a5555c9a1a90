import Palindorvex.Core
import Palindorvex.Autosend

// The picture of a chat that plays a part in a rule.
AutosendChatFace {
    required property autosendFace face

    platform: face.platform
    picture: face.picture
    type: face.type
}
