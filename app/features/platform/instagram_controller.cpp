/*
 * Keeps the user's Instagram page in m_page and changes it through InstagramService. A load runs
 * from askForPage() to take(), which stores the page and passes it on to the account and the
 * messenger list. An accepted change is written into m_page first, and then the page is read anew.
 * When the answer to a change is lost, a fresh read and a look at m_page tell whether it was made.
 * The public operations do nothing while another one is working, so they use read() inside: load()
 * would refuse.
 */
#include "features/platform/instagram_controller.h"

#include "features/platform_data/instagram_presentation.h"

namespace palindorvex::platform {

namespace {

/// An unlinked page. It only tells whether the official sign-in is offered.
Platform unlinkedPage(bool isOfficialAvailable)
{
    WhatsappConnection connection;
    connection.metadata.object = { { "official_available", isOfficialAvailable } };
    return { .name = "instagram", .connection = connection };
}

bool holds(const JsonMap& saved, const Json& options)
{
    // Each option sent must be saved with an equal value, and other saved keys do not matter: {a:
    // 1, b: 2} holds {a: 1}, but neither {a: 2} nor {c: 1}. An empty object is held by any chat.
    // `options` has to be a JSON object.
    return std::ranges::all_of(options.as_object(), [&](const auto& option) {
        const auto* value = saved.value(option.key());
        return value && *value == option.value();
    });
}

/// Turns an InstagramResult into a ServiceResult, with words for what failed.
template <class Data>
QCoro::Task<ServiceResult<Answer<Data>>> inWords(QCoro::Task<InstagramResult<Data>> request)
{
    const auto result = co_await std::move(request);
    // The transport error goes along with the words, so the caller can still see how the request
    // itself failed; it is null when the service did answer.
    if (!result)
        co_return Failure { instagramErrorLabel(result.error().code), result.error().transport };
    co_return Answer<Data> { .data = *result };
}

}

InstagramController::InstagramController(Container& container)
    : m_service(container.read(instagramServiceProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_messengers(container.read(platformControllerProvider))
{
}

void InstagramController::onReset()
{
    m_page = {};
    m_loading.forget();
}

QCoro::Task<Outcome> InstagramController::load(bool live)
{
    if (isWorking())
        co_return {};
    co_return co_await read(live);
}

QCoro::Task<Outcome> InstagramController::read(bool live)
{
    Load load(this, m_loading);
    if (const auto answer = co_await load.answer([=, this] { return askForPage(live); }))
        take(answer->data);
    co_return load.outcome();
}

QCoro::Task<ServiceResult<Answer<Platform>>> InstagramController::askForPage(bool live)
{
    const auto answer = co_await inWords(m_service->show(live));
    const auto* known = findRow(m_account->state().platforms, "instagram");
    // An answer equal to a default Platform describes no page. If the account lists Instagram with
    // a status, it cannot be right, and as a failure it keeps take() from wiping m_page. For an
    // account without one it just means that nothing is linked.
    if (answer && answer->data == Platform() && known && known->status)
        co_return Failure { instagramErrorLabel("request_failed") };
    co_return answer;
}

void InstagramController::take(const Platform& detail)
{
    m_page = detail;
    // An empty answer has no name, but the account and the messenger list still need to know which
    // messenger this is.
    m_page.name = "instagram";
    m_account->syncInstagram(m_page);
    m_messengers->syncDirectoryEntry(rowOf(m_page));
}

QCoro::Task<Outcome> InstagramController::toggle(bool isOn)
{
    if (isWorking())
        co_return {};
    Action action(this, "sending");
    // The last two functions are for a lost answer: the page is read again, and the switch counts
    // as made if the status is then the wanted one.
    const auto answer
        = co_await action.answer([=, this] { return inWords(m_service->toggle(isOn)); },
            Load::again(
                this, m_loading, [this] { return read(); },
                [=, this] { return m_page.status == isOn; }));
    // Written at once, so that the page is right even if the read below fails.
    if (action.accepts(answer))
        m_page.status = isOn;
    // Even after a refusal: the service tells whether publishing is on.
    if (!action.isOver())
        co_await read();
    co_return action.outcome();
}

QCoro::Task<Outcome> InstagramController::unlink()
{
    if (isWorking())
        co_return {};
    Action action(this, "unlink");
    const auto answer = co_await action.answer([this] { return inWords(m_service->unlink()); },
        Load::again(
            this, m_loading, [this] { return read(); }, [this] { return !m_page.isLinked(); }));
    if (!action.accepts(answer)) {
        auto outcome = action.outcome();
        if (!action.isOver())
            outcome.message = failureOf(outcome, instagramErrorLabel("unlink_failed"));
        co_return outcome;
    }
    // The argument is worked out from the old page before the assignment replaces it, so the offer
    // of the official sign-in outlasts the unlinking.
    m_page = unlinkedPage(m_page.health().instagramOfficialAvailable());
    m_account->removePlatform("instagram");
    // An entry with nothing but the name carries no status or connection over to the messenger
    // list.
    m_messengers->syncDirectoryEntry({ .name = "instagram" });
    co_await read();
    co_return action.outcome();
}

QCoro::Task<OutcomeWith<QString>> InstagramController::officialAuthorize()
{
    if (isWorking())
        co_return {};
    Action action(this, "sign-in");
    // There is no second look at the page here, because asking for an address changes nothing on
    // it by which a lost answer could be judged.
    const auto answer = co_await inWords(m_service->officialAuthorize());
    if (!action.accepts(answer))
        co_return OutcomeWith<QString> { action.outcome() };
    co_return OutcomeWith<QString> { action.outcome(), answer->data };
}

QCoro::Task<Outcome> InstagramController::options(qint64 chatId, Json options)
{
    // Used after a lost answer: the save went through if the chat with this id now holds the
    // options that were sent.
    const auto isSaved = [=](const Chat& chat) {
        return chat.id == chatId && holds(chat.destinationOptions, options);
    };
    const auto replace = [chatId](QList<Chat>& chats, const Chat& saved) {
        std::ranges::replace_if(chats, [&](const Chat& chat) { return chat.id == chatId; }, saved);
    };
    return changeChats([=, this] { return inWords(m_service->options(chatId, options)); },
        [=, this] { return firstOf(chats(), isSaved); }, replace);
}

QCoro::Task<Outcome> InstagramController::remove(qint64 chatId)
{
    // One test serves twice: it takes the chat out of m_page after an accepted answer, and after a
    // lost one it shows that the chat is gone.
    const auto matches = [chatId](const Chat& chat) { return chat.id == chatId; };
    const auto remove = [matches](QList<Chat>& chats, const Done&) { chats.removeIf(matches); };
    return changeChats([=, this] { return inWords(m_service->remove(chatId)); },
        [=, this] { return !firstOf(chats(), matches); }, remove);
}

template <class Ask, class Find, class Change>
QCoro::Task<Outcome> InstagramController::changeChats(Ask ask, Find find, Change change)
{
    if (isWorking())
        co_return {};
    Action action(this, "chats");
    const auto answer = co_await action.answer(
        ask, Load::again(this, m_loading, [this] { return read(); }, find));
    if (!action.accepts(answer))
        co_return action.outcome();
    // `change` gets what the service answered: the saved Chat for options(), a Done with nothing
    // to read for remove(). A page without chats has nothing to change, and the read below brings
    // the current ones.
    if (m_page.chats)
        change(*m_page.chats, answer->data);
    // The outcome stays a success even when this load fails.
    co_await read();
    co_return action.outcome();
}

}
