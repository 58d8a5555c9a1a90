#pragma once

#include <QSemaphore>
#include <QThreadPool>

#include <memory>

namespace palindorvex {

/// Holds back what the program does in other threads, such as reading a file, for as long as this
/// lives. On a quick machine that is over before a test can look at it.
class HeldThreads {
public:
    HeldThreads()
    {
        m_pool.setMaxThreadCount(1);
        const auto isHeld = std::make_shared<QSemaphore>();
        m_pool.start([isHeld, end = m_end] {
            isHeld->release();
            end->acquire();
        });
        isHeld->acquire();
    }
    ~HeldThreads()
    {
        m_end->release();
        m_pool.setMaxThreadCount(m_usualCount);
    }
    HeldThreads(const HeldThreads&) = delete;

private:
    QThreadPool& m_pool = *QThreadPool::globalInstance();
    const int m_usualCount = m_pool.maxThreadCount();
    const std::shared_ptr<QSemaphore> m_end = std::make_shared<QSemaphore>();
};

}
