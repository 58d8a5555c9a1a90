import QtQuick
import Palindorvex.Core
import Palindorvex.Message

OutcomeSheet {
    required property message subject

    icon: "edit_note_rounded"
    title: App.text("نتیجه‌ی ویرایش", "What the edit did")
    lines: MessageOutcomes.ofEdit(subject)
    note: App.text("ارسال پیام تغییری نمی‌کنه: هرجا ویرایش انجام نشد، پیام همون‌طور که فرستاده شده می‌مونه.", "Delivery isn't affected: where the edit didn't go through, the message stays as it was sent.")
}
