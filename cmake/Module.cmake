# Makes one part of the application: a static library with a QML module of the same name.
#
#   palindorvex_module(news LINKS platform message)
#
# builds the sources and QML files of the current folder as the target news with the QML module
# Palindorvex.News. A folder without QML files becomes a plain library. What it LINKS, its users get too.
function(palindorvex_module name)
    cmake_parse_arguments(PARSE_ARGV 1 arg "" "URI" "SOURCES;LINKS")
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
    if(arg_SOURCES)
        file(GLOB more CONFIGURE_DEPENDS ${arg_SOURCES})
        list(APPEND sources ${more})
    endif()
    file(GLOB_RECURSE qml CONFIGURE_DEPENDS RELATIVE "${CMAKE_CURRENT_SOURCE_DIR}" *.qml)
    if(NOT arg_URI)
        string(REPLACE "_" ";" words "${name}")
        foreach(word IN LISTS words)
            string(SUBSTRING "${word}" 0 1 first)
            string(SUBSTRING "${word}" 1 -1 rest)
            string(TOUPPER "${first}" first)
            string(APPEND arg_URI "${first}${rest}")
        endforeach()
    endif()

    qt_add_library(${name} STATIC ${sources})
    palindorvex_precompile(${name})
    palindorvex_follow_sources(${name})
    # Headers are named by their path from the source folder; the generated type registration
    # names them by file alone.
    set(folders "")
    foreach(source IN LISTS sources)
        cmake_path(GET source PARENT_PATH folder)
        list(APPEND folders "${folder}")
    endforeach()
    list(REMOVE_DUPLICATES folders)
    target_include_directories(${name} PUBLIC "${CMAKE_SOURCE_DIR}/app" "${CMAKE_SOURCE_DIR}"
        PRIVATE ${folders})
    target_link_libraries(${name} PUBLIC ${arg_LINKS}
        Qt6::Core Qt6::Gui Qt6::Qml Qt6::Quick Qt6::Network QCoro6::Core QCoro6::Qml Boost::json)

    if(NOT qml)
        return()
    endif()
    # All QML files of a module stand side by side in it, whatever their folder here.
    foreach(file IN LISTS qml)
        cmake_path(GET file FILENAME alias)
        set_source_files_properties("${file}" PROPERTIES QT_RESOURCE_ALIAS "${alias}")
        file(STRINGS "${file}" singleton REGEX "^pragma Singleton" LIMIT_COUNT 1)
        if(singleton)
            set_source_files_properties("${file}" PROPERTIES QT_QML_SINGLETON_TYPE TRUE)
        endif()
    endforeach()
    if(CMAKE_BUILD_TYPE STREQUAL "Debug")
        set(cache NO_CACHEGEN)
    endif()
    qt_add_qml_module(${name} URI Palindorvex.${arg_URI} VERSION 1.0
        RESOURCE_PREFIX /qt/qml OUTPUT_DIRECTORY "${CMAKE_BINARY_DIR}/qml/Palindorvex/${arg_URI}"
        QML_FILES ${qml} NO_LINT ${cache})
    set_property(GLOBAL APPEND PROPERTY PALINDORVEX_QML_MODULES ${name})
endfunction()

# Links the modules into a target and lets its QML engine find them.
function(palindorvex_link_modules target)
    get_property(modules GLOBAL PROPERTY PALINDORVEX_QML_MODULES)
    if(ARGN)
        list(REMOVE_DUPLICATES ARGN)
        set(modules ${ARGN})
    endif()
    set(imports "#include <QtPlugin>\n\n")
    foreach(module IN LISTS modules)
        get_target_property(uri ${module} QT_QML_MODULE_URI)
        string(REPLACE "." "_" uri "${uri}")
        string(APPEND imports "Q_IMPORT_PLUGIN(${uri}Plugin)\n")
        target_link_libraries(${target} PRIVATE ${module} ${module}plugin)
    endforeach()
    file(CONFIGURE OUTPUT "${CMAKE_CURRENT_BINARY_DIR}/${target}_imports.cpp" CONTENT "${imports}")
    target_sources(${target} PRIVATE "${CMAKE_CURRENT_BINARY_DIR}/${target}_imports.cpp")
    set_target_properties(${target} PROPERTIES QT_QML_MODULE_NO_IMPORT_SCAN ON)
endfunction()

# CMake runs moc again when a source has changed, but not when one has come or gone.
function(palindorvex_follow_sources target)
    get_target_property(sources ${target} SOURCES)
    set(known_file "${CMAKE_CURRENT_BINARY_DIR}/${target}_sources.txt")
    set(known "")
    if(EXISTS "${known_file}")
        file(READ "${known_file}" known)
    endif()
    if(NOT known STREQUAL sources)
        file(WRITE "${known_file}" "${sources}")
        file(REMOVE "${CMAKE_CURRENT_BINARY_DIR}/${target}_autogen/timestamp")
    endif()
endfunction()
