import Palindorvex.Core
import Palindorvex.Connecting

// The step in which the user chooses the kind of chat that an account adds.
ChatKindChoice {
    id: root

    required property AccountChatAdding adding

    objectName: "account-add-type"
    heading: App.text("به کجا پیام بفرستیم؟", "Where should messages go?")
    lead: adding.addsAnyChat
        ? App.text("هر چتی که حساب شما دارد را می توانید اضافه کنید، حتی کانال های دیگران. لازم نیست مدیر باشید.",
                   "Add any chat your account has, even other people's channels. You don't need to be an admin.")
        : App.text("حساب شما گروه ها و کانال هایش را خودش نشان می دهد؛ لازم نیست کسی را مدیر کنید.",
                   "Your account shows its own groups and channels; no one needs to be made an admin.")
    kinds: adding.kinds
    onChosen: type => adding.choose(type)
}
