#include "core/design/new_features.h"

namespace palindorvex {

namespace {

constexpr auto seenKey = "seen_features";

/// Where nobody knows what the user has seen, the introductions stay away.
const QStringList seenByDefault { "chat_rooms", "multi_autosend", "multi_autosend_card",
    "api_site_connection", "auto_reply", "auto_reply_intro", "autosend_intro" };

}

NewFeaturesNotifier::NewFeaturesNotifier(std::shared_ptr<Preferences> preferences)
    : m_preferences(std::move(preferences))
    , m_seen(m_preferences->isReadable() ? m_preferences->value(seenKey).toStringList()
                                         : seenByDefault)
{
    m_seen.removeDuplicates();
}

void NewFeaturesNotifier::markSeen(const QString& feature)
{
    if (!isNew(feature))
        return;
    m_seen.append(feature);
    touch();
    // Where it can't be stored, it stays seen for this run.
    m_preferences->setValue(seenKey, m_seen);
}

void NewFeaturesNotifier::onReset() { m_seen.clear(); }

NewFeature::NewFeature(QObject* parent)
    : QObject(parent)
    , m_features(Container::current().read(newFeaturesProvider))
{
    connect(m_features.get(), &Controller::changed, this, &NewFeature::changed);
}

bool NewFeature::isNew() const
{
    return !m_identifier.isEmpty() && m_features->isNew(m_identifier);
}

void NewFeature::markSeen() { m_features->markSeen(m_identifier); }

}
