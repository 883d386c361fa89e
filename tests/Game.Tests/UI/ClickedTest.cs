using Engine;

namespace Game.Tests;

/// <summary>Clicks menus with a simulated mouse, so that covered or disabled buttons don't react.</summary>
public abstract class ClickedTest : GameTest
{
    protected readonly TestDesktop Desktop = new();

    protected ClickedTest()
    {
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Data = Data,
                Desktop = Desktop,
            }
        );
        Scenes.Load("Lobby");
        Run(0.5f);
    }

    protected static Account Account => Account.Instance;
    protected static SceneObject Screen => GameUI.GetScreen(GameUI.CurrentScreenType)!.Object;

    protected static void Open(UIScreens screen)
    {
        GameUI.OpenScreen(screen);
        Run(0.5f);
    }

    /// <summary>Changes the offline account.</summary>
    protected static void Give(Action<Game.Meta.Account> change)
    {
        Game.Meta.Account record = Account.ToRecord();
        change(record);
        Account.Init(record, true);
    }

    protected static List<T> Shown<T>()
        where T : Component
    {
        List<T> found = [];
        Screen.GetAll(found, Search.Below);
        return found;
    }

    /// <param name="path">Starts at the first object of that name on the screen.</param>
    protected static SceneObject Find(string path)
    {
        SceneObject at = Screen;
        foreach (string name in path.Split('/'))
            at = at.FindBelow(name) ?? throw new InvalidOperationException($"There is no {path}");
        return at;
    }

    protected void Click(string path) => Click(Find(path));

    protected void Click(SceneObject part)
    {
        Desktop.ClickMiddle(part);
        Run(0.5f);
    }

    protected void Confirm() =>
        Click(GameUI.GetScreen(UIScreens.DialogMessageScreen)!.Object.Find("Prompt/Buttons/Right")!);

    protected void Escape() => Tap(Key.Escape);

    protected void Enter() => Tap(Key.Return);

    private void Tap(Key key)
    {
        Desktop.Tap(key);
        // Long enough that Enter may answer the next question.
        Run(0.7f);
    }
}
