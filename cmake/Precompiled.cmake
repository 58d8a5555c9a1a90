# The headers of Qt, Boost and the standard library, compiled once for the application and its tests.
file(CONFIGURE OUTPUT "${CMAKE_BINARY_DIR}/precompiled.cpp" CONTENT "")
add_library(precompiled OBJECT "${CMAKE_BINARY_DIR}/precompiled.cpp")
target_link_libraries(precompiled PRIVATE
    Qt6::Core Qt6::Gui Qt6::Qml Qt6::Quick Qt6::Network QCoro6::Core QCoro6::Qml Boost::json)
target_compile_options(precompiled PRIVATE "SHELL:-Xclang -fno-pch-timestamp")
# Compiled headers name the folder in which they were made, so the cache of all clones must not hold them.
set_target_properties(precompiled PROPERTIES CXX_COMPILER_LAUNCHER "")
target_precompile_headers(precompiled PRIVATE
    <algorithm> <chrono> <cmath> <functional> <memory> <optional> <ranges> <tuple> <variant>
    <QtCore> <QtGui> <QtQml> <QtQuick> <QtNetwork> <QCoroTask> <boost/json.hpp>)

# ccache takes this file for the content of the compiled headers, which is never the same twice.
file(CONFIGURE OUTPUT "${CMAKE_BINARY_DIR}/CMakeFiles/precompiled.dir/cmake_pch.hxx.pch.sum"
    CONTENT "Qt ${Qt6_VERSION}, QCoro ${QCoro6_VERSION}, Boost ${Boost_VERSION_STRING}, ${CMAKE_CXX_COMPILER_VERSION} ${libraryVersions}")

# Programs are compiled as libraries are, or they could not use the same compiled headers.
set(CMAKE_CXX_COMPILE_OPTIONS_PIE -fPIC)
# The compiled headers are named by an option of the compiler driver, whose path ccache makes relative: so all
# build folders share the cache.
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE>)

function(palindorvex_precompile)
    foreach(target IN LISTS ARGN)
        target_precompile_headers(${target} REUSE_FROM precompiled)
    endforeach()
endfunction()
