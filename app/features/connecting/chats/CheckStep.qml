import Palindorvex.Core
import Palindorvex.Connecting

// A last step whose button checks whether the chat has registered itself with the bot.
FlowStep {
    required property ChatAdding adding

    next: App.text("بررسی چت‌ها", "Check chats")
    nextIcon: "refresh_rounded"
    canGoOn: !adding.isBusy || isBusy
    isBusy: adding.busy.includes("check")
    side: App.text("مرحله قبل", "Previous step")
    sideIcon: "arrow_back_rounded"
    canTurnAside: !adding.isBusy
    onFinished: adding.check()
    onTurnedAside: adding.goBack()
}
