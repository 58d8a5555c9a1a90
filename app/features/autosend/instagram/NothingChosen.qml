import Palindorvex.Core

// Warns that a destination gets nothing while no kind of content is chosen for it.
RulesNote {
    required property var choices

    visible: !choices.some(choice => choice.isChosen)
    text: App.text("هیچ نوع محتوایی انتخاب نشده است؛ چیزی به این مقصد ارسال نمی شود.", "No content types selected: this destination will be skipped.")
    color: Theme.readable(Theme.warning)
}
