import Palindorvex.Core
import Palindorvex.Home

// The icons of a message's messengers, with the number of its destinations or of further messengers
// behind them.
PlatformBadges {
    required property feedItem row

    badges: row.badges
    more: row.more
    colors: FeedColors.statuses
}
