#pragma once

#include "common/failure.h"

#include <variant>

namespace palindorvex {

/// A value, or the reason why there is none. Test it before reading either side.
template <class T, class E = Failure> class [[nodiscard]] Result {
public:
    Result(T value)
        : m_side(std::in_place_index<0>, std::move(value))
    {
    }
    Result(E error)
        : m_side(std::in_place_index<1>, std::move(error))
    {
    }

    explicit operator bool() const { return m_side.index() == 0; }
    const T& operator*() const& { return std::get<0>(m_side); }
    T& operator*() & { return std::get<0>(m_side); }
    T&& operator*() && { return std::get<0>(std::move(m_side)); }
    const T* operator->() const { return &std::get<0>(m_side); }
    T* operator->() { return &std::get<0>(m_side); }
    const E& error() const { return std::get<1>(m_side); }

private:
    std::variant<T, E> m_side;
};

/// What every operation of a service returns.
template <class T> using ServiceResult = Result<T, Failure>;

/// The value of an operation that only confirms.
struct Done {
    bool operator==(const Done&) const = default;
};

}
