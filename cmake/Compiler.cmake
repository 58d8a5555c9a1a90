# The compiled headers (Precompiled.cmake) are made in Clang's way.
if(CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
    message(FATAL_ERROR "Use Clang: cmake --preset dev")
endif()

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_POSITION_INDEPENDENT_CODE ON)
set(CMAKE_CXX_VISIBILITY_PRESET hidden)
set(CMAKE_VISIBILITY_INLINES_HIDDEN ON)

add_compile_options(-Wall -Wextra -Wno-missing-field-initializers)
add_compile_definitions(QT_NO_KEYWORDS $<$<CONFIG:Release>:QT_NO_DEBUG_OUTPUT>)
if(WIN32)
    # As much as the main thread has on Linux; Windows would give it an eighth.
    add_link_options(-Wl,--stack,8388608)
else()
    add_link_options(-fuse-ld=lld)
endif()

if(PALINDORVEX_SANITIZE)
    add_compile_options(-fsanitize=address,undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()

# The versions of the installed libraries are part of each compiler command. The headers of a new version may
# be older than the files that were built with the former ones, which then would not be built again.
if(EXISTS /var/lib/dpkg/status)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS /var/lib/dpkg/status)
    file(STRINGS "${CMAKE_SOURCE_DIR}/packages.txt" packages REGEX "^[^#]")
    string(REGEX MATCHALL "[^ ;]+-dev" packages "${packages}")
    execute_process(COMMAND dpkg-query --show ${packages} OUTPUT_VARIABLE libraryVersions ERROR_QUIET)
    string(MD5 libraryVersions "${libraryVersions}")
    add_compile_definitions("PALINDORVEX_LIBRARIES=${libraryVersions}")
endif()

# One cache serves every build folder and every clone: paths are kept relative to the source.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER "${CMAKE_COMMAND}" -E env
        "CCACHE_BASEDIR=${CMAKE_SOURCE_DIR}" CCACHE_NOHASHDIR=1
        CCACHE_PCH_EXTSUM=1 CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
        "${CCACHE}")
    set(CMAKE_C_COMPILER_LAUNCHER "${CMAKE_CXX_COMPILER_LAUNCHER}")
endif()
