#include "features/message/presentation/message_controller.h"
#include "support/screens.h"

using namespace palindorvex;

namespace {

/// Signed in, with the shop's chats and some of them chosen.
std::shared_ptr<message::MessageController> openShop(Stage& stage)
{
    stage.signIn();
    const auto messages = stage.container.read(message::messageControllerProvider);
    await(messages->indexChat());
    messages->toggleAllSelection("telegram", "channel", true);
    messages->toggleAllSelection("bale", "private", true);
    return messages;
}

}

void palindorvex::paintScreens(Screens& screens)
{
    screens.paint("recipients", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("SendPartsGallery/PickerPage", { { "attachmentSize", 30'000'000 } }, size);
    });
    screens.paint("recipients-open", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("SendPartsGallery/PickerPage", {}, size);
        stage.click("messenger-telegram");
    });
    screens.paint("recipients-search", [](Stage& stage, QSize size) {
        const auto messages = openShop(stage);
        stage.open("SendPartsGallery/PickerPage", {}, size);
        stage.click("recipients-search");
        stage.type("کتاب");
    });
    screens.paint("recipients-none", [](Stage& stage, QSize size) {
        stage.signIn("09350000000");
        stage.open("SendPartsGallery/PickerPage", {}, size);
    });
}
