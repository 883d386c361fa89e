/*
 * Tests dialogs, banners and menus one at a time, without the screen manager. Make clones a prefab
 * onto a canvas of its own, Show or Init fills it, Run lets its animations pass, and Click raises
 * a button's event. The constructor clones the common frame and runs one frame before each test.
 * Make and Picture are also used by the gear tests.
 */
using System.Numerics;
using Engine;
using Game.UI;
using SkiaSharp;

namespace Game.Tests;

public class LegacyDialogTests : GameTest
{
    public LegacyDialogTests()
    {
        Assets.Get<SceneObject>("screens/Frame").Clone();
        App.Frame(0.03f);
    }

    internal static T Make<T>(string name)
        where T : Component
    {
        // Each call builds a new stand, so that several dialogs in one test don't share a canvas.
        // The clone is activated here, whatever state its prefab was saved in.
        SceneObject canvas = new("Stand");
        canvas.Add<Canvas>();
        canvas.Add<CanvasScaler>();
        SceneObject made = Assets.Get<SceneObject>(name).Clone(canvas);
        made.IsActive = true;
        return made.GetBelow<T>(true)!;
    }

    /// <summary>Saves a screenshot if the environment variable PICTURES names a folder.</summary>
    internal static void Picture(string name)
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is not { Length: > 0 } folder)
            return;
        using SKBitmap bitmap = new(1280, 720);
        // The canvas is disposed at the end of this block, before the bitmap is encoded, so that
        // all drawing has reached the bitmap.
        using (SKCanvas canvas = new(bitmap))
        {
            canvas.Clear(new SKColor(0xFF3A4656));
            UiPainter.Paint(canvas);
        }
        Directory.CreateDirectory(folder);
        using FileStream file = File.Create(Path.Combine(folder, name + ".png"));
        bitmap.Encode(file, SKEncodedImageFormat.Png, 90);
    }

    /// <summary>
    /// Raises the event directly, without a pointer or a hit test. A covered or moving button can
    /// therefore be clicked too, and whether the click counts is up to the dialog. A wrong name
    /// ends in a null reference.
    /// </summary>
    private static void Click(Component root, string button) =>
        root.Object.FindHereOrBelow(button)!.Get<Button>()!.Clicked.Raise();

    [Fact]
    public void A_question_is_answered_once_and_only_when_it_is_there()
    {
        DialogMessage dialog = Make<DialogMessage>("DialogMessage");
        Assert.False(dialog.Canvas.IsEnabled);
        string answers = "";
        // The cast gives the null a type, which overload resolution needs: Show also takes
        // callbacks for a text, for ticks and for a rating.
        dialog.Show("Sure?", () => answers += "yes ", null, (Action?)null);
        // This click comes in the same moment as Show, before any frame has run, and must not be
        // taken for an answer.
        Click(dialog, "Left");
        Assert.Equal("", answers);
        Run(0.4f);
        Picture("question");
        // Now the dialog has appeared, and of two clicks in a row only the first may answer.
        Click(dialog, "Left");
        Click(dialog, "Left");
        Assert.Equal("yes ", answers);
        // The caller hides the dialog; without a cancel callback, cancelling hides it.
        Assert.True(dialog.Canvas.IsEnabled);
        dialog.Show("Sure?", () => answers += "yes ", null, (Action?)null);
        Run(0.1f);
        Click(dialog, "Right");
        Run(0.4f);
        Assert.False(dialog.Canvas.IsEnabled);

        // The last argument is the text that the field starts with. Nothing is typed, so the
        // answer is "Ann".
        dialog.Show("Name?", (string name) => answers += name, (Action<string>?)null, null, "Ann");
        Run(0.4f);
        Picture("entry");
        Click(dialog, "Left");
        // A message that can only be closed doesn't answer the pending question before it.
        dialog.Show("Wait", canBeHided: true);
        Run(0.1f);
        Picture("wait");
        Click(dialog, "Close");
        Assert.Equal("yes Ann", answers);
    }

    [Fact]
    public void Ticks_and_divisions_are_handed_over()
    {
        DialogMessage dialog = Make<DialogMessage>("DialogMessage");
        bool[]? ticked = null;
        DialogToggleElement.ElementData[] rows =
        [
            new() { text = "A" },
            new() { text = "B" },
            new() { text = "C" },
        ];
        dialog.Show("Which?", (bool[] on) => ticked = on, null, rows);
        Run(0.4f);
        // With no row ticked the dialog must not answer, so the callback's variable is still null.
        Click(dialog, "Left");
        Assert.Null(ticked);
        dialog.Object.FindHereOrBelow("Rows")!.Children[1].Get<Button>()!.Clicked.Raise();
        Run(0.2f);
        Picture("ticks");
        Click(dialog, "Left");
        // The array has one entry per row in the order of the rows; only the second was clicked.
        Assert.Equal([false, true, false], ticked!);

        int rating = -1;
        dialog.Show("From?", (int lowest) => rating = lowest, null, 1000);
        Run(0.1f);
        Picture("rating");
        Click(dialog, "Previous");
        Click(dialog, "Left");
        // The callback gets the lower rating limit of the chosen division, not its index. One step
        // back from where 1000 opens the dialog is the last division but one.
        Assert.Equal(PlayerProgressionConfig.Instance.divisionSets[^2].lowerRatingLevel, rating);
    }

    [Fact]
    public void Notifications_take_turns()
    {
        NotificationMessage banner = Make<NotificationMessage>("NotificationMessage");
        string answers = "";
        // The key is also the text that accepting appends, so the answers show which messages were
        // accepted and in what order. The end time is counted from the game's clock; negative
        // seconds make a message that has already expired.
        NotificationMessage.Message Say(string key, float seconds) =>
            new()
            {
                message = key,
                key = key,
                accpetAction = () => answers += key,
                messageEndTime = Clock.Utc.UtcDateTime.AddSeconds(seconds),
                groupInfo = new() { members = [new() { Name = "Bo" }, new() { Name = "Cy" }] },
            };
        banner.AddMessage(Say("a", 60));
        banner.AddMessage(Say("old", -1));
        banner.AddMessage(Say("b", 60));
        // The key "a" is already taken by the message on display, so this one must be dropped.
        // With the expired "old" skipped as well, only "a" and "b" are left to accept.
        banner.AddMessage(Say("a", 60));
        Run(0.5f);
        Click(banner, "Squad");
        Run(0.5f);
        Picture("notification");
        // An expanded notification delays the next one.
        Click(banner, "Accept");
        Assert.Equal("a", answers);
        Run(1);
        Click(banner, "Accept");
        Run(1);
        Assert.Equal("ab", answers);
        Assert.False(banner.Canvas.IsEnabled);
        // The key is free again once its message is done, and an idle banner shows a new message
        // within the call, without waiting for a frame.
        banner.AddMessage(Say("a", 60));
        Assert.True(banner.Canvas.IsEnabled);
    }

    [Fact]
    public void An_announcement_hangs_its_paragraphs_below_each_other()
    {
        InfoDialog dialog = Make<InfoDialog>("InfoDialog");
        dialog.Show(
            new()
            {
                type = AnnouncementsConfig.Announcement.Type.Changelog,
                header = "game_ok",
                subheader = "1.2.3",
                paragraphs =
                [
                    new()
                    {
                        text = "One",
                        hasImage = true,
                        image = UiKit.Sprite("Trophy"),
                    },
                    new() { text = "Two" },
                    new() { text = "Three" },
                ],
            }
        );
        Run(0.5f);
        Picture("announcement");
        List<InfoDialogParagraph> rows = [];
        dialog.Object.GetAll(rows, Search.Below);
        Assert.Equal(3, rows.Count);
        float[] tops = [.. rows.Select(row => row.Object.Position.Y)];
        // Y grows upwards, so later paragraphs have smaller values. The gap below the first one
        // must exceed 180 because it also holds the image.
        Assert.True(tops[0] - tops[1] > 180 && tops[1] > tops[2]);
        Assert.Equal("Version: 1.2.3", dialog.Object.FindHereOrBelow("Subheader")!.Get<Text>()!.Value);
        Assert.True(InfoDialogParagraph.IsPublic("https://example.org/a.png", out _));
        // Each address breaks one condition: no encryption, a local file, the own machine, a
        // private network.
        foreach (
            string address in new[]
            {
                "http://example.org/a",
                "file:///etc/passwd",
                "https://localhost/a",
                "https://10.0.0.1/a",
            }
        )
            Assert.False(InfoDialogParagraph.IsPublic(address, out _));
    }

    [Fact]
    public void The_rest_comes_and_goes()
    {
        LevelUpMessage level = Make<LevelUpMessage>("LevelUpMessage");
        int claims = 0;
        level.Init();
        level.Show(10, () => claims++);
        Click(level, "Claim");
        // With the clock's scale at 0 the message must still become ready for the click, so its
        // animation can't depend on scaled time.
        Clock.Scale = 0;
        Run(0.5f);
        Clock.Scale = 1;
        Picture("level");
        Click(level, "Claim");
        Click(level, "Claim");
        Assert.Equal(1, claims);
        // Reads a number back from its digit meshes: the last character of each asset name is the
        // digit. Inactive children are skipped, because a shorter number leaves some unused; "9"
        // would otherwise gain a digit.
        string Digits(string row) =>
            string.Concat(
                level
                    .Object.FindHereOrBelow(row)!
                    .Children.Where(d => d.IsActive)
                    .Select(d => d.Get<MeshHolder>()!.Mesh!.AssetName[^1])
            );
        Assert.Equal(("10", "9"), (Digits("New"), Digits("Old")));
        level.Hide();
        Run(0.5f);

        BurgerMenu menu = Make<BurgerMenu>("BurgerMenu");
        UiRect first = menu.Object.FindHereOrBelow("Profile")!.Get<UiRect>()!;
        // Has to be read before Init, which folds the menu up and moves the entry to zero.
        Vector2 place = first.AnchoredPosition;
        menu.Init();
        Assert.Equal(Vector2.Zero, first.AnchoredPosition);
        menu.ToggleMenu();
        Run(0.4f);
        Assert.Equal(place, first.AnchoredPosition);
        // Three toggles that all counted would leave the menu open, yet it ends folded up, so one
        // of them has no effect. The waits between them are part of the test.
        menu.ToggleMenu();
        Run(0.6f);
        Picture("menu");
        menu.ToggleMenu();
        Run(0.8f);
        Assert.Equal(Vector2.Zero, first.AnchoredPosition);

        MergeAccountMessageManager merge = Make<MergeAccountMessageManager>("MergeAccountDialogMessage");
        merge.Show("Ann", "00", default, 500, 900, 1200, 30, default);
        Run(0.4f);
        Picture("merge");
        Click(merge, "Left");
        Run(0.4f);
        Assert.False(merge.Object.Get<Canvas>()!.IsEnabled);

        ServiceMessage notice = Make<ServiceMessage>("ServiceMessage");
        notice.CurrentState = ServiceMessage.State.Maximized;
        Picture("service");
        Click(notice, "Hide");
        Assert.Equal(ServiceMessage.State.Minimized, notice.CurrentState);
        // The button only minimizes the notice; this call then takes it from minimized to hidden.
        notice.UpdateState(true);
        Assert.Equal(ServiceMessage.State.Hided, notice.CurrentState);

        PlayerInfoLabel bar = Make<PlayerInfoLabel>("TopBar");
        bar.Init();
        App.Frame(0.03f);
        Picture("bar");
        Assert.Equal(
            Account.Instance.SoftCurrency.ToString(),
            bar.Object.Parent!.FindHereOrBelow("Soft")!.Find("Amount")!.Get<Text>()!.Value
        );
        TextsManager.SetLanguage(TextsManager.Language.German);
        string[] countries = [.. ProfileScreen.GetCountryData().Select(country => country.countryCode)];
        Assert.Equal("00", countries[0]);
        // German order: Norwegen, Österreich, Polen.
        int austria = Array.IndexOf(countries, "AT");
        Assert.InRange(austria, Array.IndexOf(countries, "NO"), Array.IndexOf(countries, "PL"));
        Assert.False(ProfileScreen.GetCountryDataByCode("").IsValid);
    }
}
