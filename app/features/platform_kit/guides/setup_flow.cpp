#include "features/platform_kit/guides/setup_flow.h"

#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::platform_kit {

void SetupFlow::setStep(int step)
{
    if (std::exchange(m_step, step) != step)
        Q_EMIT changed();
}

void SetupFlow::goTo(int step)
{
    step = std::clamp(step, 1, std::max(1, count()));
    if (m_isBusy || step == this->step())
        return;
    m_error.clear();
    setStep(step);
}

QString SetupFlow::progress() const
{
    return text("مرحله %1 از %2", "Step %1 of %2").arg(step()).arg(count());
}

QList<SetupLabel> SetupFlow::labels() const
{
    QList<SetupLabel> labels;
    for (int place = 1; place <= count(); ++place)
        labels.append({ platformSetupDisplayText(m_guides[place - 1].label), place < step(),
            place == step() });
    return labels;
}

QString SetupFlow::heading() const
{
    const auto guide = this->guide();
    return platformSetupDisplayText(guide.title.isEmpty() ? guide.label : guide.title);
}

QString SetupFlow::subtitle() const { return platformSetupDisplayText(guide().subtitle); }

QString SetupFlow::error() const
{
    return isLast() ? platformSetupDisplayText(m_error) : QString();
}

void SetupFlow::setError(const QString& error)
{
    m_error = error;
    Q_EMIT changed();
}

}
