/*
 * Starts palindorvex.exe as a process of its own, again and again, and judges it from outside: by
 * its windows, its exit code and the lines found in recordFile. The tests prepare the registry or
 * the environment where they need to, make a Program and compare what takeRecord() returns with
 * the expected lines. Reading the record also empties it, so the order of calls decides which
 * lines a check sees. Mismatches add up in failures, which wmain() turns into the exit code.
 */
#include "record.h"
#include "view_messages.h"

#include <windows.h>

#include <algorithm>
#include <cstdio>
#include <iostream>
#include <sstream>
#include <vector>

namespace {

using Lines = std::vector<std::string>;

int failures = 0;

// Has to stand before expect(). Lines is only another name for a standard vector, so
// argument-dependent lookup searches std alone, and the template finds this operator only because
// it is declared above it.
std::ostream& operator<<(std::ostream& out, const Lines& lines)
{
    for (const auto& line : lines)
        out << "\n    " << line;
    return out;
}

// A mismatch is counted and printed, and the test goes on. Both values must deduce to one type;
// callers whose arguments differ name it, as in expect<LRESULT>(..., 0).
template <typename Value>
void expect(const std::string& what, const Value& actual, const Value& expected)
{
    if (actual == expected)
        return;
    ++failures;
    std::cout << "FAIL " << what << "\n  expected: " << expected << "\n  actual:   " << actual
              << std::endl;
}

/// The calls that the program has made since this was last called.
Lines takeRecord()
{
    Lines lines;
    {
        std::ifstream file(recordFile, std::ios::binary);
        for (std::string line; std::getline(file, line);)
            lines.push_back(line);
    }
    // The block above has closed the file by now; Windows wouldn't delete it while it is open
    // here. If the file doesn't exist, the loop reads nothing and the result is an empty list.
    std::remove(recordFile);
    return lines;
}

// Uses up the whole record, so a second question about the same lines would get false.
bool recordHas(const std::string& line) { return std::ranges::count(takeRecord(), line) > 0; }

// Size first, then place: the area { 40, 50, 940, 650 } becomes "900 x 600 at 40, 50".
std::string asText(const RECT& area)
{
    std::ostringstream text;
    text << area.right - area.left << " x " << area.bottom - area.top << " at " << area.left << ", "
         << area.top;
    return text.str();
}

std::string placeOf(HWND window)
{
    RECT area {};
    GetWindowRect(window, &area);
    return asText(area);
}

std::string clientAreaOf(HWND window)
{
    RECT area {};
    GetClientRect(window, &area);
    // GetClientRect() counts from the window's own corner. This moves both corners, taken as 2
    // points, to screen coordinates, so that the text can be compared with that of placeOf().
    MapWindowPoints(window, nullptr, reinterpret_cast<POINT*>(&area), 2);
    return asText(area);
}

class Program {
public:
    explicit Program(const std::wstring& arguments = {}, DWORD creationFlags = 0)
    {
        // Drops what an earlier program left, so that the record begins with this start.
        takeRecord();
        std::wstring commandLine = L"palindorvex.exe " + arguments;
        STARTUPINFOW startup {};
        startup.cb = sizeof startup;
        // CreateProcessW() may write into the command line, hence the string of its own instead of
        // a literal. The null environment hands down this process's variables, so a test has to
        // set TEST_DPI and the like before it makes a Program.
        if (!CreateProcessW(nullptr, commandLine.data(), nullptr, nullptr, FALSE, creationFlags,
                nullptr, nullptr, &startup, &m_process))
            expect<std::string>("start of the program", "refused", "started");
    }

    ~Program()
    {
        // Only asks for the end, which is why exitCode() waits afterwards. A program that has
        // already ended keeps its exit code.
        TerminateProcess(m_process.hProcess, 99);
        exitCode(); // the next program's window must be the only one
        CloseHandle(m_ready);
        CloseHandle(m_process.hThread);
        CloseHandle(m_process.hProcess);
    }

    // A copy would terminate the same process and close the same handles a second time.
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;

