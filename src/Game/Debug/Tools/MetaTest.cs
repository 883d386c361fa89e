using Game;
using Game.UI2;
using Item = Game.KitItemsListData.Item;

namespace MetaDebug;

/// <summary>
/// Tests the account's requests to the meta server. Each test is a queue of commands; the next one starts when the
/// previous one has its response.
/// </summary>
public sealed partial class MetaTest : SingletonCrossSceneAutoCreate<MetaTest>
{
    private const string Passed = "[OK] ";
    private const string Failed = "[!!] ";
    private const int DaysTested = 8;

    private static readonly Color ErrorColor = new(1, 1, 0);

    private readonly Queue<MetaTestCmd> commandsToRun = [];
    private readonly List<string> testLog = [];
    private readonly List<string> testCallLog = [];
    private readonly OrderedDictionary<string, List<string>> TestLogs = [];
    private string currentTest = "";
    private int numErrorsInTest;
    private int numErrorsInTotal;
    private int testLogStart;
    private int testNum;
    private int numTestsPassed;
    private int numTestsFailed;
    private float metaDebugHeight = 400;
    private bool _isVisible;

    /// <summary>Responses to earlier runs are ignored.</summary>
    private int _run;

    public void Show() => _isVisible = true;

    protected override void OnOverlay()
    {
        if (!_isVisible || !UIManager.EnableDebugUI)
            return;
        float width = App.ScreenSize.X;
        Rect area = new(width * 0.1f, 50, width * 0.8f, metaDebugHeight);
        Panes.DrawModal(area);
        LinePrinter printer = new(area);
        MetaTestMain(printer);
        metaDebugHeight = printer.GetHeightOfContent() + 10;
    }

    public void MetaTestMain(LinePrinter lp)
    {
        lp.Print("Meta Tester / Debugger");
        lp.Print("");
        lp.StartToggleButtons(3);
        if (lp.ToggleActionButton("Begin Tests"))
            Test_DailyBonus();
        if (lp.ToggleActionButton("Test Migration"))
            Test_Migration_SL_to_Release();
        if (lp.ToggleActionButton("Close"))
        {
            Object.Destroy();
            return;
        }
        lp.StartToggleButtons(TestLogs.Count, 3);
        foreach ((string title, List<string> lines) in TestLogs)
            if (lp.ToggleActionButton($"{title} log"))
            {
                testLog.Clear();
                testLog.Add($"{title} log:");
                testLog.AddRange(lines);
            }
        lp.EndLine();
        if (testLog.Count > 0)
        {
            lp.Print($"Current test: {currentTest}; num errors: {numErrorsInTest}");
            lp.Print("");
        }
        foreach (string line in testLog)
            if (line.StartsWith(Passed))
                lp.Print(line);
            else if (line.StartsWith(Failed))
                lp.Print(line, ErrorColor);
    }

    public void Test_DailyBonus()
    {
        PrepareTest();
        Add(new CmdSetTestName("Daily Bonus"));
        Add(new CmdDebugAction("reset_account", "reset_account", true));
        for (int day = 1; day <= DaysTested; day++)
        {
            Add(new CmdDebugAction("next daily bonus", "next_daily_reward", true));
            Add(new CmdClaimDailyReward(day));
        }
        Add(new CmdEndTest());
        NextCmd();
    }

    public void Test_Migration_SL_to_Release()
    {
        PrepareTest();
        Add(new CmdSetTestName("Migration Test - Hero"));
        Add(new CmdCheatUnlockHero());
        Add(new CmdCheatUnlockAvatar());
        Add(new CmdCheatUnlockHeroSkin());
        Add(new CmdCheatUnlockWeaponSkin());
        Add(new CmdCheatUnlockFlag());
        Add(new CmdSetNewPresets());
        Add(new CmdEndTest());
        NextCmd();
    }

    private void Add(MetaTestCmd command) => commandsToRun.Enqueue(command);

    private void PrepareTest()
    {
        _run++;
        testLog.Clear();
        testCallLog.Clear();
        TestLogs.Clear();
        commandsToRun.Clear();
        numTestsPassed = numTestsFailed = numErrorsInTest = numErrorsInTotal = testNum = 0;
        currentTest = "";
    }

    private void StartTest(string name)
    {
        numErrorsInTest = 0;
        currentTest = name;
        testNum++;
        testLogStart = testLog.Count;
    }

    private void Log(bool isError, string msg)
    {
        if (isError)
        {
            numErrorsInTest++;
            numErrorsInTotal++;
        }
        testLog.Add((isError ? Failed : Passed) + msg);
    }

    private void NextCmd()
    {
        if (commandsToRun.TryDequeue(out MetaTestCmd? command))
        {
            command.Begin(this);
            return;
        }
        testLog.Clear();
        Log(false, $"Done. Num errors total: {numErrorsInTotal}");
        Log(false, $"  Num passed: {numTestsPassed}");
        Log(false, $"  Num failed: {numTestsFailed}");
        testLog.Add("");
        testLog.AddRange(testCallLog);
    }

    private void FinishActiveTest()
    {
        string title = $"{testNum}. {currentTest}";
        string result = $"{currentTest} complete. Num errors: {numErrorsInTest}";
        if (numErrorsInTest > 0)
        {
            title += $" ({numErrorsInTest} err.)";
            testCallLog.Add($"{Failed}{currentTest} has errors: {numErrorsInTest}");
            numTestsFailed++;
            testLog.Add(Failed + result);
        }
        else
        {
            testCallLog.Add($"{Passed}{currentTest} complete with no errors");
            numTestsPassed++;
            testLog.Add(Passed + result);
        }
        TestLogs[title] = testLog[testLogStart..];
        testLog.RemoveRange(testLogStart, testLog.Count - 1 - testLogStart);
        numErrorsInTest = 0;
    }

    private static void ExecDebugCmd(string cmd, Action? success, Action? failure) =>
        MainMenuDebugButtons.Instance.ExecDebugCmd(cmd, success, failure);

    private static void GiveCustomItems(Item item, Action success, Action failure) =>
        ExecDebugCmd("force_open_rewards_" + DataExportShared.Pack([item]), success, failure);
}
