using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Client.Tests;

/// <summary>The real program in a real window, checked by its screenshots.</summary>
[Trait("Needs", "Linux")]
public sealed class WindowTests(VirtualScreen screen) : IClassFixture<VirtualScreen>
{
    /// <summary>One of Mesa's software drivers.</summary>
    private string _driver = "llvmpipe";

    /// <summary>What happens while the program runs.</summary>
    private Action<Process>? _meanwhile;

    [Theory]
    [InlineData("llvmpipe")]
    // Can't multisample, like the drivers of some virtual machines.
    [InlineData("softpipe")]
    public void A_lit_model_its_shadow_and_the_ground_are_drawn(string driver)
    {
        _driver = driver;
        using SKBitmap picture = Shoot("--model", "BarrelExplosive");
        Assert.Equal((640, 360), (picture.Width, picture.Height));
        SKColor ground = picture.GetPixel(20, 340);
        int red = 0,
            shadow = 0;
        for (int y = 0; y < picture.Height; y++)
        for (int x = 0; x < picture.Width; x++)
        {
            SKColor p = picture.GetPixel(x, y);
            if (p.Red > 150 && p.Red > 2 * p.Green)
                red++;
            // Darker than the ground and, lit only by the sky, not warm.
            else if (p.Red < 0.75 * ground.Red && p.Red > 60 && Math.Abs(p.Red - p.Blue) < 25)
                shadow++;
        }
        Assert.True(ground.Red > ground.Blue && ground.Red > 150, $"the ground is {ground}");
        Assert.True(red > 2000, $"{red} red pixels of the barrel");
        Assert.True(shadow > 1000, $"{shadow} pixels of shadow");
    }

    [Fact]
    public void The_interface_is_painted_and_the_window_clears_behind_it()
    {
        // The consent screen of a new player: white letters on dark blue.
        using SKBitmap picture = Shoot();
        int white = 0;
        for (int y = 0; y < picture.Height; y++)
        for (int x = 0; x < picture.Width; x++)
            if (picture.GetPixel(x, y) is { Red: > 240, Green: > 240, Blue: > 240 })
                white++;
        Assert.InRange(white, 500, 40_000);
        Assert.True(picture.GetPixel(2, 2) is { Red: < 80, Blue: < 100 });
    }

    [Fact]
    public void Without_a_screen_it_ends_with_a_plain_message()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("skirmaro");
        try
        {
            (int code, string words) = Run(folder.FullName, ":77777", "--shot", "none.png");
            Assert.Contains("No window can be opened", words);
            Assert.Equal(1, code);
        }
        finally
        {
            folder.Delete(true);
        }
    }

    [Fact]
    public void A_second_copy_says_so_in_one_line_and_ends()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("skirmaro");
        try
        {
            string data = folder.CreateSubdirectory("skirmaro").FullName;
            using (
                File.Open(Path.Combine(data, "lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None)
            )
            {
                (int code, string words) = Run(folder.FullName, screen.Display);
                Assert.Equal((2, $"The game is already running: {data} is in use"), (code, words.Trim()));
            }
        }
        finally
        {
            folder.Delete(true);
        }
    }

    [Theory]
    // A terminal that is closed sends them, too.
    [InlineData("two signals")]
    [InlineData("the X server ends")]
    public void A_logout_costs_no_progress(string how)
    {
        const int hangUp = 1,
            termination = 15;
        DirectoryInfo folder = Directory.CreateTempSubdirectory("skirmaro");
        using VirtualScreen desktop = new();
        // The game has something to save until it quits, because a folder keeps it from replacing the file.
        string file = Path.Combine(folder.FullName, "skirmaro", "keys.json");
        DirectoryInfo obstacle = Directory.CreateDirectory(file);
        File.WriteAllText(file + ".new", "{}");
        _meanwhile = game =>
        {
            desktop.Send("search --sync --onlyvisible --name ^Skirmaro$");
            if (how == "the X server ends")
                desktop.End();
            else
            {
                Kill(game.Id, hangUp);
                Thread.Sleep(5);
                Kill(game.Id, termination);
            }
            obstacle.Delete();
        };
        try
        {
            (int code, string words) = Run(folder.FullName, desktop.Display);
            Assert.True(File.Exists(file), $"the game ended with {code} and saved nothing\n{words}");
        }
        finally
        {
            folder.Delete(true);
        }
    }

    private SKBitmap Shoot(params string[] words)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("skirmaro");
        try
        {
            string file = Path.Combine(folder.FullName, "shot.png");
            (int code, string output) = Run(
                folder.FullName,
                screen.Display,
                [.. words, "--shot", file, "--after", "1", "--size", "640x360"]
            );
            Assert.True(code == 0 && File.Exists(file), $"the game ended with {code}\n{output}");
            return SKBitmap.Decode(file);
        }
        finally
        {
            folder.Delete(true);
        }
    }

    /// <summary>Runs the program to its end and returns its exit code and output.</summary>
    private (int Code, string Output) Run(string data, string display, params string[] words)
    {
        ProcessStartInfo start = new("dotnet", [typeof(Options).Assembly.Location, .. words])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["DISPLAY"] = display;
        start.Environment["XDG_DATA_HOME"] = data;
        start.Environment["GALLIUM_DRIVER"] = _driver;
        using Process game = Process.Start(start)!;
        Task<string> output = game.StandardOutput.ReadToEndAsync();
        Task<string> errors = game.StandardError.ReadToEndAsync();
        _meanwhile?.Invoke(game);
        bool hasEnded = game.WaitForExit(120_000);
        if (!hasEnded)
        {
            game.Kill();
            game.WaitForExit();
        }
        string late = hasEnded ? "" : "It was still running after two minutes\n";
        return (game.ExitCode, late + output.Result + errors.Result);
    }

    [DllImport("libc", EntryPoint = "kill")]
    private static extern int Kill(int process, int signal);
}
