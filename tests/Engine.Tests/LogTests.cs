namespace Engine.Tests;

public class LogTests : AppTest
{
    private sealed class Saver : Component
    {
        protected override void OnQuit() => Prefs.Set("quit", 1);
    }

    private sealed class Complainer : Component
    {
        protected override void OnQuit() => Log.Error("a complaint");
    }

    private sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }

    /// <param name="cause">Unique in each test, because repeated exceptions aren't printed.</param>
    private static Exception Throw(string cause)
    {
        try
        {
            try
            {
                throw new InvalidOperationException(cause);
            }
            catch (Exception e)
            {
                throw new TypeInitializationException("Bad", e);
            }
        }
        catch (Exception e)
        {
            return e;
        }
    }

    private static string Print(Action action, StringWriter? terminal = null)
    {
        (TextWriter before, StringWriter printed) = (Console.Error, terminal ?? new());
        Console.SetError(printed);
        try
        {
            action();
        }
        finally
        {
            Console.SetError(before);
        }
        return printed.ToString().ReplaceLineEndings("\n");
    }

    [Fact]
    public void An_exception_is_printed_with_its_cause_and_a_flood_of_it_with_its_count()
    {
        ExpectError("the cause");
        Exception e = Throw("the cause");
        string printed = Print(() =>
        {
            for (int i = 0; i < 250; i++)
                Log.Exception(e);
        });
        Assert.Equal(250, Logged.Count);
        Assert.Equal(2, printed.Split(" at Engine.Tests.LogTests.Throw(").Length - 1);
        Assert.Matches("the cause \\(10 times\\)\n.*the cause \\(100 times\\)\n$", printed);
    }

    [Fact]
    public void An_exception_that_ends_the_game_costs_no_progress_and_leaves_a_report()
    {
        ExpectError("the end");
        new SceneObject("saver").Add<Saver>();
        App.Frame(0.01f);
        string printed = Print(() => App.Fail(Throw("the end")));
        Assert.Contains($"written to {CrashReport.Place}", printed);
        Assert.Contains(
            "---> System.InvalidOperationException: the end",
            File.ReadAllText(CrashReport.Place)
        );
        Start(new());
        Assert.Equal(1, Prefs.GetInt("quit"));
    }

    [Fact]
    public void A_game_whose_terminal_was_closed_still_saves()
    {
        ExpectError("a complaint");
        new SceneObject("complainer").Add<Complainer>();
        new SceneObject("saver").Add<Saver>();
        App.Quit();
        Print(() => App.Frame(0.01f), new ClosedTerminal());
        Start(new());
        Assert.Equal(1, Prefs.GetInt("quit"));
    }
}
