using Engine;

namespace EngineTests;

public class PrefsTests : AppTest
{
    private readonly AppOptions _options;
    private readonly string _file;

    public PrefsTests()
    {
        _options = new() { Seed = 1, Data = Data };
        _file = Path.Combine(Data, "keys.json");
    }

    /// <summary>Runs the game twice: afterwards the backup contains level 1 and the file level 2.</summary>
    private void PlayTwice()
    {
        for (int level = 1; level <= 2; level++)
        {
            Prefs.KeepBackups();
            Prefs.Set("level", level);
            Prefs.Set("name", "Mira \"M\"");
            Prefs.Save();
            App.Start(_options);
        }
    }

    /// <summary>Makes it impossible to replace the file until the returned folder is deleted.</summary>
    private DirectoryInfo BlockFile()
    {
        Prefs.KeepBackups();
        File.Delete(_file + ".backup");
        return Directory.CreateDirectory(_file + ".backup");
    }

    private static void RunUntil(Func<bool> condition) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    App.Frame(0);
                    return condition();
                },
                10_000
            )
        );

    [Fact]
    public void Keys_outlive_the_game_and_keep_their_kind()
    {
        Prefs.Set("volume", 0.7f);
        Prefs.Set("gone", "gone");
        Prefs.Delete("gone");
        PlayTwice();
        Assert.Equal(
            (0.7f, 2, "Mira \"M\""),
            (Prefs.GetFloat("volume"), Prefs.GetInt("level"), Prefs.GetString("name"))
        );
        Assert.Equal(
            (2f, 8, "x"),
            (Prefs.GetFloat("level"), Prefs.GetInt("name", 8), Prefs.GetString("gone", "x"))
        );
        Assert.Equal((Prefs.State.Sound, true), (Prefs.Loaded, Prefs.CanSave));
    }

    [Theory]
    [InlineData("")]
    [InlineData("\0\0\0\0")]
    [InlineData("{ \"level\": 2, \"na")]
    [InlineData(null)]
    public void A_damaged_file_costs_the_last_save_and_never_its_backup(string? damage)
    {
        PlayTwice();
        for (int times = 0; times < 2; times++)
        {
            App.Start(_options);
            if (damage == null)
                File.Delete(_file);
            else
                File.WriteAllText(_file, damage);
            App.Start(_options);
            Assert.Equal((Prefs.State.Restored, 1), (Prefs.Loaded, Prefs.GetInt("level")));
        }
        Assert.Equal(damage != null, File.Exists(_file + ".damaged"));
    }

    [Fact]
    public void Without_a_backup_only_broken_lines_are_lost()
    {
        PlayTwice();
        File.Delete(_file + ".backup");
        File.WriteAllText(_file, File.ReadAllText(_file).Replace("\"level\": 2", "\"level\": \0"));
        App.Start(_options);
        Assert.Equal(
            (Prefs.State.Damaged, false, "Mira \"M\""),
            (Prefs.Loaded, Prefs.Has("level"), Prefs.GetString("name"))
        );
    }

    [Fact]
    public void A_file_that_cannot_be_read_is_never_written_over()
    {
        PlayTwice();
        string before = File.ReadAllText(_file);
        using (new FileStream(_file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            App.Start(_options);
        Assert.Equal((Prefs.State.Locked, false), (Prefs.Loaded, Prefs.CanSave));
        Prefs.Set("level", 9);
        Prefs.Save();
        App.Start(_options);
        Assert.Equal((before, 2), (File.ReadAllText(_file), Prefs.GetInt("level")));
    }

    [Theory]
    [InlineData("keys.json")]
    // The last game has ended before it had replaced the old file.
    [InlineData("keys.json.new")]
    public async Task The_start_waits_until_another_program_has_closed_the_files(string newest)
    {
        PlayTwice();
        File.Move(_file, Path.Combine(Data, newest));
        Files.Release();
        using FileStream scanned = Open(newest),
            locked = Open("lock");
        Task closing = Task.Delay(200)
            .ContinueWith(_ =>
            {
                scanned.Dispose();
                locked.Dispose();
            });
        App.Start(_options);
        await closing;
        Assert.Equal((Prefs.State.Sound, 2), (Prefs.Loaded, Prefs.GetInt("level")));

        FileStream Open(string name) =>
            new(Path.Combine(Data, name), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_file_that_has_not_replaced_the_old_one_is_used(bool isOldGone)
    {
        PlayTwice();
        File.Move(_file, _file + ".new");
        if (isOldGone)
            File.Delete(_file + ".backup");
        else
            File.Copy(_file + ".backup", _file);
        App.Start(_options);
        Assert.Equal((Prefs.State.Sound, 2), (Prefs.Loaded, Prefs.GetInt("level")));
        App.Frame(0);
        Assert.Contains("\"level\": 2", File.ReadAllText(_file));
    }

    [Fact]
    [Trait("Needs", "Linux")]
    public void A_full_disk_is_noticed_and_the_save_is_repeated_until_there_is_room()
    {
        PlayTwice();
        File.CreateSymbolicLink(_file + ".new", "/dev/full");
        Prefs.Set("level", 3);
        Prefs.Save();
        RunUntil(() => !Prefs.CanSave);
        Assert.Contains("\"level\": 2", File.ReadAllText(_file));

        File.Delete(_file + ".new");
        RunUntil(() => Prefs.CanSave);
        Assert.Contains("\"level\": 3", File.ReadAllText(_file));
    }

    [Fact]
    public void A_file_that_cannot_be_replaced_for_a_moment_worries_nobody()
    {
        PlayTwice();
        DirectoryInfo obstacle = BlockFile();
        for (int level = 3; level <= 4; level++)
        {
            Prefs.Set("level", level);
            Prefs.Save();
            App.Frame(0);
            Assert.True(Prefs.CanSave);
            Assert.Contains("\"level\": 2", File.ReadAllText(_file));
        }
        obstacle.Delete();
        RunUntil(() => File.ReadAllText(_file).Contains("\"level\": 4"));
    }

    [Fact]
    public void While_the_file_cannot_be_replaced_the_new_one_has_the_newest_progress()
    {
        PlayTwice();
        DirectoryInfo obstacle = BlockFile();
        Prefs.Set("level", 3);
        Prefs.Save();
        RunUntil(() => !Prefs.CanSave);
        Prefs.Set("level", 4);
        Prefs.Save();
        RunUntil(() => File.ReadAllText(_file + ".new").Contains("\"level\": 4"));

        File.Delete(_file + ".new");
        obstacle.Delete();
        RunUntil(() => Prefs.CanSave);
        Assert.Contains("\"level\": 4", File.ReadAllText(_file));
    }

    [Fact]
    public async Task The_last_save_waits_until_the_file_can_be_written()
    {
        DirectoryInfo obstacle = Directory.CreateDirectory(_file + ".new");
        Prefs.Set("level", 3);
        Prefs.Save();
        Task removal = Task.Delay(200).ContinueWith(_ => obstacle.Delete());
        App.Quit();
        App.Frame(0);
        await removal;
        Assert.Contains("\"level\": 3", File.ReadAllText(_file));
    }

    [Fact]
    public void A_folder_has_one_game_and_any_number_of_trials()
    {
        PlayTwice();
        string other = Path.Combine(Files.Data, "other");
        Directory.CreateDirectory(other);
        File.Copy(_file, Path.Combine(other, "keys.json"));
        using FileStream game = new(
            Path.Combine(other, "lock"),
            FileMode.Create,
            FileAccess.ReadWrite,
            FileShare.None
        );
        Assert.Contains(
            "already running",
            Assert.Throws<DataFolderException>(() => App.Start(_options with { Data = other })).Message
        );
        App.Start(_options with { Data = other, IsTrial = true });
        Assert.Equal(2, Prefs.GetInt("level"));
        Prefs.Set("level", 3);
        Prefs.Save();
        App.Start(_options);
        Assert.Contains("\"level\": 2", File.ReadAllText(Path.Combine(other, "keys.json")));

        Assert.Throws<DataFolderException>(() => Files.Reserve(Path.Combine(_file, "folder")));
    }
}
