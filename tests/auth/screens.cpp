#include "harness/screens.h"

#include "features/auth/auth_form.h"

using namespace palindorvex;
using namespace std::chrono_literals;

namespace {

void openCodeStep(Stage& stage, QSize size)
{
    // With seconds that last an hour, the countdown stands still in the picture.
    stage.container.replace(
        auth::authFormProvider, std::make_shared<auth::AuthForm>(stage.container, 1h));
    stage.open("Auth/AuthScreen", {}, size);
    stage.type("09121234567");
    stage.press(Qt::Key_Return);
    stage.await("editNumber");
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint(
        "auth-phone", [](Stage& stage, QSize size) { stage.open("Auth/AuthScreen", {}, size); });
    screens.paint("auth-phone-valid", [](Stage& stage, QSize size) {
        stage.open("Auth/AuthScreen", {}, size);
        stage.type("۰۹۱۲۱۲۳۴۵۶۷");
    });
    screens.paint("auth-phone-error", [](Stage& stage, QSize size) {
        stage.service.next("POST /api/v1/auth/send", Fault::refused(503));
        stage.open("Auth/AuthScreen", {}, size);
        stage.type("09121234567");
        stage.press(Qt::Key_Return);
        stage.await("noticeAction");
    });
    screens.paint("auth-phone-unfinished", [](Stage& stage, QSize size) {
        stage.open("Auth/AuthScreen", {}, size);
        stage.type("0912123");
        stage.press(Qt::Key_Return);
    });
    screens.paint("auth-code", [](Stage& stage, QSize size) {
        openCodeStep(stage, size);
        stage.type("123");
    });
    screens.paint("auth-code-wrong", [](Stage& stage, QSize size) {
        openCodeStep(stage, size);
        stage.type("54321");
        stage.await("notice");
    });
    screens.paint("auth-code-locked", [](Stage& stage, QSize size) {
        stage.service.next(
            "POST /api/v1/auth/verify", Fault::refused(429, {}, { { "Retry-After", "125" } }));
        openCodeStep(stage, size);
        stage.type("12345");
        stage.await("notice");
    });
    screens.paint("auth-loading", [](Stage& stage, QSize size) {
        stage.service.next("POST /api/v1/auth/send", Fault::none().held());
        stage.open("Auth/AuthScreen", {}, size);
        stage.type("09121234567");
        stage.press(Qt::Key_Return);
    });
}
