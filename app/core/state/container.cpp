/*
 * Finds objects by their provider's name through weak references, so an object lives only as long
 * as somebody holds it. For Run and Session the container is itself such a holder, through m_kept.
 * A sign-out resets the objects of the session but doesn't drop them.
 */
#include "core/state/container.h"

#include <QSet>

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
    // Objects use those that were made before them, so the newest goes first.
    while (!m_kept.isEmpty())
        m_kept.removeLast();
    // Comes after the loop, so objects that are being disposed can still call current().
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
    // A Watched object whose last holder has gone is expired here, and is made anew below.
    if (auto held = find(name))
        return held;
    // make() may read other providers. Their objects enter m_kept before this one does, and the
    // destructor's order rests on that.
    auto held = std::make_shared<Hold>(make());
    if (lifetime != Lifetime::Own)
        m_holds.insert(name, held);
    keep(held, lifetime);
    return held;
}

void Container::keep(const std::shared_ptr<Hold>& held, Lifetime lifetime)
{
    if (lifetime == Lifetime::Run || lifetime == Lifetime::Session)
        m_kept.append(held);
    if (lifetime == Lifetime::Session)
        m_ofSession.append(held);
}

void Container::endSession()
{
    // A copy, since a reset may make another object of the session. That one is new, and needs no
    // reset.
    const auto ofSession = m_ofSession;
    for (const auto& weak : ofSession) {
        if (const auto held = weak.lock(); held && held->disposable)
            held->disposable->reset();
    }
}

std::shared_ptr<Container::Hold> Container::find(const char* name) const
{
    return m_holds.value(name).lock();
}

void Container::putInPlace(const char* name, Lifetime lifetime, Made made)
{
    auto held = std::make_shared<Hold>(std::move(made));
    m_holds.insert(name, held);
    // Watched and Own are kept for the run here, since m_holds alone would let the object go at
    // once.
    keep(held, lifetime == Lifetime::Session ? lifetime : Lifetime::Run);
}

bool Container::isNewName(const char* name)
{
    static QSet<QByteArray> names;
    const bool isNew = !names.contains(name);
    names.insert(name);
    return isNew;
}

QHash<QString, Container::Reader>& Container::readers()
{
    // Made at the first call, so providers can register during static initialisation in whatever
    // order they come.
    static QHash<QString, Reader> readers;
    return readers;
}

}
