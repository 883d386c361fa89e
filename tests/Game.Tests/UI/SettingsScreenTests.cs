using System.Numerics;
using Engine;
using Game.UI2;

namespace Game.Tests;

public class SettingsScreenTests : ClickedTest
{
    [Fact]
    public void What_is_set_is_kept_without_leaving_the_page()
    {
        Open(UIScreens.SettingsScreen);
        Click("Blood");
        Click("Choice/Camera");
        Click("Sensitivity");
        Click("Choice/Audio");
        Click("Music");
        Assert.Equal("50", Find("Music/Number").Get<Text>()!.Value);

        Restart();
        LocalSettings kept = LocalSettings.Instance;
        Assert.False(kept.ShowBlood);
        Assert.Equal(1.55f, kept.Sensitivity, 0.02f);
        Assert.Equal(0.5f, kept.MusicVolume, 0.01f);
        Assert.Equal(0.7f, kept.SoundVolume, 0.01f);
    }

    [Fact]
    public void The_buttons_of_the_battle_follow_the_pointer_in_Arabic()
    {
        LocalSettings.Instance.Language = TextsManager.Language.Arabic;
        Open(UIScreens.SettingsScreen);
        Click("Choice/Buttons");
        SceneObject dash = Find("Screen/Dash");
        Click(dash);
        Vector2 before = TestDesktop.Middle(dash);
        Desktop.Press();
        Run(0.1f);
        Desktop.Move(before + new Vector2(-40, 30));
        Run(0.1f);
        Vector2 moved = TestDesktop.Middle(dash) - before;
        Assert.Equal((-40f, 30f), (MathF.Round(moved.X), MathF.Round(moved.Y)));
    }

    [Fact]
    public void A_name_is_typed_and_entered_whatever_happens_to_the_account_meanwhile()
    {
        Open(UIScreens.PlayerScreen);
        Shown<PlayerScreenProfileTab>()[0].EditNameClicked();
        Run(0.1f);
        Desktop.Type(" Harbour Cat ");
        Run(0.1f);
        Give(record => record.softCurrency++);
        Desktop.Tap(Key.Return);
        Run(0.3f);
        Assert.Equal("Harbour Cat", Account.Name);
    }

    [Fact]
    public void A_name_that_is_too_short_is_red_until_it_is_corrected()
    {
        Open(UIScreens.PlayerScreen);
        Shown<PlayerScreenProfileTab>()[0].EditNameClicked();
        Run(0.1f);
        Text name = Find("Field/Text").Get<Text>()!;
        Color usual = name.Color;
        Desktop.Type("Cat");
        Enter();
        Assert.NotEqual(usual, name.Color);
        Click("Field");
        Assert.Equal(usual, name.Color);

        // The second Enter returns to the field.
        Desktop.Type("Dog");
        Enter();
        Enter();
        Assert.NotEqual(usual, name.Color);
        Desktop.Type("Dogfish");
        Run(0.1f);
        Assert.Equal(usual, name.Color);
    }
}
