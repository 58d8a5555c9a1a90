#include "core/state/container.h"

namespace palindorvex {

namespace {

Container* theContainer = nullptr;

}

Container::Container()
{
    Q_ASSERT_X(!theContainer, "Container", "one container a run");
    theContainer = this;
}

Container::~Container()
{
    // Later ones were made with earlier ones: the newest goes first.
    while (!m_kept.isEmpty())
        m_kept.removeLast();
    theContainer = nullptr;
}

Container& Container::current()
{
    Q_ASSERT(theContainer);
    return *theContainer;
}

std::shared_ptr<QObject> Container::readObject(const QString& name)
{
    const auto reader = readers().value(name);
    Q_ASSERT_X(reader, "Container", qPrintable("no provider is named " + name));
    return reader ? reader(*this) : nullptr;
}

std::shared_ptr<Container::Hold> Container::hold(
    const char* name, Lifetime lifetime, const std::function<Made()>& make)
{
    if (auto held = find(name))
        return held;
    auto held = std::make_shared<Hold>(make());
    m_holds.insert(name, held);
    if (lifetime == Lifetime::Run)
        m_kept.append(held);
    return held;
}

std::shared_ptr<Container::Hold> Container::find(const char* name) const
{
    return m_holds.value(name).lock();
}

void Container::putInPlace(const char* name, Made made)
{
    auto held = std::make_shared<Hold>(std::move(made));
    m_holds.insert(name, held);
    m_kept.append(std::move(held));
}

QHash<QString, Container::Reader>& Container::readers()
{
    static QHash<QString, Reader> readers;
    return readers;
}

}
