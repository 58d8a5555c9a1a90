#include "service/service.h"

#include <QCryptographicHash>

namespace palindorvex::service {

namespace {

/// A file to download in the place of the setup program. No system would run it.
QByteArray setupProgram(const QString& version)
{
    return QByteArray("Palindorvex setup ").append(version.toUtf8()).leftJustified(3 << 20, '.');
}

Answer page(const QString& title, const QStringList& paragraphs)
{
    const QString frame = "<!doctype html><html lang=\"fa\" dir=\"rtl\"><meta charset=\"utf-8\">"
                          "<title>%1</title><style>body{font:17px/2 sans-serif;max-width:40em;"
                          "margin:3em auto;padding:0 1em}</style><h1>%1</h1><p>%2</p></html>";
    return file(frame.arg(title, paragraphs.join("</p><p>")).toUtf8(), "text/html; charset=utf-8");
}

}

void serveSites(Service& service)
{
    service.open.on("GET /storage/{path*}", [&service](const Request& request) {
        if (!service.media.accepts(request.value("signature")))
            return refused(403, "این نشانی دیگر اعتبار ندارد.");
        const auto found = service.media.find(request.parameters["path"]);
        return found ? file(found->bytes, found->contentType) : refused(404, "این فایل پیدا نشد.");
    });
    const QString setup = "GET /windows/{version}/palindorvex-windows-setup.exe";
    service.open.on(setup, [](const Request& request) {
        return file(setupProgram(request.parameters["version"]), "application/octet-stream");
    });
    service.open.on(setup + ".sha256", [](const Request& request) {
        const auto bytes = setupProgram(request.parameters["version"]);
        const auto sum = QCryptographicHash::hash(bytes, QCryptographicHash::Sha256).toHex();
        return file(sum + "  palindorvex-windows-setup.exe\n", "text/plain");
    });
    service.open.on("GET /privacy-policy", [](const Request&) {
        return page("حریم خصوصی پالیندورکس",
            { "ما فقط چیزی را نگه می‌داریم که برای رساندن پیام‌های شما لازم است: شمارهٔ موبایل، پیام‌رسان‌هایی که وصل کرده‌اید و پیام‌هایی که می‌فرستید.",
                "فایل‌های پیوست سه روز پس از ارسال پاک می‌شوند. هر زمان بخواهید می‌توانید حساب خود را با همهٔ داده‌هایش حذف کنید.",
                "<b id=\"quorvane-processing\">کوروان:</b> تیتر و بخشی از متن خبر و توضیح پایش شما برای پردازش هوش مصنوعی فرستاده می‌شود، نه بیشتر." });
    });
    service.open.on("GET /terms-of-service", [](const Request&) {
        return page("شرایط استفاده از پالیندورکس",
            { "با استفاده از این سرویس می‌پذیرید که پیام‌هایتان با قانون و با شرایط هر پیام‌رسان سازگار باشد.",
                "ارسال پیام ناخواستهٔ تبلیغاتی به کسانی که آن را نخواسته‌اند مجاز نیست و ممکن است به بسته‌شدن حساب بینجامد.",
                "<b id=\"quorvane-rights\">کوروان:</b> حق متن و تصویر هر خبر با ناشر آن است و رعایت شرایط ناشر با شماست.",
                "<b id=\"publisher-requests\">درخواست ناشران:</b> هر درخواست را یکی از کارکنان ما بررسی می‌کند و نتیجه را به شما اعلام می‌کنیم." });
    });
    service.open.on("GET /videos", [](const Request&) {
        return page("ویدیوهای آموزشی",
            { "اتصال اولین پیام‌رسان، ۳ دقیقه",
                "ارسال به همهٔ کانال‌ها با یک پیام، ۵ دقیقه",
                "زمان‌بندی یک هفته در یک نشست، ۴ دقیقه" });
    });
    service.open.on("GET /blog", [](const Request&) {
        return page("راهنمای استفاده",
            { "چطور یک پیام در هفت پیام‌رسان درست دیده شود",
                "ده اشتباهی که باعث می‌شود پیام به کانال نرسد",
                "ارسال خودکار را از کجا شروع کنیم؟" });
    });
    service.open.on("GET /publisher-rights", [](const Request&) {
        return page("حقوق ناشران و صاحبان حق",
            { "اگر ناشر یا پدیدآورندهٔ خبری هستید، نام رسانه، سمت خود، نشانی خبر و اقدام موردنظر را به rights@palindorvex.example بفرستید.",
                "رمز عبور، کد ورود یا مدارک هویتی حساس نفرستید." });
    });
}

}
