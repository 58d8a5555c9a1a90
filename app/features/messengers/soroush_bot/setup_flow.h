#pragma once

#include "features/platform_kit/guides/guide_row.h"

namespace palindorvex::messengers {

/// The texts and rows with which one step is shown.
struct SetupStep {
    Q_GADGET
    QML_VALUE_TYPE(setupStep)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString progress MEMBER progress)
    Q_PROPERTY(QString heading MEMBER heading)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
    Q_PROPERTY(QList<palindorvex::platform_kit::GuideRow> rows MEMBER rows)
public:
    /// The step's short name in the row of all steps.
    QString label;
    QString progress;
    QString heading;
    QString subtitle;
    QList<platform_kit::GuideRow> rows;
    bool operator==(const SetupStep&) const = default;
};

/// Leads through the guides for connecting a messenger, one in each step. The last step takes the
/// token. PlatformSetupFlow is its view.
class SetupFlow : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        QList<palindorvex::platform::Guide> guides READ guides WRITE setGuides NOTIFY guidesChanged)
    Q_PROPERTY(QList<palindorvex::messengers::SetupStep> steps READ steps NOTIFY guidesChanged)
    /// The number of the current step, from 1 on.
    Q_PROPERTY(int step READ step WRITE setStep NOTIFY changed)
    /// Whether a request is running. Meanwhile the step can't be left.
    Q_PROPERTY(bool isBusy MEMBER m_isBusy NOTIFY changed)
    Q_PROPERTY(bool hasStepActions MEMBER m_hasStepActions NOTIFY changed)
    Q_PROPERTY(bool canConnect MEMBER m_canConnect NOTIFY changed)
    /// Whether the page shows content of its own in every step.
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
    /// Goes to the last step at once, for somebody who has a token already.
    Q_INVOKABLE void skip() { goTo(count()); }

    /// The error of the last try to connect. Only the last step shows it.
    QString error() const;
    void setError(const QString& error);

    bool offersNext() const { return !isLast() && m_hasStepActions && !m_hasContent; }
    bool offersPrevious() const { return step() > 1; }
    bool offersConnect() const { return isLast() && m_canConnect; }

Q_SIGNALS:
    void changed();
    void guidesChanged();

private:
    /// Goes to a step and removes the error.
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
