#include "features/messengers/soroush_bot/setup_flow.h"

#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::messengers {

using namespace platform_kit;

void SetupFlow::setGuides(const QList<platform::Guide>& guides)
{
    if (std::exchange(m_guides, guides) == guides)
        return;
    Q_EMIT guidesChanged();
    Q_EMIT changed();
}

QList<SetupStep> SetupFlow::steps() const
{
    QList<SetupStep> steps;
    for (const auto& guide : m_guides) {
        steps.append({
            .label = platformSetupDisplayText(guide.label),
            .progress = text("مرحله %1 از %2", "Step %1 of %2").arg(steps.size() + 1).arg(count()),
            .heading = platformSetupDisplayText(guide.title.isEmpty() ? guide.label : guide.title),
            .subtitle = platformSetupDisplayText(guide.subtitle),
            .rows = guideRows(guide.content),
        });
    }
    return steps;
}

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