    void waitUntilReady() const
    {
        // A process handle is signalled when the process ends, so a program that dies early ends
        // the wait at once instead of after 20 seconds. Only index 0, the event, counts as
        // success; the end of the process and a timeout both fail the check.
        const HANDLE readyOrEnded[] = { m_ready, m_process.hProcess };
        const DWORD first = WaitForMultipleObjects(2, readyOrEnded, FALSE, 20'000);
        expect("program waits for messages", first == WAIT_OBJECT_0, true);
    }

    // Searched anew at each call among the top-level windows of all processes, so it is null once
    // the window is gone.
    HWND window() const { return FindWindowW(L"PALINDORVEX_WINDOW", L"پالیندورکس"); }
    HWND content() const { return GetWindow(window(), GW_CHILD); }

    // Returns only after the window has handled the message, so a test can look at the record or
    // the window right away.
    LRESULT send(UINT message, WPARAM word = 0, LPARAM longWord = 0) const
    {
        return SendMessageW(window(), message, word, longWord);
    }

    /// Sends a message that carries the address of an area, which has to lie in the program's own
    /// memory.
    LRESULT sendArea(UINT message, const RECT& area) const
    {
        void* const copy = VirtualAllocEx(
            m_process.hProcess, nullptr, sizeof area, MEM_COMMIT | MEM_RESERVE, PAGE_READWRITE);
        WriteProcessMemory(m_process.hProcess, copy, &area, sizeof area, nullptr);
        const LRESULT result = send(message, 0, reinterpret_cast<LPARAM>(copy));
        // The copy can go now, because send() has waited until the message was handled.
        VirtualFreeEx(m_process.hProcess, copy, 0, MEM_RELEASE);
        return result;
    }

    // GetFocus() would tell only of the test's own thread, so the program's first thread is asked.
    bool contentHasFocus() const
    {
        GUITHREADINFO thread {};
        thread.cbSize = sizeof thread;
        GetGUIThreadInfo(m_process.dwThreadId, &thread);
        // Without the first condition, a missing focus and a missing content window would both be
        // null and count as equal.
        return thread.hwndFocus && thread.hwndFocus == content();
    }

    // If the program still runs after 20 seconds, the code is STILL_ACTIVE, 259, which matches
    // neither the 0 nor the 1 that the tests expect.
    int exitCode() const
    {
        WaitForSingleObject(m_process.hProcess, 20'000);
        DWORD code = 0;
        GetExitCodeProcess(m_process.hProcess, &code);
        return static_cast<int>(code);
    }

    int close() const
    {
        // Posted rather than sent, so that the only wait is the limited one in exitCode().
        PostMessageW(window(), WM_CLOSE, 0, 0);
        return exitCode();
    }

private:
    // Resets itself after one successful wait and starts unset. As a member initializer it runs
    // before the constructor's body, so the event exists before the program starts.
    HANDLE m_ready = CreateEventW(nullptr, FALSE, FALSE, readyEvent);
    PROCESS_INFORMATION m_process {};
};

constexpr wchar_t personalization[]
    = L"Software\\Microsoft\\Windows\\CurrentVersion\\Themes\\Personalize";
constexpr wchar_t appsUseLightTheme[] = L"AppsUseLightTheme";

// Writes the four bytes of value under whatever type is given, so a test can also store a value of
// the wrong type.
void chooseTheme(DWORD type, DWORD value)
{
    RegSetKeyValueW(
        HKEY_CURRENT_USER, personalization, appsUseLightTheme, type, &value, sizeof value);
}

void forgetTheme() { RegDeleteKeyValueW(HKEY_CURRENT_USER, personalization, appsUseLightTheme); }

/// Lets Wine place windows by itself: no window manager runs in the virtual display, and Wine would
/// wait for its answers.
void placeWindowsWithoutManager()
{
    constexpr wchar_t no[] = L"N";
    // The size of a REG_SZ value includes the closing zero: two characters, 4 bytes.
    RegSetKeyValueW(
        HKEY_CURRENT_USER, L"Software\\Wine\\X11 Driver", L"Managed", REG_SZ, no, sizeof no);
}

void startsTheEngineAndShowsItsFirstFrame()
{
    chooseTheme(REG_DWORD, 0);
    // Three arguments: one with a space inside quotes, one plain and an empty one, which must
    // still arrive, as the line "argument " with nothing after it.
    const Program program(L"\"سلام دنیا\" --name=کیان \"\"");
    program.waitUntilReady();

    RECT client {};
    GetClientRect(program.window(), &client);
    expect("start", takeRecord(),
        Lines {
            "dark title bar",
            "engine started in data",
            "view of " + std::to_string(client.right) + " x " + std::to_string(client.bottom),
            "argument سلام دنیا",
            "argument --name=کیان",
            "argument ",
            "plug-in deep links as DeepLinksPlugin",
            "plug-in audio playback as AudioPlaybackPlugin",
            "plug-in emoji picker as EmojiPickerPlugin",
            "plug-in file selection as FileSelectionPlugin",
            "plug-in push core as PushCorePlugin",
            "plug-in secure storage as SecureStoragePlugin",
            "plug-in permissions as PermissionsPlugin",
            "plug-in audio recording as AudioRecordingPlugin",
            "plug-in URL launching as UrlLaunchingPlugin",
            "plug-in video playback as VideoPlaybackPlugin",
            "redraw",
        });
    expect("icon", SendMessageW(program.content(), topLevelIcon, 0, 0) != 0, true);
    expect("content fills the window", placeOf(program.content()), clientAreaOf(program.window()));

    // The window has to stay hidden until its content has drawn, so the same question is asked on
    // both sides of drawFrame.
    expect("visible before the first frame", IsWindowVisible(program.window()), FALSE);
    SendMessageW(program.content(), drawFrame, 0, 0);
    expect("visible after the first frame", IsWindowVisible(program.window()), TRUE);

    expect("exit code after closing", program.close(), 0);
    expect("close", takeRecord(), Lines { "engine shut down" });
}

// 1280 x 720 at 10, 10 grows by dpi / 96. At 120 that is 1.25: 1600 x 900, and 12.5 is cut to 12.
// At 288 it is 3: the width would be 3840, but from 30 on only 2600 - 30 = 2570 fit.
void scalesWithTheMonitor()
{
    struct Case {
        const wchar_t* dpi;
        std::string place;
    };
    // The display of tests/wine is 2600 pixels wide, and the last window ends there.
    const Case cases[] = {
        { L"96", "1280 x 720 at 10, 10" },
        { L"120", "1600 x 900 at 12, 12" },
        { L"144", "1920 x 1080 at 15, 15" },
        { L"288", "2570 x 2160 at 30, 30" },
    };
    for (const auto& [dpi, place] : cases) {
        SetEnvironmentVariableW(L"TEST_DPI", dpi);
        const Program program;
        program.waitUntilReady();
        expect("place", placeOf(program.window()), place);
    }
    // Null removes the variable; otherwise the programs of later tests would inherit it.
    SetEnvironmentVariableW(L"TEST_DPI", nullptr);
}

void answersTheSystem()
{
    const Program program;
    program.waitUntilReady();
    // The first frame shows the window, on which the checks of visibility below depend.
    SendMessageW(program.content(), drawFrame, 0, 0);
    const HWND window = program.window();

    const RECT suggested { 40, 50, 940, 650 };
    expect<LRESULT>("DPI change", program.sendArea(WM_DPICHANGED, suggested), 0);
    expect("place after the DPI change", placeOf(window), asText(suggested));
    expect("content after the DPI change", placeOf(program.content()), clientAreaOf(window));

    // Measured before minimising, because the content must keep this size while its window is an
    // icon.
    RECT filled {};
    GetClientRect(window, &filled);
    ShowWindow(window, SW_MINIMIZE);
    RECT kept {};
    GetClientRect(program.content(), &kept);
    expect("content of the minimised window", asText(kept), asText(filled));
    // A minimised window still counts as visible to IsWindowVisible(), so FALSE means that the
    // content itself has been hidden.
    expect("content is shown while minimised", IsWindowVisible(program.content()), FALSE);
    ShowWindow(window, SW_RESTORE);
    expect("content is shown after restoring", IsWindowVisible(program.content()), TRUE);

    for (const WPARAM activation : { WA_ACTIVE, WA_INACTIVE }) {
        // Without this step the focus could simply have stayed where it was, and the check after
        // WM_ACTIVATE would prove nothing. Even WA_INACTIVE must bring it back.
        SendMessageW(program.content(), giveFocusAway, 0, 0);
        expect("focus given away", program.contentHasFocus(), false);
        program.send(WM_ACTIVATE, activation);
        expect("focus after an activation message", program.contentHasFocus(), true);
    }

    takeRecord();
    program.send(WM_FONTCHANGE);
    expect("font change", takeRecord(), Lines { "fonts reloaded" });
    // The engine's answer has to come back unchanged, and the program must not reload the fonts as
    // it did for the unclaimed message.
    expect<LRESULT>("message that the engine claims", program.send(WM_FONTCHANGE, claimedByEngine),
        claimedByEngine);
    expect("after the engine's claim", takeRecord(), Lines {});

    // An open file dialog disables the window.
    EnableWindow(window, FALSE);
    // close() wouldn't do here: it waits for an end that must not come.
    program.send(WM_CLOSE);
    expect("window behind a file dialog after its close message", IsWindow(window), TRUE);
}

void followsTheTheme()
{
    const Program program;
    program.waitUntilReady();

    struct Case {
        std::string name;
        void (*choose)();
        Lines titleBar;
    };
    // A missing value or one of the wrong type must leave the title bar alone, hence the empty
    // lists.
    const Case cases[] = {
        { "light", [] { chooseTheme(REG_DWORD, 1); }, { "light title bar" } },
        { "dark", [] { chooseTheme(REG_DWORD, 0); }, { "dark title bar" } },
        { "never chosen", forgetTheme, {} },
        { "of another type", [] { chooseTheme(REG_BINARY, 0); }, {} },
    };
    for (const auto& [name, choose, titleBar] : cases) {
        choose();
        // Removes older lines, in the first round those of the start, so that only the answer to
        // the message is compared.
        takeRecord();
        program.send(WM_DWMCOLORIZATIONCOLORCHANGED);
        expect("theme " + name, takeRecord(), titleBar);
    }
    forgetTheme();
}

void failsWithoutEngineOrView()
{
    for (const wchar_t* missing : { L"engine", L"view" }) {
        SetEnvironmentVariableW(L"TEST_MISSING", missing);
        const Program program;
        // There is no waitUntilReady() before this, since the program is expected to end without
        // getting that far.
        expect("exit code of a failed start", program.exitCode(), 1);
        expect(
            "shut down after a failed start", takeRecord().back(), std::string("engine shut down"));
    }
    SetEnvironmentVariableW(L"TEST_MISSING", nullptr);
}

/// Whether the program, started under a debugger, opened a console of its own.
bool opensConsoleUnderDebugger()
{
    // The program is started detached, because Wine hands the console down even to a program with
    // windows.
    const Program program({}, DEBUG_ONLY_THIS_PROCESS | DETACHED_PROCESS);
    DEBUG_EVENT event {};
    // Each event holds the program until it is continued, so the loop has to run until the exit
    // event, which is continued as well before the loop ends. Exceptions are left to the program
    // itself.
    while (WaitForDebugEvent(&event, 20'000)) {
        ContinueDebugEvent(event.dwProcessId, event.dwThreadId, DBG_EXCEPTION_NOT_HANDLED);
        if (event.dwDebugEventCode == EXIT_PROCESS_DEBUG_EVENT)
            break;
    }
    return recordHas("output on a new console");
}

void leavesItToTheProgramThatRuns()
{
    SetEnvironmentVariableW(L"TEST_RUNNING", L"yes");
    const Program program;
    expect("exit code of a second start", program.exitCode(), 0);
    // The record is compared as a whole, so this also shows that no engine was started.
    expect("second start", takeRecord(), Lines { "running program brought forward" });
    SetEnvironmentVariableW(L"TEST_RUNNING", nullptr);
}

void opensConsoleOnlyWhereNoneIs()
{
    SetEnvironmentVariableW(L"TEST_MISSING", L"engine"); // ends the program after its start
    // Takes the console from the test, which is the program's parent; AllocConsole() then gives it
    // a new one. The program starts detached both times, so only the parent's state differs.
    FreeConsole();
    expect("own console without a parent's", opensConsoleUnderDebugger(), true);
    AllocConsole();
    expect("own console beside a parent's", opensConsoleUnderDebugger(), false);
    SetEnvironmentVariableW(L"TEST_MISSING", nullptr);
}

}

int wmain()
{
    // Comes first, so that the setting is there before any program opens a window.
    placeWindowsWithoutManager();
    startsTheEngineAndShowsItsFirstFrame();
    scalesWithTheMonitor();
    answersTheSystem();
    followsTheTheme();
    failsWithoutEngineOrView();
    leavesItToTheProgramThatRuns();
    opensConsoleOnlyWhereNoneIs();
    std::cout << (failures ? "failed" : "passed") << std::endl;
    return failures ? 1 : 0;
}
