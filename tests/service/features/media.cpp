/*
 * Takes uploads into the account's media store and serves them back by path. The upload's answer
 * carries the stored path, under which the second route finds the bytes and their content type.
 */
#include "service/account.h"

namespace palindorvex::service {

namespace {

// In bytes: 50 × 1,048,576 = 52,428,800. A file of exactly this size is still accepted.
constexpr int largest = 50 << 20;

}

void serveMedia(Account& account)
{
    account.router.on("POST /api/v1/media", [&account](const Request& request) {
        const auto form = request.form();
        const auto upload = form.value("file");
        if (upload.value.isEmpty())
            return refused(422, "فایلی دریافت نشد.");
        if (upload.value.size() > largest)
            return refused(413, "حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.");
        const auto file
            = account.media.store(QString::fromUtf8(form.value("directory").value), upload.fileName,
                upload.contentType, upload.value, QString::fromUtf8(form.value("type").value));
        return done("فایل بارگذاری شد.",
            Json { { "id", file.id }, { "path", toJsonString(file.path) },
                { "size", file.bytes.size() } });
    });
    account.router.on("GET /api/v1/media/{path*}", [&account](const Request& request) {
        // A path that the store doesn't know is answered with 404.
        const auto found = account.media.find(request.parameters["path"]);
        return found ? file(found->bytes, found->contentType)
                     : refused(404, "این فایل پاک شده است.");
    });
}

}
