#pragma once

#include <windows.h>

// What the test asks of the recording engine, over the window of its view.
inline constexpr UINT drawFrame = WM_APP + 1;
inline constexpr UINT giveFocusAway = WM_APP + 2;
inline constexpr UINT topLevelIcon = WM_APP + 3; // other processes can't ask for it

/// The engine claims each top-level message with this word parameter and answers with it.
inline constexpr WPARAM claimedByEngine = 4242;

/// Set by the engine once the program has started it and waits for messages.
inline constexpr wchar_t readyEvent[] = L"PalindorvexRunnerTestReady";
