#pragma once

#include "features/platform_kit/guides/guide_row.h"

namespace palindorvex::platform_kit {

/// One of the steps, in the row above them.
struct SetupLabel {
    Q_GADGET
    QML_VALUE_TYPE(setupLabel)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(bool isDone MEMBER isDone)
    Q_PROPERTY(bool isCurrent MEMBER isCurrent)
public:
    QString text;
    bool isDone = false;
    bool isCurrent = false;
    bool operator==(const SetupLabel&) const = default;
};

/// Leads through the guides of a messenger, one a step. The last step takes the credential.
///
///     SetupFlow { id: flow; guides: page.guides; hasStepActions: true; canConnect: true }
class SetupFlow : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<palindorvex::platform::Guide> guides MEMBER m_guides NOTIFY changed)
    /// From 1.
    Q_PROPERTY(int step READ step WRITE setStep NOTIFY changed)
    /// Something runs: the step stays.
    Q_PROPERTY(bool isBusy MEMBER m_isBusy NOTIFY changed)
    Q_PROPERTY(bool hasStepActions MEMBER m_hasStepActions NOTIFY changed)
    Q_PROPERTY(bool canConnect MEMBER m_canConnect NOTIFY changed)
    /// The page puts something of its own on whatever step is shown.
    Q_PROPERTY(bool hasContent MEMBER m_hasContent NOTIFY changed)
    Q_PROPERTY(QString error READ error WRITE setError NOTIFY changed)

    Q_PROPERTY(QString progress READ progress NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::platform_kit::SetupLabel> labels READ labels NOTIFY changed)
    Q_PROPERTY(QString heading READ heading NOTIFY changed)
    Q_PROPERTY(QString subtitle READ subtitle NOTIFY changed)
    Q_PROPERTY(QList<palindorvex::platform_kit::GuideRow> rows READ rows NOTIFY changed)
    Q_PROPERTY(bool offersNext READ offersNext NOTIFY changed)
    Q_PROPERTY(bool offersPrevious READ offersPrevious NOTIFY changed)
    Q_PROPERTY(bool offersConnect READ offersConnect NOTIFY changed)
    Q_PROPERTY(bool takesCredential READ takesCredential NOTIFY changed)

public:
    using QObject::QObject;

    int step() const { return std::clamp(m_step, 1, std::max(1, count())); }
    void setStep(int step);
    Q_INVOKABLE void next() { goTo(step() + 1); }
    Q_INVOKABLE void previous() { goTo(step() - 1); }
    /// To the credential, for somebody who has one.
    Q_INVOKABLE void skip() { goTo(count()); }

    QString progress() const;
    QList<SetupLabel> labels() const;
    QString heading() const;
    QString subtitle() const;
    QList<GuideRow> rows() const { return guideRows(guide().content); }
    /// Only on the last step.
    QString error() const;
    void setError(const QString& error);

    bool offersNext() const { return !isLast() && m_hasStepActions && !m_hasContent; }
    bool offersPrevious() const { return step() > 1; }
    bool offersConnect() const { return isLast() && m_canConnect; }
    bool takesCredential() const { return isLast() && !m_hasContent; }

Q_SIGNALS:
    void changed();

private:
    /// What went wrong before is no longer shown.
    void goTo(int step);
    int count() const { return int(m_guides.size()); }
    bool isLast() const { return step() == count(); }
    platform::Guide guide() const { return m_guides.value(step() - 1); }

    QList<platform::Guide> m_guides;
    int m_step = 1;
    bool m_isBusy = false;
    bool m_hasStepActions = false;
    bool m_canConnect = false;
    bool m_hasContent = false;
    QString m_error;
};

}
