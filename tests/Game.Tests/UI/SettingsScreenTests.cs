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
}
