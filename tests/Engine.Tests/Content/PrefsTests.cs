using Engine;

namespace EngineTests;

[Collection("App")]
public class PrefsTests
{
    [Fact]
    public void Keys_outlive_the_game_and_a_damaged_file_loses_no_more_than_it_must()
    {
        using var content = new TestContent();
        var options = new AppOptions { Seed = 1, Data = Files.Data };
        Prefs.Set("volume", 0.7f);
        Prefs.Set("level", 3);
        Prefs.Set("name", "Mira \"M\"");
        Prefs.Set("name2", "gone");
        Prefs.Delete("name2");
        Prefs.Save();
        App.Start(options);
        Assert.Equal(
            (0.7f, 3, "Mira \"M\""),
            (Prefs.GetFloat("volume"), Prefs.GetInt("level"), Prefs.GetString("name"))
        );
        Assert.Equal(
            (3f, 8, "x"),
            (Prefs.GetFloat("level"), Prefs.GetInt("name", 8), Prefs.GetString("name2", "x"))
        );

        var file = Path.Combine(Files.Data, "keys.json");
        File.WriteAllText(file, File.ReadAllText(file).Replace("\"level\": 3", "\"level\": \0"));
        App.Start(options);
        Assert.Equal(
            (0.7f, false, "Mira \"M\""),
            (Prefs.GetFloat("volume"), Prefs.Has("level"), Prefs.GetString("name"))
        );

        File.WriteAllText(file, "{ \"volume\": 0.");
        App.Start(options);
        Assert.False(Prefs.Has("volume"));
        Prefs.Set("level", 4);
        Prefs.Save();
        App.Start(options);
        Assert.Equal(4, Prefs.GetInt("level"));
        Assert.True(File.Exists(file + ".damaged"));
    }
}
