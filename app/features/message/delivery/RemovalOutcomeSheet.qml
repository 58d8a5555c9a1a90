import QtQuick
import Palindorvex.Core
import Palindorvex.Message

OutcomeSheet {
    required property message subject

    icon: "delete_sweep_rounded"
    title: App.text("نتیجه‌ی حذف", "What the delete did")
    lines: MessageOutcomes.ofRemoval(subject)
}
