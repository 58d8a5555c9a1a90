/*
 * Joins the console of the parent process, or, under a debugger, opens a new one and points both
 * output streams at it.
 */
#include "runner/windows/console.h"

#include "engine/embedding.h"

#include <windows.h>

#include <cstdio>
#include <io.h>
#include <ios>

namespace palindorvex::runner {

namespace {

void reopenOnConsole(std::FILE* stream, int descriptor)
{
    if (!std::freopen("CONOUT$", "w", stream))
        _dup2(_fileno(stdout), descriptor);
}

void openConsole()
{
    if (!AllocConsole())
        return;
    reopenOnConsole(stdout, 1);
    // This comes after stdout, whose descriptor is copied when stderr can't be reopened.
    reopenOnConsole(stderr, 2);
    std::ios::sync_with_stdio();
    engine::resyncOutputStreams();
}

}

void prepareConsole()
{
    if (!AttachConsole(ATTACH_PARENT_PROCESS) && IsDebuggerPresent())
        openConsole();
}

}
