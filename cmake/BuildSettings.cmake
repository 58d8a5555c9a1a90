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
set(PALINDORVEX_GATEWAY_URL "https://tovmirel.example" CACHE STRING
    "Address of the gateway's web site, where users of Eitaa channels sign up")
set(PALINDORVEX_STATUS_URL "" CACHE STRING "Address of the page that tells of outages; without one, the site's")
set(PALINDORVEX_STORE "windows" CACHE STRING "The store kind of this build")
set(PALINDORVEX_INSTAGRAM_SIGN_IN_HOSTS "www.instagram.com;api.instagram.com;www.facebook.com" CACHE STRING
    "Hosts where the user may sign in to Instagram; one with a leading dot stands for all hosts below it")
set(PALINDORVEX_BAZAAR_HOST "" CACHE STRING "Host of Cafe Bazaar's web site, whose links to this program ask for a review")
set(PALINDORVEX_MYKET_HOST "" CACHE STRING "The same of Myket")
set(PALINDORVEX_STORE_ID "" CACHE STRING "This program's identifier in both stores")

if(NOT PALINDORVEX_API_URL)
    message(FATAL_ERROR "Name the service: cmake --preset release -D PALINDORVEX_API_URL=https://…")
endif()
foreach(site DOWNLOAD SITE)
    if(NOT PALINDORVEX_${site}_URL)
        set(PALINDORVEX_${site}_URL "${PALINDORVEX_API_URL}")
    endif()
endforeach()
if(NOT PALINDORVEX_STATUS_URL)
    set(PALINDORVEX_STATUS_URL "${PALINDORVEX_SITE_URL}")
endif()
