#include "features/message/sending/outbox_place.h"

#include <QDir>
#include <QStandardPaths>

namespace palindorvex::message {

namespace {

/// More programs than this share the last place.
constexpr int places = 8;

std::unique_ptr<QLockFile> lockOf(int number)
{
    const QDir folder(QStandardPaths::writableLocation(QStandardPaths::AppLocalDataLocation));
    folder.mkpath(".");
    auto lock = std::make_unique<QLockFile>(folder.filePath(QString("outbox_%1.lock").arg(number)));
    // However long the program runs: only its end sets the place free.
    lock->setStaleLockTime(0);
    return lock;
}

QString keyIn(int number, const char* key)
{
    return number ? QString("%1_%2").arg(key).arg(number) : QString(key);
}

}

OutboxPlace::OutboxPlace(std::shared_ptr<Preferences> preferences)
    : m_preferences(std::move(preferences))
    , m_own { 0, lockOf(0) }
{
    // Where nothing can be locked, there is one place for all.
    while (!m_own.lock->tryLock(0) && m_own.lock->error() == QLockFile::LockFailedError
        && m_own.number + 1 < places)
        m_own = { m_own.number + 1, lockOf(m_own.number + 1) };
    m_unread.append(m_own.number);
    for (int number = 0; number < m_own.number; ++number)
        m_others.append(number);
    lookForOthers();
    takeOver();
}

void OutboxPlace::lookForOthers()
{
    QSettings().sync();
    for (int number = 0; number < places; ++number) {
        if (!isTaken(number) && !m_others.contains(number) && isUsed(number))
            m_others.append(number);
    }
}

bool OutboxPlace::isTaken(int number) const
{
    const auto isIt = [=](const Place& place) { return place.number == number; };
    return isIt(m_own) || std::ranges::any_of(m_abandoned, isIt);
}

bool OutboxPlace::isUsed(int number) const
{
    return m_preferences->value(keyIn(number, outboxKey)).isValid()
        || m_preferences->value(keyIn(number, draftKey)).isValid();
}

bool OutboxPlace::takeOver()
{
    const auto known = m_abandoned.size();
    m_others.removeIf([this](int number) {
        auto lock = lockOf(number);
        if (!lock->tryLock(0))
            return lock->error() != QLockFile::LockFailedError;
        // What it has stored at its end.
        QSettings().sync();
        if (isUsed(number)) {
            m_abandoned.push_back({ number, std::move(lock) });
            m_unread.append(number);
        }
        return true;
    });
    return m_abandoned.size() > known;
}

QList<Json> OutboxPlace::read()
{
    const auto unread = std::exchange(m_unread, {});
    QList<Json> all;
    for (const auto* key : { outboxKey, draftKey }) {
        for (const int number : unread)
            all.append(parseJson(m_preferences->value(keyIn(number, key)).toString().toUtf8()));
    }
    return all;
}

bool OutboxPlace::write(const char* key, const Json& json)
{
    const auto place = keyIn(m_own.number, key);
    if (!json.is_null())
        return m_preferences->setValue(place, QString::fromUtf8(toBytes(json)));
    return !m_preferences->value(place).isValid() || m_preferences->remove(place);
}

void OutboxPlace::giveBack()
{
    m_unread.clear();
    m_abandoned.clear();
}

void OutboxPlace::forgetOthers()
{
    for (const auto& place : m_abandoned) {
        for (const auto* key : { outboxKey, draftKey })
            m_preferences->remove(keyIn(place.number, key));
    }
    m_abandoned.clear();
}

}
