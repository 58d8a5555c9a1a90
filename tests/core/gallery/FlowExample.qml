import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Shelf

StepFlow {
    id: root

    property bool isRefused

    isUnsaved: phone.length > 0
    property string phone

    onBack: current -= 1
    onChosen: step => current = step

    FlowStep {
        label: "آماده‌سازی"
        icon: root.isForm ? "zap" : ""
        title: root.isForm ? "از کجا بردارد؟" : "حساب روبیکای خودتان را وصل کنید"
        subtitle: root.isForm ? "چتی که پست‌هایش فرستاده می‌شود." : "با شماره موبایل وارد می‌شوید؛ ساختن ربات لازم نیست."
        next: "آماده‌ام"
        nextIcon: "check"
        side: root.isForm ? "" : "روبیکا (ربات)"
        onFinished: root.current = 1

        Column {
            spacing: 12

            Notice { width: parent.width; kind: Notice.Warning; text: "این روش حساب شخصی شما را وصل می‌کند، نه یک ربات. کد ورود را به هیچ‌کس ندهید." }
            Notice { width: parent.width; icon: "clock"; text: "فرستادن زیاد و پشت سر هم محدود می‌شود؛ بهتر است شماره‌ای را وصل کنید که کار مهمی به آن وابسته نیست." }
        }
    }
    FlowStep {
        label: "شماره"
        icon: root.isForm ? "user" : ""
        title: "شماره حساب روبیکا را بنویسید"
        next: "دریافت کد"
        nextIcon: "comment"
        canGoOn: root.phone
        error: root.isRefused ? "شمارهٔ موبایل درست نیست." : ""
        side: "مرحله قبل"
        sideIcon: "arrow_back_rounded"
        onFinished: root.current = 2
        onTurnedAside: root.back()

        Card {
            Column {
                width: parent.width
                spacing: 12

                TextField {
                    objectName: "phone"
                    focus: true
                    width: parent.width
                    label: "شماره موبایل"
                    placeholderText: "09121234567"
                    icon: "user"
                    onTextChanged: root.phone = text
                }
                Label { width: parent.width; text: "کد ورود برای همین شماره می‌آید."; font: Theme.bodySmall; color: Theme.onSurfaceVariant }
            }
        }
    }
    FlowStep {
        label: "کد ورود"
        icon: root.isForm ? "check" : ""
        title: "کد ورود را بنویسید"
        next: "تأیید و اتصال"
        isBusy: true
        side: "تغییر شماره"
        sideIcon: "edit"

        TextField { objectName: "code"; focus: true; width: parent?.width ?? 0; label: "کد ورود" }
    }
}
