using System.Numerics;
using Engine;
using Game;
using Game.UI2;

namespace Chance;

/// <summary>
/// Clicks and types at random in the menus, and in the battles that this starts. The lobby must remain within reach.
/// </summary>
public sealed class ChanceMenus
{
    private const float FrameTime = 0.03f;

    /// <summary>Presses between two returns to the lobby.</summary>
    private const int LongestTrip = 20;

    /// <summary>Keys that a return to the lobby may need, half a second apart.</summary>
    private const int LongestReturn = 60;

    /// <summary>Deeds that a finding names.</summary>
    private const int Remembered = 8;

    private static readonly string[] Texts =
    [
        "Ada",
        " ",
        "😀",
        "Жук",
        "中",
        "<b>",
        "{0}",
        "999999999999",
        "\"\\",
    ];

    private static readonly Key[] UsualKeys =
    [
        Key.Escape,
        Key.Return,
        Key.Tab,
        Key.Space,
        Key.Backspace,
        Key.Left,
        Key.W,
        Key.Q,
        Key.E,
        Key.F,
    ];

    private readonly TestDesktop _desktop = new();
    private readonly Queue<string> _deeds = [];
    private readonly Findings _findings;
    private readonly AppOptions _options;
    private readonly uint _seed;
    private readonly Rng _rng;

    private ChanceMenus(AppOptions options, uint seed)
    {
        (_options, _seed, _rng) = (options with { Desktop = _desktop, Seed = seed }, seed, new(seed));
        _findings = new(() => $"{GameUI.CurrentScreenType} after {string.Join(", ", _deeds)}");
    }

    private static bool IsInLobby =>
        UIManager.Instance.OrNull()?.CurrentState.screen is MainScreen
        && ClientManager.Instance.State == ClientState.Idle
        && !DialogMessageScreen.IsShown;

    /// <summary>Starts the game, and returns what was wrong.</summary>
    public static List<string> Play(AppOptions options, uint seed, int presses)
    {
        ChanceMenus player = new(options, seed);
        using Findings findings = player._findings;
        player.Start();
        bool isHome = player.GoHome();
        player.PickAccount();
        for (int i = 1; i <= presses && isHome; i++)
        {
            player.PressSomething();
            if (i % LongestTrip == 0 || i == presses)
                isHome = player.GoHome();
        }
        return findings.All;
    }

    private void Start()
    {
        App.Start(_options);
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        PrelaunchScene.Open();
    }

    /// <summary>Every second player has been there for a while, and each has another language.</summary>
    private void PickAccount()
    {
        LocalSettings.Instance.Language = (TextsManager.Language)(_seed % (uint)TextsManager.Language.Count);
        if (_seed % 2 == 1)
            return;
        Game.Meta.Account record = Account.Instance.ToRecord();
        record.softCurrency = record.hardCurrency = 100_000;
        record.experience = _rng.Range(0, 100_000);
        record.leagueStarPoints = _rng.Range(0, 1000);
        foreach (Game.Meta.Account.Hero hero in record.heroes)
            hero.shards = _rng.Range(0, 500);
        Account.Instance.Init(record, true);
    }

    private void PressSomething()
    {
        float choice = _rng.Value;
        if (choice < 0.6f && PickControl() is { } control)
            Click(TestDesktop.Middle(control), 0, $"{control.Parent?.Name}/{control.Name}");
        else if (choice < 0.75f)
            Click(PickPlace(), _rng.Range(0, 3), "click");
        else if (choice < 0.8f)
            Drag();
        else if (choice < 0.85f)
        {
            Note("wheel");
            _desktop.Move(PickPlace());
            _desktop.Turn(new(0, _rng.Range(-5, 6)));
        }
        else if (choice < 0.9f)
        {
            Note("text");
            _desktop.Type(Texts[_rng.Range(0, Texts.Length)]);
        }
        else
            Tap(UsualKeys[_rng.Range(0, UsualKeys.Length)]);
        Wait(_rng.Value < 0.1f ? 4 : _rng.Range(0, 0.5f));
    }

    private Vector2 PickPlace() => new(_rng.Value * _desktop.Size.X, _rng.Value * _desktop.Size.Y);

    /// <summary>Something that can be clicked.</summary>
    private SceneObject? PickControl()
    {
        List<Control> controls = [];
        Scenes.FindAll(controls);
        controls.RemoveAll(control =>
        {
            SceneObject? hit = control.IsRunning
                ? UiLayout.Hit(TestDesktop.Middle(control.Object))?.Object
                : null;
            while (hit != null && hit != control.Object)
                hit = hit.Parent;
            return hit == null;
        });
        return controls.Count == 0 ? null : controls[_rng.Range(0, controls.Count)].Object;
    }

    private void Drag()
    {
        Note("drag");
        _desktop.Move(PickPlace());
        _desktop.Press();
        for (int i = 0; i < 5; i++)
        {
            Frame();
            _desktop.Move(PickPlace());
        }
        _desktop.Release();
    }

    private void Click(Vector2 place, int button, string name)
    {
        Note(name);
        _desktop.Move(place);
        Frame();
        _desktop.Press(button);
        Frame();
        _desktop.Release(button);
        Frame();
    }

    private void Tap(Key key)
    {
        Note($"{key}");
        _desktop.Press(key);
        Frame();
        _desktop.Release(key);
        Frame();
    }

    /// <summary>Goes back to the lobby like a player who is tired of it all.</summary>
    private bool GoHome()
    {
        for (int i = 0; i < LongestReturn && !IsInLobby; i++)
        {
            // In the lobby, Escape asks whether to quit.
            Tap(DialogMessageScreen.IsShown ? Key.Return : Key.Escape);
            Wait(0.5f);
        }
        if (!IsInLobby)
            _findings.Add($"The lobby can't be reached, the session is {ClientManager.Instance.State}");
        return IsInLobby;
    }

    private void Note(string deed)
    {
        _deeds.Enqueue(deed);
        if (_deeds.Count > Remembered)
            _deeds.Dequeue();
    }

    private void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= FrameTime)
            Frame();
    }

    private void Frame()
    {
        App.Frame(FrameTime);
        // The player has quit, and starts the game again.
        if (App.IsQuitting)
            Start();
    }
}
