/*
 * Checks that the settings live in Prefs as one JSON record, that a broken or out-of-range record
 * is replaced by usable values, and that the mixer turns a volume into decibels. A test either
 * puts raw text under Key and then reads LocalSettings.Instance, or changes the singleton and
 * looks at the stored text. The raw record has to be written before Instance is first read,
 * because that read brings it in.
 */
using Engine;

namespace Game.Tests.Foundation;

public class LocalSettingsTests : GameTest
{
    private const string Key = "LocalSettings0.994";

    [Fact]
    public void Options_are_stored_at_once_under_their_names()
    {
        LocalSettings settings = LocalSettings.Instance;
        Assert.StartsWith(
            "{\"_isSoundEnabled\":true,\"_isMusicEnabled\":true,\"_musicVolume\":0.7",
            Prefs.GetString(Key)
        );
        Assert.Equal(GraphicsQualityManager.Preset.Ultra, settings.GraphicsQuality);
        Assert.Equal(1, Quality.VerticalSync);

        // Three properties are set but two changes are counted, since IsSpectator raises no event;
        // it is also the one that is false again after the restart.
        int changes = 0;
        void Count() => changes++;
        LocalSettings.OnChanged += Count;
        // The limit shows after the restart, where 5 comes back as 3.
        settings.Sensitivity = 5;
        settings.UiLayoutData = new() { isCustom = true, joystickPosition = new(1, 2, 3) };
        settings.IsSpectator = true;
        LocalSettings.OnChanged -= Count;
        Assert.Equal(2, changes);
        Assert.Contains("\"joystickPosition\":{\"x\":1,\"y\":2,\"z\":3}", Prefs.GetString(Key));

        Restart();
        Assert.Equal(3, LocalSettings.Instance.Sensitivity);
        Assert.Equal(new(1, 2, 3), LocalSettings.Instance.UiLayoutData.joystickPosition);
        Assert.False(LocalSettings.Instance.IsSpectator);
    }

    [Theory]
    [InlineData("{\"_musicVolume\":")]
    [InlineData("{\"_musicVolume\":\"loud\"}")]
    [InlineData("null")]
    public void A_damaged_record_begins_anew_and_says_so(string stored)
    {
        Prefs.Set(Key, stored);
        Prefs.Set("other", 7);
        // This read loads the record, so the error can be expected only afterwards; the unrelated
        // key must survive the reset.
        Assert.Equal(0.7f, LocalSettings.Instance.MusicVolume);
        ExpectError("The stored settings are damaged");
        Assert.Equal(7, Prefs.GetInt("other"));
    }

    /// <summary>An online start loads the patch of the current language.</summary>
    [Fact]
    public void Values_of_another_version_are_replaced()
    {
        Prefs.Set(Key, "{\"_language\":99,\"_sensitivity\":0}");
        Assert.Equal(LocalSettings.SENSITIVITY_MIN, LocalSettings.Instance.Sensitivity);
        Assert.Contains(TextsManager.CurrentLanguage, DataUpdateManager.localizationPatches);
    }

    [Fact]
    public void Volume_runs_in_decibels()
    {
        float Level(float volume)
        {
            AudioManager.Instance.SetVolume("music", volume);
            return Mixer.Get("music");
        }
        AudioConfig config = AudioConfig.Instance;
        // The scale is linear in decibels, so 0.5 lands midway. A volume of 7 is cut to the
        // maximum, while 0 gives Silence instead of the lower end of the scale.
        Assert.Equal((config.VolumeDbMin + config.VolumeDbMax) / 2, Level(0.5f));
        Assert.Equal(config.VolumeDbMax, Level(7));
        Assert.Equal(Mixer.Silence, Level(0));
        // The default volume is audible.
        Assert.InRange(Level(LocalSettings.Instance.MusicVolume), -10, 0);
    }
}
