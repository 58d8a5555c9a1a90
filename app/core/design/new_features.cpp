#include "core/design/new_features.h"

namespace palindorvex {

namespace {

constexpr auto seenKey = "seen_features";

/// The features that count as seen when the preferences can't be read, so that no introduction
/// comes a second time.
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
    // When the preferences can't be written, the feature still stays seen for this run.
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
