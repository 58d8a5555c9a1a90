import Palindorvex.Core
import Palindorvex.Home

// The messengers of one message, and what stands behind them.
PlatformBadges {
    required property feedItem row

    badges: row.badges
    more: row.more
    colors: FeedColors.statuses
}
