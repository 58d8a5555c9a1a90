# What one build of the client is fixed to. Nothing of it comes from environment variables.
option(PALINDORVEX_STAND_IN "Build the tests and talk to the local stand-in of the service" ON)
option(PALINDORVEX_SANITIZE "Build with AddressSanitizer and UBSan" OFF)

# Each build folder has a stand-in port of its own, so that several can run side by side.
string(MD5 folderHash "${CMAKE_BINARY_DIR}")
string(SUBSTRING "${folderHash}" 0 6 folderHash)
math(EXPR PALINDORVEX_STAND_IN_PORT "20000 + 0x${folderHash} % 20000")

if(PALINDORVEX_STAND_IN)
    set(serviceDefault "http://127.0.0.1:${PALINDORVEX_STAND_IN_PORT}")
endif()
set(PALINDORVEX_API_URL "${serviceDefault}" CACHE STRING "Address of the service's interface, without a path")
set(PALINDORVEX_DOWNLOAD_URL "${serviceDefault}" CACHE STRING "Address of the download site")
set(PALINDORVEX_SITE_URL "${serviceDefault}" CACHE STRING "Address of the product's web site")
set(PALINDORVEX_STORE "windows" CACHE STRING "The store kind of this build")
set(PALINDORVEX_INSTAGRAM_SIGN_IN_HOSTS "www.instagram.com;api.instagram.com;www.facebook.com" CACHE STRING
    "Hosts where the user may sign in to Instagram; one with a leading dot stands for all hosts below it")

if(NOT PALINDORVEX_API_URL)
    message(FATAL_ERROR "Name the service: cmake --preset release -D PALINDORVEX_API_URL=https://…")
endif()
foreach(site DOWNLOAD SITE)
    if(NOT PALINDORVEX_${site}_URL)
        set(PALINDORVEX_${site}_URL "${PALINDORVEX_API_URL}")
    endif()
    # Pages and files lie below it, whatever path it has itself.
    string(REGEX REPLACE "/+$" "" address "${PALINDORVEX_${site}_URL}")
    set(PALINDORVEX_${site}_URL "${address}/")
endforeach()
