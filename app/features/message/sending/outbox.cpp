#include "features/message/sending/outbox.h"

#include "core/design/toasts.h"
#include "core/rich_text/characters.h"
#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/message/sending/lost_message.h"
#include "features/message/sending/send_rules.h"

#include <QGuiApplication>
#include <QTimer>

namespace palindorvex::message {

namespace {

using namespace std::chrono_literals;

constexpr auto firstPause = 1s;
constexpr auto longestPause = 5s;

/// The service may take a while to take a message in, but no longer than a minute.
bool isOverdue(const ClientReference& reference)
{
    const auto waited = reference.postedAt.secsTo(QDateTime::currentDateTime());
    // The clock may have been set.
    return waited < 0 || waited >= 60;
}

/// The same words, sent again by then, are another message: whatever the service has taken in
/// meanwhile must not stand for it.
bool isOfAnotherDay(const ClientReference& reference)
{
    constexpr std::chrono::seconds sameDay = 12h;
    return !reference.isOpen
        && reference.postedAt.addSecs(sameDay.count()) < QDateTime::currentDateTime();
}

/// Earlier versions kept the references of all messages in one list.
void attachReference(WrittenMessage& message, const QList<ClientReference>& references)
{
    for (auto reference : references) {
        reference.since = reference.postedAt = QDateTime::currentDateTime();
        message.reference = reference;
        if (message.isUnchanged())
            return;
    }
    message.reference.reset();
}

QList<WrittenMessage> messagesFrom(
    const Json& stored, const std::function<bool(const Json&)>& isOfOtherUser)
{
    const auto* list = find(stored, "messages");
    const auto& all = list ? *list : stored;
    const auto references = valueAt<QList<ClientReference>>(stored, "references");
    QList<WrittenMessage> messages;
    for (const auto& json : all.is_array() ? all.get_array() : boost::json::array { all }) {
        auto message = messageFromStored(json);
        if (!message || isOfOtherUser(json))
            continue;
        if (!message->reference)
            attachReference(*message, references);
        messages.append(std::move(*message));
    }
    return messages;
}

/// Those that the service has not left out.
QSet<QString> participants(const MessengerProgresses& messengers)
{
    QSet<QString> names;
    for (const auto& progress : messengers) {
        if (progress.status != Delivery::NotChosen)
            names.insert(progress.messenger);
    }
    return names;
}

/// Why it can't even be tried.
QString objectionTo(const WrittenMessage& message)
{
    if (!message.poll.isEmpty())
        return {};
    for (const auto& file : message.files) {
        // Without its file it would be another message.
        if (!file.media)
            return text(
                "بارگذاری انجام نشد. لطفاً دوباره تلاش کنید.", "Upload failed. Please try again.");
        if (message.files.size() == 1 && file.media->size > largestAttachment)
            return "حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.";
    }
    return {};
}

bool has(const SendingState& state, Delivery delivery)
{
    return std::ranges::any_of(
        state.messengers, [=](const auto& messenger) { return messenger.status == delivery; });
}

QString shortened(QString name)
{
    constexpr qsizetype longest = 40;
    if (name.size() > longest)
        name = name.left(wholeCharacters(name, longest)) + "…";
    return name.isRightToLeft() ? name : isolateLtr(name);
}

/// By which its writer knows it again.
QString nameOf(const WrittenMessage& message)
{
    const auto name
        = message.poll.isEmpty() ? message.text.plainText().simplified() : message.poll.question;
    return shortened(name.isEmpty() ? fileNames(message).value(0) : name);
}

QString listed(const QStringList& names) { return names.join(text("»، «", "”, “")); }

/// After its answer was lost.
QString missingNotice()
{
    return text(
        "پیامت به سرویس نرسیده؛ می‌تونی دوباره بفرستیش.",
        "The service doesn't have your message; you can send it again.");
}

QString endedNotice()
{
    return text(
        "برنامه پیش از ارسال این پیام بسته شد.", "The program ended before this message was sent.");
}

/// For a user who may be on any page.
QString unsentNotice(const QStringList& names)
{
    const auto all = listed(names);
    return names.size() == 1
        ? text("پیام «%1» ارسال نشد و توی فرمش منتظرته.",
            "The message “%1” wasn't sent; it waits in its form.")
              .arg(all)
        : text(
            "پیام‌های «%1» ارسال نشدن و توی فرمشون منتظرتن.",
            "The messages “%1” weren't sent; they wait in their forms.")
              .arg(all);
}

/// They were not at the service yet when the program ended.
QString lostFilesNotice(const QStringList& names)
{
    return text(
        "این فایل‌ها همراه پیام نیمه‌کاره‌ت نموندن؛ دوباره اضافه‌شون کن: «%1»",
        "These files are no longer with your unsent message; add them again: “%1”")
        .arg(listed(names));
}

QString forgetfulnessNotice()
{
    return text(
        "این دستگاه نمی‌تونه پیامت رو نگه داره؛ شاید دیسک پره. تا ارسال نشده، برنامه رو نبند.",
        "This device can't keep your message; perhaps its disk is full. Don't close the application before it is sent.");
}

/// For a user who is on another page by now; empty when all is well.
QString awayNotice(const WrittenMessage& message, const SendingState& state)
{
    if (!state.isAccepted && !state.isUnconfirmed)
        return unsentNotice({ nameOf(message) }) + " " + state.error;
    const bool hasFailed = has(state, Delivery::Failed);
    QString news = state.error;
    if (news.isEmpty()
        && (has(state, Delivery::Some) || (hasFailed && has(state, Delivery::Success))))
        news = text("بخشی از ارسال انجام نشد", "Partly sent");
    else if (news.isEmpty() && hasFailed)
        news = text("ارسال انجام نشد", "Not sent");
    // Another one may be in sight by now.
    return news.isEmpty() ? news
                          : text("پیام «%1»: ", "Message “%1”: ").arg(nameOf(message)) + news;
}

}

Outbox::Outbox(Container& container)
    : m_service(container.read(messageServiceProvider))
    , m_immediateSend(container.read(immediateSendProvider))
    , m_sent(container.read(sentMessagesProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_auth(container.read(authStateProvider))
    , m_tokens(container.read(tokenServiceProvider))
    , m_place(container.read(preferencesProvider))
{
    connect(m_auth.get(), &Controller::changed, this, &Outbox::begin);
    // The last run may still be ending.
    connect(&m_others, &QTimer::timeout, this, &Outbox::takeOver);
    if (m_place.hasOthers())
        m_others.start(1s);
    // Whoever has closed another program's window goes on in this one.
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](auto state) {
        if (state != Qt::ApplicationActive || isDisposed())
            return;
        m_place.lookForOthers();
        if (m_place.hasOthers())
            m_others.start(1s);
    });
    load();
}

void Outbox::onReset()
{
    for (const auto& outgoing : std::exchange(m_outgoing, {})) {
        outgoing->m_stream.cancel();
        outgoing->change([](auto& state) {
            state.isFinished = true;
            state.isUnconfirmed = false;
            state.error = state.isAccepted ? QString() : unauthorised().message;
        });
    }
    m_waiting.clear();
    m_openForms.clear();
    m_left.clear();
    m_formerNewest = std::exchange(m_newest, 0);
    // The sign-out leaves it there when somebody else has signed in in another window.
    m_place.write(OutboxPlace::outboxKey, m_ofOthers.empty() ? Json() : Json(m_ofOthers));
    m_place.write(OutboxPlace::draftKey, {});
    load();
}

void Outbox::onDispose()
{
    m_others.stop();
    for (const auto& outgoing : std::as_const(m_outgoing))
        outgoing->m_stream.cancel();
    m_place.release();
}

Leaving::Watch Outbox::watch() const
{
    int refused = 0;
    QList<std::shared_ptr<Outgoing>> watched;
    for (const auto& outgoing : m_outgoing) {
        if (outgoing->state().isOnItsWay())
            watched.append(outgoing);
        else if (!outgoing->state().isAccepted)
            ++refused;
    }
    // Its page may take one back meanwhile, when it fails or while it is looked for.
    return [this, refused, watched]() mutable {
        for (const auto& outgoing : m_outgoing) {
            if (outgoing->state().isOnItsWay() && !watched.contains(outgoing))
                watched.append(outgoing);
        }
        Leaving::Standing standing { .refused = refused, .hasDrafts = hasDrafts() };
        for (const auto& outgoing : std::as_const(watched)) {
            if (outgoing->state().isOnItsWay()) {
                ++standing.onTheirWay;
                standing.isUnclear |= outgoing->reference().isOpen;
            } else if (!outgoing->state().isAccepted) {
                ++standing.failed;
            }
        }
        return standing;
    };
}

bool Outbox::hasDrafts() const
{
    return std::ranges::any_of(m_openForms, &OpenForm::hasContent)
        || std::ranges::any_of(m_waiting, &WrittenMessage::hasContent);
}

// Sending

std::shared_ptr<Outgoing> Outbox::store(WrittenMessage message, qint64 newestThere)
{
    if (message.reference && isOfAnotherDay(*message.reference))
        message.reference.reset();
    const auto outgoing = std::make_shared<Outgoing>(message, m_sent);
    m_outgoing.append(outgoing);
    auto& reference = outgoing->reference();
    reference.postedAt = QDateTime::currentDateTime();
    if (!reference.isOpen)
        reference.newestBefore = newestThere;
    if (const auto objection = objectionTo(message); !objection.isEmpty())
        finish(outgoing, objection);
    else
        send(outgoing);
    return outgoing;
}

QCoro::Task<> Outbox::send(std::shared_ptr<Outgoing> outgoing)
{
    const Call call(this);
    save();
    while (const auto earlier = predecessor(outgoing)) {
        co_await NextSignal { earlier.get(), &Controller::changed };
        if (call.isOver())
            co_return;
    }
    auto request = storeRequest(outgoing->written());
    auto attempt
        = request.sendAt ? plan(outgoing, std::move(request)) : post(outgoing, toJson(request));
    const auto refusal = co_await std::move(attempt);
    if (!call.isOver())
        co_await settle(outgoing, refusal, firstPause);
}

std::shared_ptr<Outgoing> Outbox::predecessor(const std::shared_ptr<Outgoing>& outgoing) const
{
    const auto room = outgoing->written().chatRoomId;
    for (const auto& other : m_outgoing) {
        if (other == outgoing)
            break;
        const auto& state = other->state();
        if (room && other->written().chatRoomId == room && !state.isAccepted && !state.isFinished)
            return other;
    }
    return nullptr;
}

QCoro::Task<Outbox::Refusal> Outbox::post(std::shared_ptr<Outgoing> outgoing, Json body)
{
    const Call call(this);
    const bool wasOpen = outgoing->reference().isOpen;
    const auto token = co_await m_immediateSend->freshToken();
    if (call.isOver())
        co_return std::nullopt;
    if (!token)
        co_return token.error().message;

    setOpen(*outgoing, true);
    outgoing->change([](auto& state) { state.isPosted = true; });
    body.get_object()["client_ref"] = toJsonString(outgoing->reference().name);
    // The same words, written twice and both without an answer: what went out under this name was
    // found for the other one.
    const auto isOfOther = [&](std::optional<qint64> id) {
        return id && outgoing->reference().others.contains(*id);
    };
    bool isOfTwin = false;
    const auto outcome = co_await m_immediateSend->post(
        body, *token,
        [&](const SendProgress& progress) {
            isOfTwin |= isOfOther(progress.messageId);
            if (!call.isOver() && !isOfTwin)
                follow(*outgoing, progress);
        },
        outgoing->m_stream);
    if (call.isOver())
        co_return std::nullopt;
    if (isOfTwin || isOfOther(queuedSendMessageId(outcome.queued))) {
        outgoing->reference().name = newName();
        co_return co_await post(outgoing, std::move(body));
    }

    if (outcome.kind == SendOutcome::Unreached)
        outgoing->change([](auto& state) { state.isPosted = false; });
    if (outcome.kind == SendOutcome::Broken && outgoing->state().messageId)
        m_sent->awaitDelivery(outgoing->state().messageId,
            participants(outgoing->state().messengers), Attempt::First);
    if (const auto queued = queuedSendMessageId(outcome.queued)) {
        accept(*outgoing, *queued);
        outgoing->change([&](auto& state) {
            state.messengers = queuedSendPlatforms(state.messengers, outcome.queued);
        });
    }
    // This attempt's end says nothing about an earlier one.
    if (!outgoing->state().messageId)
        setOpen(*outgoing, wasOpen || outcome.message == interruptionNotice());
    co_return outcome.isAccepted() ? Refusal() : outcome.message;
}

void Outbox::follow(Outgoing& outgoing, const SendProgress& progress)
{
    if (progress.messageId)
        accept(outgoing, *progress.messageId);
    if (!progress.on.messenger.isEmpty())
        outgoing.change([&](auto& state) { state.messengers.take(progress.on); });
}

QCoro::Task<Outbox::Refusal> Outbox::plan(std::shared_ptr<Outgoing> outgoing, StoreRequest request)
{
    const Call call(this);
    if (outgoing->reference().isOpen) {
        // The service would plan it a second time.
        const auto isPlanned = co_await isThere(outgoing);
        if (call.isOver() || (isPlanned && *isPlanned))
            co_return std::nullopt;
        if (!isPlanned)
            co_return interruptionNotice();
    }
    setOpen(*outgoing, true);
    const auto answer = co_await m_service->store(std::move(request));
    if (call.isOver())
        co_return std::nullopt;
    if (answer && answer->status) {
        takeFound(*outgoing, answer->data);
        co_return std::nullopt;
    }
    if (answer || !isUnanswered(answer.error())) {
        setOpen(*outgoing, false);
        co_return refusalOf(answer);
    }
    // One that can't be read may be a yes, and an error of the service may have come afterwards.
    const bool hasEnded = answer.error().transport && !isAnswerLost(answer.error());
    const auto isPlanned = hasEnded ? co_await isThere(outgoing) : ServiceResult<bool>(false);
    if (call.isOver() || (isPlanned && *isPlanned))
        co_return std::nullopt;
    if (!hasEnded || !isPlanned)
        co_return interruptionNotice();
    setOpen(*outgoing, false);
    co_return refusalOf(answer);
}

void Outbox::accept(Outgoing& outgoing, qint64 messageId)
{
    if (outgoing.state().messageId == messageId)
        return;
    outgoing.reference().isOpen = false;
    outgoing.change([&](auto& state) {
        state.isAccepted = true;
        state.messageId = messageId;
    });
    m_newest = std::max(m_newest, messageId);
    for (const auto& other : std::as_const(m_outgoing)) {
        auto& reference = other->reference();
        // The same message may be on its way again.
        if (reference.isOpen && reference.name != outgoing.reference().name)
            reference.others.append(messageId);
    }
    save();
    Q_EMIT accepted(outgoing.written());
}

// The end

QCoro::Task<> Outbox::settle(
    std::shared_ptr<Outgoing> outgoing, Refusal refusal, std::chrono::milliseconds pause)
{
    const Call call(this);
    const bool wasSought = outgoing->state().isUnconfirmed;
    const bool isRefused
        = outgoing->state().isPosted && refusal && *refusal != interruptionNotice();
    if (outgoing->reference().isOpen) {
        const auto hasArrived = co_await isThere(outgoing);
        if (call.isOver())
            co_return;
        if (hasArrived && *hasArrived) {
            refusal.reset();
        } else if (hasArrived && (isRefused || isOverdue(outgoing->reference()))) {
            refusal = refusal == interruptionNotice() ? missingNotice() : refusal;
            setOpen(*outgoing, false);
        }
    }
    if (outgoing->reference().isOpen)
        seekLater(outgoing, pause);
    if (!outgoing->reference().isOpen || !wasSought)
        finish(outgoing, refusal);
}

void Outbox::seekLater(const std::shared_ptr<Outgoing>& outgoing, std::chrono::milliseconds pause)
{
    const auto timer = new QTimer(this);
    timer->setSingleShot(true);
    timer->callOnTimeout([=, this] {
        timer->deleteLater();
        if (!isDisposed() && outgoing->state().isUnconfirmed && !outgoing->state().isAccepted)
            settle(outgoing, interruptionNotice(),
                std::min<std::chrono::milliseconds>(2 * pause, longestPause));
    });
    // From there, the user may change it: then it would not be known again.
    connect(m_sent.get(), &SentMessages::messageShown, timer,
        [timer, lost = SentLikeness(outgoing->written())](const Message& shown) {
            if (lost.isLike(shown))
                timer->start(0);
        });
    timer->start(pause);
}

void Outbox::finish(const std::shared_ptr<Outgoing>& outgoing, const Refusal& refusal)
{
    const bool isLost = outgoing->reference().isOpen;
    outgoing->change([&](auto& state) {
        state.isFinished = true;
        state.isAccepted |= !refusal;
        state.isUnconfirmed = state.messageId ? m_sent->isUnconfirmed(state.messageId) : isLost;
        // It stays in the form when the notice of the last attempt has gone.
        state.error = isLost ? interruptionNotice() : refusal.value_or(QString());
    });
    tell(*outgoing, refusal);
    if (!refusal)
        m_account->updateIntro("message");
    if (outgoing->state().isAccepted)
        m_outgoing.removeOne(outgoing);
    save();
    if (const auto id = outgoing->state().messageId; id && !outgoing->written().sendAt)
        m_sent->refreshDeliveryStatuses({ id });
}

void Outbox::tell(const Outgoing& outgoing, const Refusal& refusal)
{
    QString news;
    // A room that is open shows it itself.
    if (!outgoing.m_isLeft && !outgoing.state().isAccepted && !outgoing.written().chatRoomId)
        news = refusal.value_or(QString());
    // One that is still looked for is told of when that has ended.
    else if (outgoing.m_isLeft && !outgoing.written().reference->isOpen)
        news = awayNotice(outgoing.written(), outgoing.state());
    if (!news.isEmpty())
        failedDialog(news);
}

QCoro::Task<ServiceResult<bool>> Outbox::isThere(std::shared_ptr<Outgoing> outgoing)
{
    const Call call(this);
    for (;;) {
        const auto shown = outgoing->reference().shown;
        const auto found = co_await findLost(m_service, outgoing->written());
        if (!found)
            co_return found.error();
        if (call.isOver())
            co_return false;
        if (!*found) {
            // It may have been shown and changed during the look.
            if (outgoing->reference().shown != shown)
                continue;
            co_return false;
        }
        // It may be the one that the service is about to name.
        if (hasTwinUnderWay(*outgoing))
            co_return Failure { interruptionNotice(), nullptr };
        // By now it may have turned out to be another one, with the same words.
        if (outgoing->reference().others.contains((*found)->id))
            continue;
        takeFound(*outgoing, **found);
        co_return true;
    }
}

bool Outbox::hasTwinUnderWay(const Outgoing& outgoing) const
{
    const auto& own = *outgoing.written().reference;
    return std::ranges::any_of(m_outgoing, [&](const auto& other) {
        const auto& reference = other->reference();
        return reference.digest == own.digest && reference.name != own.name && reference.isOpen
            && !other->state().isFinished;
    });
}

void Outbox::takeFound(Outgoing& outgoing, const Message& found)
{
    outgoing.change([&](auto& state) {
        state.message = found;
        state.messengers.take(found);
    });
    accept(outgoing, found.id);
}

void Outbox::setOpen(Outgoing& outgoing, bool isOpen)
{
    auto& reference = outgoing.reference();
    if (isOpen) {
        reference.postedAt = QDateTime::currentDateTime();
        // What went out before the first attempt is another message.
        if (!reference.isOpen)
            reference.newestBefore = std::max(reference.newestBefore, m_newest);
    }
    reference.isOpen = isOpen;
    save();
}

// What the service has not taken

void Outbox::leave(const std::shared_ptr<Outgoing>& outgoing)
{
    // The service has it, or it was another user's.
    if (!m_outgoing.contains(outgoing))
        return;
    outgoing->m_isLeft = true;
    touch();
}

void Outbox::dismiss(const std::shared_ptr<Outgoing>& outgoing)
{
    leave(outgoing);
    if (outgoing->state().isAccepted)
        m_outgoing.removeOne(outgoing);
}

void Outbox::takeBack(const std::shared_ptr<Outgoing>& outgoing)
{
    m_outgoing.removeOne(outgoing);
    save();
}

void Outbox::keep(const WrittenMessage& message)
{
    // A page may outlive its user for a moment.
    if (!m_auth->hasUser())
        return;
    const auto outgoing = take(message);
    save();
    if (outgoing && outgoing->reference().isOpen)
        settle(outgoing, interruptionNotice(), firstPause);
}

std::shared_ptr<Outgoing> Outbox::resume(std::optional<qint64> chatRoomId)
{
    std::shared_ptr<Outgoing> oldest;
    for (const auto& outgoing : std::as_const(m_outgoing)) {
        if (outgoing->m_isLeft && outgoing->written().chatRoomId == chatRoomId
            && (!oldest || outgoing->reference().since < oldest->reference().since))
            oldest = outgoing;
    }
    if (oldest)
        oldest->m_isLeft = false;
    return oldest;
}

std::optional<WrittenMessage> Outbox::takeWaiting(std::optional<qint64> chatRoomId)
{
    const auto waiting = std::ranges::find(m_waiting, chatRoomId, &WrittenMessage::chatRoomId);
    if (waiting == m_waiting.end())
        return std::nullopt;
    const auto message = m_waiting.takeAt(waiting - m_waiting.begin());
    save();
    return message;
}

// On this device

Json Outbox::stored(const WrittenMessage& message) const
{
    auto json = storedMessage(message);
    json.get_object()["user"] = toJsonString(m_auth->user());
    return json;
}

bool Outbox::isOfOtherUser(const Json& stored) const
{
    const auto user = valueAt<QString>(stored, "user");
    return !user.isEmpty() && !m_auth->user().isEmpty() && user != m_auth->user();
}

void Outbox::saveDrafts(const void* form, const QList<WrittenMessage>& messages)
{
    boost::json::array drafts;
    for (const auto& message : messages)
        drafts.push_back(stored(message));
    const bool hadDrafts = hasDrafts();
    const bool wasStored
        = m_openForms.removeIf([=](const auto& open) { return open.form == form; });
    if (!drafts.empty())
        m_openForms.append(
            { form, drafts, std::ranges::any_of(messages, &WrittenMessage::hasContent) });
    if (wasStored || !drafts.empty())
        saveOpenForms();
    if (hasDrafts() != hadDrafts)
        touch();
}

void Outbox::saveOpenForms()
{
    if (!m_auth->hasUser() || isDisposed())
        return;
    boost::json::array drafts;
    for (const auto& open : std::as_const(m_openForms))
        drafts.insert(drafts.end(), open.drafts.begin(), open.drafts.end());
    write(OutboxPlace::draftKey,
        drafts.empty()           ? Json()
            : drafts.size() == 1 ? drafts[0]
                                 : Json(drafts),
        !drafts.empty());
}

void Outbox::save()
{
    touch();
    // From the first step of a sign-out on, nothing of the user is written any more.
    if (!m_auth->hasUser() || isDisposed())
        return;
    auto messages = m_ofOthers;
    for (const auto& message : std::as_const(m_waiting))
        messages.push_back(stored(message));
    for (const auto& outgoing : std::as_const(m_outgoing)) {
        if (!outgoing->state().isAccepted)
            messages.push_back(stored(outgoing->unsent()));
    }
    write(OutboxPlace::outboxKey, { { "messages", messages }, { "newest", m_newest } },
        messages.size() > m_ofOthers.size());
}

void Outbox::write(const char* key, const Json& json, bool hasMessages)
{
    const bool isKept = m_place.write(key, json);
    if (hasMessages && std::exchange(m_isKept, isKept) && !isKept)
        warningDialog(forgetfulnessNotice());
}

QCoro::Task<> Outbox::takeOver()
{
    const Call call(this);
    const bool hasLeftSomething = m_place.takeOver();
    if (!m_place.hasOthers())
        m_others.stop();
    if (!hasLeftSomething)
        co_return;
    load();
}

void Outbox::load()
{
    m_hasBegun = false;
    read();
    QMetaObject::invokeMethod(this, &Outbox::begin, Qt::QueuedConnection);
}

void Outbox::read()
{
    if (!m_auth->hasUser())
        return;
    auto left = m_place.read();
    left.append(Json(std::exchange(m_ofOthers, {})));
    const auto isOther = [this](const Json& message) {
        const bool isIt = isOfOtherUser(message);
        if (isIt)
            m_ofOthers.push_back(message);
        return isIt;
    };
    for (const auto& stored : std::as_const(left)) {
        m_newest = std::max(m_newest, valueAt<qint64>(stored, "newest"));
        for (const auto& message : messagesFrom(stored, isOther)) {
            const auto outgoing = take(message);
            if (!outgoing)
                continue;
            m_left.append(outgoing);
            if (!outgoing->reference().isOpen && message.problem.isEmpty())
                outgoing->change([](auto& state) { state.error = endedNotice(); });
        }
    }
}

std::shared_ptr<Outgoing> Outbox::take(const WrittenMessage& message)
{
    if (!message.isUnchanged()) {
        m_waiting.append(message);
        m_waiting.last().reference.reset();
        return nullptr;
    }
    const auto isKnown = [&](const auto& other) {
        return other->written().reference->name == message.reference->name;
    };
    if (std::ranges::any_of(m_outgoing, isKnown))
        return nullptr;
    const auto outgoing = std::make_shared<Outgoing>(message, m_sent);
    outgoing->m_isLeft = true;
    outgoing->change([&](auto& state) {
        // One whose answer was lost is still on its way, as far as anybody knows.
        state.isFinished = !message.reference->isOpen;
        state.isPosted = message.reference->isOpen && !message.sendAt;
        state.error = message.problem;
    });
    m_outgoing.append(outgoing);
    return outgoing;
}

void Outbox::begin()
{
    if (!m_auth->hasUser() || std::exchange(m_hasBegun, true))
        return;
    // Whoever has signed out only to come back still has the same messages.
    if (!m_auth->isNextUser())
        m_newest = std::max(m_newest, m_formerNewest);
    read();
    QStringList unsent;
    for (const auto& outgoing : std::exchange(m_left, {})) {
        if (outgoing->reference().isOpen)
            settle(outgoing, interruptionNotice(), firstPause);
        else if (outgoing->written().problem.isEmpty())
            unsent.append(nameOf(outgoing->written()));
    }
    QStringList lostFiles;
    for (auto& message : m_waiting) {
        for (const auto& name : std::exchange(message.lostFiles, {}))
            lostFiles.append(shortened(name));
    }
    save();
    saveOpenForms();
    m_place.forgetOthers();
    if (!lostFiles.isEmpty())
        warningDialog(lostFilesNotice(lostFiles));
    if (!unsent.isEmpty())
        failedDialog(unsentNotice(unsent));
}

}
