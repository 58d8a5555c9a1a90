#pragma once

#include <windows.h>

// Messages by which the test asks something of the recording engine. It sends them to the window of
// the engine's view.
inline constexpr UINT drawFrame = WM_APP + 1;
inline constexpr UINT giveFocusAway = WM_APP + 2;
inline constexpr UINT topLevelIcon = WM_APP + 3; // other processes can't ask for it

/// The engine claims each top-level message with this word parameter and answers with it.
inline constexpr WPARAM claimedByEngine = 4242;

/// The name of the event that the engine sets once the program has started it and waits for
/// messages.
inline constexpr wchar_t readyEvent[] = L"PalindorvexRunnerTestReady";
