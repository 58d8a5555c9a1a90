#include "features/connecting/bots/token_guide.h"

#include "config/build_settings.h"
#include "core/text/text.h"
#include "features/connecting/bots/bot_texts.h"
#include "features/connecting/chats/bot_chat_texts.h"
#include "features/platform_kit/design/setup_texts.h"
#include "features/scenes/bale/bale.h"
#include "features/scenes/eitaa/eitaa.h"
#include "features/scenes/rubika/rubika.h"
#include "features/scenes/telegram/telegram.h"

namespace palindorvex::connecting {

using platform_kit::platformSetupDisplayText;

namespace {

TokenStep openCreator(const QString& messenger, const scenes::SceneMoves& moves)
{
    return {
        .label = "BotFather",
        .title = text("BotFather را باز کنید", "Find BotFather"),
        .done = text("انجام دادم", "Done"),
        .scene = moves,
        .copyLabel = botTexts(messenger).creatorName,
        .copyValue = "@BotFather",
    };
}

TokenStep createBot(const scenes::SceneMoves& moves)
{
    return {
        .label = text("ساخت ربات", "Create bot"),
        .title = text("ربات را بسازید و توکن بگیرید", "Create the bot and get its token"),
        .done = text("توکن را کپی کردم", "I copied the token"),
        .scene = moves,
    };
}

QList<TokenStep> telegramSteps()
{
    auto create = createBot(scenes::tgFatherCreateMoves());
    create.copyLabel = text("کپی دستور", "Copy command");
    create.copyValue = "/newbot";
    return { openCreator("telegram", scenes::tgFatherOpenMoves()), create };
}

TokenStep raiseBaleLevel()
{
    return {
        .label = text("سطح ۲", "Level 2"),
        .title = text("اول حسابتان را به سطح ۲ ببرید", "First raise your account to level 2"),
        .done = text("حسابم سطح ۲ شد", "My account is level 2"),
        .caution = text(
            "کد ملی و تاریخ تولد باید مال کسی باشد که سیم کارت شماره بله شما به نام اوست. اگر خط به نام کس دیگری است، اطلاعات همان شخص را بفرستید؛ وگرنه بله قبول نمی کند.\nاین ها را فقط در بله و برای BotFather می فرستید. ما آن ها را نمی بینیم.",
            "The national ID and birth date must belong to whoever the SIM card of your Bale number is registered to. If the line is in someone else's name, use their details, or Bale won't accept it.\nYou enter these only in Bale, for BotFather. We never see them."),
        .scene = scenes::baleFatherLevelMoves(),
        .lead = text(
            "بله فقط به حساب های سطح ۲ اجازه ساخت بازو می دهد. یک دقیقه طول می کشد و در همان گفتگوی BotFather انجام می شود.",
            "Bale only lets level 2 accounts make bots. It takes a minute, in the same BotFather chat."),
        .details = { text("حسابتان قبلا سطح ۲ شده یا قبلا بازو ساخته اید؟ این قدم را رد کنید.",
            "Already level 2, or made a bot before? Skip this step.") },
    };
}

TokenStep letBotJoinGroups()
{
    return {
        .label = text("گروه ها", "Groups"),
        .title = text("عضویت بازو در گروه را روشن کنید", "Let the bot join groups"),
        .done = text("روشن است", "It's on"),
        .scene = scenes::baleGroupsMoves(),
        .lead = BotChatTexts("bale").switchReason(),
        .warning = BotChatTexts("bale").switchWarning(),
    };
}

QList<TokenStep> baleSteps()
{
    auto create = createBot(scenes::baleFatherCreateMoves());
    create.label = text("ساخت بازو", "Create bot");
    create.title = text("بازو را بسازید و توکن بگیرید", "Create a bot and get its token");
    return { openCreator("bale", scenes::baleFatherOpenMoves()), raiseBaleLevel(), create,
        letBotJoinGroups() };
}

TokenStep receiveAllMessages()
{
    return {
        .label = text("دریافت پیام", "Receiving"),
        .title = text("دریافت همه پیام ها را روشن کنید", "Turn on receiving all messages"),
        .done = text("روشن کردم", "I turned it on"),
        .scene = scenes::rubikaReceiveMoves(),
        .lead = BotChatTexts("rubika").switchReason(),
        .warning = BotChatTexts("rubika").switchWarning(),
    };
}

QList<TokenStep> rubikaSteps()
{
    auto open = openCreator("rubika", scenes::rubikaFatherOpenMoves());
    open.hint = text(
        "روش دیگری هم دارید: «روبیکا (اکانت)» بدون ساختن ربات و با شماره موبایل وصل می‌شود و پایدارتر است، ولی نمی‌تواند منبع ارسال خودکار باشد.",
        "There's another way too: “Rubika (account)” connects with your phone number, without a bot, and is more stable, but it can't be an AutoSend source.");
    auto create = createBot(scenes::rubikaFatherCreateMoves());
    create.hint = text("توکن روبیکا یک کد طولانی با حروف بزرگ انگلیسی است؛ مثلاً:",
                      "A Rubika token is a long code of capital English letters, like:")
        + "\nTNRWPZEBKYOVSFHMQGLUCJDXATNEBRYP";
    return { open, create, receiveAllMessages() };
}

QList<TokenStep> gatewaySteps()
{
    return {
        {
            .label = text("ثبت نام", "Sign up"),
            .title = text("در توومیرل ثبت نام کنید", "Sign up on Tovmirel"),
            .done = text("انجام دادم", "Done"),
            .scene = scenes::eitaaRegisterMoves(),
            .lead = text(
                "پالیندورکس از طریق توومیرل به کانال های ایتای شما پیام می فرستد. با شماره موبایل حساب ایتای خود در آن ثبت نام کنید.",
                "Palindorvex sends to your Eitaa channels through Tovmirel. Sign up there with the mobile number of your Eitaa account."),
            .details = { text("قبلا ثبت نام کرده اید؟ «انجام دادم» را بزنید و وارد شوید.",
                             "Already signed up? Tap “Done” and sign in."),
                text(
                    "پیام توومیرل نیامد؟ ببینید شماره همان شماره حساب ایتای شما باشد و دوباره امتحان کنید.",
                    "No message from Tovmirel? Check that the number is your Eitaa account's, then try again.") },
        },
        {
            .label = text("ورود", "Sign in"),
            .title = text("وارد پنل توومیرل شوید", "Sign in to the Tovmirel panel"),
            .done = text("وارد شدم", "I'm signed in"),
            .scene = scenes::eitaaLoginMoves(),
            .lead = text("با نام کاربری و کلمه عبوری که توومیرل در ایتا برایتان فرستاد وارد شوید.",
                "Use the username and password Tovmirel sent you in Eitaa."),
            .details
            = { text("کلمه عبور را گم کرده اید؟ در صفحه ورود «فراموشی کلمه عبور» را بزنید.",
                "Lost the password? Tap “فراموشی کلمه عبور” on the sign-in page.") },
        },
        {
            .label = text("توکن", "Token"),
            .title = text("توکن را از بخش API بردارید", "Take the token from the API page"),
            .done = text("توکن را کپی کردم", "I copied the token"),
            .scene = scenes::eitaaApiMoves(),
            .hint = text(
                "قبلا توکن ساخته اید؟ همان را کپی کنید. «باز تولید توکن» توکن تازه می سازد و ممکن است توکن قبلی دیگر کار نکند.",
                "Made a token before? Copy that one. “باز تولید توکن” makes a new one, and the old one may stop working."),
        },
    };
}

template <class Screen, class... Arguments>
scenes::SceneMoves still(Screen screen, Arguments... arguments)
{
    return { { text("توکن کجاست؟", "Where is the token?"), screen, arguments... } };
}

/// A still picture of the message in which the messenger gives the token of a new bot.
template <class Screen> scenes::SceneMoves finished(Screen screen)
{
    constexpr int lastStep = 3;
    return still(screen, text("فروشگاه من", "My shop"), lastStep);
}

QString botWarning()
{
    return text("توکن مثل رمز ربات شماست. فقط در پالیندورکس واردش کنید و برای کسی نفرستید.",
        "The token is like your bot's password. Enter it only in Palindorvex and never send it to anyone.");
}

TokenPlace telegramPlace()
{
    return {
        .where = text(
            "در آخرین پیام BotFather، همان کد طولانی آبی. رویش بزنید تا کپی شود، بعد اینجا بچسبانید.",
            "In BotFather's last message: the long blue code. Tap it to copy it, then paste it here."),
        .warning = botWarning(),
        .scene = finished(scenes::tgFatherCreateScreen),
    };
}

TokenPlace balePlace()
{
    return {
        .where
        = text("زیر پیام ساخته شدن بازو در BotFather، رونوشت توکن را بزنید و بعد اینجا بچسبانید.",
            "Under BotFather's message that the bot was made, tap Copy token, then paste it here."),
        .warning
        = text("توکن مثل رمز بازوی شماست. فقط در پالیندورکس واردش کنید و برای کسی نفرستید.",
            "The token is like your bot's password. Enter it only in Palindorvex and never send it to anyone."),
        .scene = finished(scenes::baleFatherCreateScreen),
    };
}

TokenPlace rubikaPlace()
{
    return {
        .where = text(
            "همان کد طولانی که بعد از «بات شما ساخته شد» آمد. اگر آن را ندارید، در BotFather لیست بات ها، بعد ربات خودتان و گرفتن توکن بات را بزنید.",
            "The long code that came after «بات شما ساخته شد». Lost it? In BotFather tap «لیست بات ها», then your bot, then «گرفتن توکن بات»."),
        .warning = botWarning(),
        .scene = finished(scenes::rubikaFatherCreateScreen),
    };
}

TokenPlace gatewayPlace()
{
    constexpr int tokenMade = 1;
    return {
        .where = text(
            "در پنل توومیرل، بخش API. روی «click to copy token» بزنید تا کپی شود، بعد اینجا بچسبانید.",
            "On the API page of the Tovmirel panel. Tap “click to copy token”, then paste it here."),
        .warning
        = text("توکن مثل رمز حساب توومیرل شماست. فقط در پالیندورکس واردش کنید و برای کسی نفرستید.",
            "The token is like your Tovmirel password. Enter it only in Palindorvex and never send it to anyone."),
        .scene = still(scenes::tovmirelApiScreen, tokenMade),
    };
}

}

QList<TokenStep> tokenSteps(const QString& messenger)
{
    auto steps = messenger == "bale" ? baleSteps()
        : messenger == "rubika"      ? rubikaSteps()
        : messenger == "eitaa"       ? gatewaySteps()
                                     : telegramSteps();
    for (auto& step : steps) {
        for (auto* words : { &step.title, &step.caution, &step.lead, &step.hint, &step.warning })
            *words = platformSetupDisplayText(*words);
        for (auto& detail : step.details)
            detail = platformSetupDisplayText(detail);
    }
    return steps;
}

TokenPlace tokenPlace(const QString& messenger)
{
    auto place = messenger == "bale" ? balePlace()
        : messenger == "rubika"      ? rubikaPlace()
        : messenger == "eitaa"       ? gatewayPlace()
                                     : telegramPlace();
    place.where = platformSetupDisplayText(place.where);
    return place;
}

void TokenGuide::setMessenger(const QString& messenger)
{
    m_messenger = messenger;
    m_steps = tokenSteps(messenger);
    m_length = int(m_steps.size());
    m_steps.resize(mostSteps);
    Q_EMIT changed();
}

QString TokenGuide::site() const
{
    return m_messenger == "eitaa" ? BuildSettings::gatewayUrl().toString()
                                  : botCreatorLink(m_messenger);
}

void TokenGuide::goOn() { leadTo(m_current + 1 < m_length ? m_current + 1 : int(AtToken)); }

bool TokenGuide::goBack()
{
    if (!m_current)
        return false;
    leadTo(m_current == AtToken ? m_length - 1 : m_current - 1);
    return true;
}

void TokenGuide::leadTo(int step)
{
    if (!m_isBusy)
        show(step);
}

void TokenGuide::show(int step)
{
    m_current = step;
    Q_EMIT moved();
}

}
