#!/bin/sh
# Runs a Windows program in a virtual display; whatever it started ends with it.
export WINEARCH=win64 WINEDEBUG=-all
# No questions about runtimes to download; the program's own folder may replace the window manager.
export WINEDLLOVERRIDES='mscoree,mshtml=;winemenubuilder.exe=;dwmapi=n,b'

exec xvfb-run -a -s '-screen 0 2560x1440x24' sh -c '
    timeout 90 "$WINE" "$@"
    result=$?
    "$WINESERVER" -k
    "$WINESERVER" -w
    exit $result
' sh "$@"
