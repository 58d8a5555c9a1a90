import Palindorvex.Core
import Palindorvex.Autosend

// The picture of a chat that a rule uses.
AutosendChatFace {
    required property autosendFace face

    platform: face.platform
    picture: face.picture
    type: face.type
}
