#pragma once

#include "core/state/controller.h"
#include "core/storage/preferences.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// Which features this user has already seen, by their identifiers.
class NewFeaturesNotifier : public Controller {
    Q_OBJECT

public:
    explicit NewFeaturesNotifier(std::shared_ptr<Preferences> preferences);

    Q_INVOKABLE bool isNew(const QString& feature) const { return !m_seen.contains(feature); }
    /// Marks the feature as no longer new, here and after a restart.
    Q_INVOKABLE void markSeen(const QString& feature);

protected:
    void onReset() override;

private:
    std::shared_ptr<Preferences> m_preferences;
    QStringList m_seen;
};

inline const Provider<NewFeaturesNotifier> newFeaturesProvider { "newFeaturesProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<NewFeaturesNotifier>(container.read(preferencesProvider));
    } };

/// One feature as a view follows it:
///
///     NewFeature { id: autoReply; identifier: "auto_reply" }
///     Text { visible: autoReply.isNew }
class NewFeature : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The key of the feature, such as "auto_reply". Without one, nothing is new.
    Q_PROPERTY(QString identifier MEMBER m_identifier NOTIFY changed)
    Q_PROPERTY(bool isNew READ isNew NOTIFY changed)

public:
    explicit NewFeature(QObject* parent = nullptr);

    bool isNew() const;
    Q_INVOKABLE void markSeen();

Q_SIGNALS:
    void changed();

private:
    std::shared_ptr<NewFeaturesNotifier> m_features;
    QString m_identifier;
};

}
