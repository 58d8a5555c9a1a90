#!/bin/sh
# Runs a Windows program in a virtual display; whatever it started ends with it.
export WINEARCH=win64 WINEDEBUG=-all
# Wine asks for no runtimes to download, and takes dwmapi.dll from the program's own folder.
export WINEDLLOVERRIDES='mscoree,mshtml=;winemenubuilder.exe=;dwmapi=n,b'

exec xvfb-run -a -s '-screen 0 2560x1440x24' sh -c '
    timeout 90 "$WINE" "$@"
    result=$?
    "$WINESERVER" -k
    "$WINESERVER" -w
    exit $result
' sh "$@"
