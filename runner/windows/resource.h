#pragma once

// Read by the resource compiler too, which knows only macros.
#define PALINDORVEX_ICON 101
