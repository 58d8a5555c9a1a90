import Palindorvex.Core
import Palindorvex.News

// Tells which data is passed on for AI processing.
SmallNote {
    icon: "info"
    text: App.text("فقط داده لازم همین قابلیت، مثل تیتر، بخشی از متن خبر و توضیح پایش، برای پردازش هوش مصنوعی فرستاده می‌شود. اطلاعات شخصی را در توضیح ننویسید؛ خروجی ممکن است خطا داشته باشد.", "Only what this feature needs, such as the headline, part of the story and your watch description, is sent for AI processing. Don’t put personal details in the description; results may contain errors.")
}
