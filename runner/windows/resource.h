#pragma once

// The resource compiler reads this file too, and knows only macros.
#define PALINDORVEX_ICON 101
