#pragma once

#include "features/platform_kit/guides/guide_row.h"

namespace palindorvex::messengers {

/// One of the steps, as it is shown.
struct SetupStep {
    Q_GADGET
    QML_VALUE_TYPE(setupStep)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString progress MEMBER progress)
    Q_PROPERTY(QString heading MEMBER heading)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
    Q_PROPERTY(QList<palindorvex::platform_kit::GuideRow> rows MEMBER rows)
public:
    /// In the row of all steps.
    QString label;
    QString progress;
    QString heading;
    QString subtitle;
    QList<platform_kit::GuideRow> rows;
    bool operator==(const SetupStep&) const = default;
};

/// Leads through the guides of a messenger, one a step. The last step takes the credential.
/// PlatformSetupFlow is its view.
class SetupFlow : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        QList<palindorvex::platform::Guide> guides READ guides WRITE setGuides NOTIFY guidesChanged)
    Q_PROPERTY(QList<palindorvex::messengers::SetupStep> steps READ steps NOTIFY guidesChanged)
    /// From 1.
    Q_PROPERTY(int step READ step WRITE setStep NOTIFY changed)
    /// Something runs: the step stays.
    Q_PROPERTY(bool isBusy MEMBER m_isBusy NOTIFY changed)
    Q_PROPERTY(bool hasStepActions MEMBER m_hasStepActions NOTIFY changed)
    Q_PROPERTY(bool canConnect MEMBER m_canConnect NOTIFY changed)
    /// The page puts something of its own on whatever step is shown.
    Q_PROPERTY(bool hasContent MEMBER m_hasContent NOTIFY changed)
    Q_PROPERTY(QString error READ error WRITE setError NOTIFY changed)

    Q_PROPERTY(bool offersNext READ offersNext NOTIFY changed)
    Q_PROPERTY(bool offersPrevious READ offersPrevious NOTIFY changed)
    Q_PROPERTY(bool offersConnect READ offersConnect NOTIFY changed)

public:
    using QObject::QObject;

    const QList<platform::Guide>& guides() const { return m_guides; }
    void setGuides(const QList<platform::Guide>& guides);
    QList<SetupStep> steps() const;

    int step() const { return std::clamp(m_step, 1, std::max(1, count())); }
    void setStep(int step);
    Q_INVOKABLE void next() { goTo(step() + 1); }
    Q_INVOKABLE void previous() { goTo(step() - 1); }
    /// To the credential, for somebody who has one.
    Q_INVOKABLE void skip() { goTo(count()); }

    /// Only on the last step.
    QString error() const;
    void setError(const QString& error);

    bool offersNext() const { return !isLast() && m_hasStepActions && !m_hasContent; }
    bool offersPrevious() const { return step() > 1; }
    bool offersConnect() const { return isLast() && m_canConnect; }

Q_SIGNALS:
    void changed();
    void guidesChanged();

private:
    /// What went wrong before is no longer shown.
    void goTo(int step);
    int count() const { return int(m_guides.size()); }
    bool isLast() const { return step() == count(); }

    QList<platform::Guide> m_guides;
    int m_step = 1;
    bool m_isBusy = false;
    bool m_hasStepActions = false;
    bool m_canConnect = false;
    bool m_hasContent = false;
    QString m_error;
};

}
