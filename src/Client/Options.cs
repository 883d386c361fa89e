using System.Globalization;
using Engine.Desktop;

namespace Client;

/// <summary>The command-line options. Unknown arguments that don't start with "--" are passed to the game.</summary>
internal sealed record Options
{
    /// <summary>The mode of an offline match to start.</summary>
    public string? Match { get; private set; }
    public string? Level { get; private set; }

    /// <summary>The camera position for showing a level: x, z and height.</summary>
    public (float X, float Z, float Height) At { get; private set; } = (0, 0, 17);

    /// <summary>A screen to open.</summary>
    public string? Screen { get; private set; }

    /// <summary>A test scene to open with the developer tools.</summary>
    public string? Scene { get; private set; }

    /// <summary>Models to show side by side, separated by commas.</summary>
    public string? Model { get; private set; }

    /// <summary>Where to save rendered images of the models: a folder and a prefix for the file names.</summary>
    public string? Cards { get; private set; }

    /// <summary>The file for a screenshot of the window.</summary>
    public string? Shot { get; private set; }
    public float? After { get; private set; }
    public uint? Seed { get; private set; }

    /// <summary>A bot controls the local player.</summary>
    public bool IsBot { get; private set; }

    /// <summary>Runs without a window at full speed.</summary>
    public bool IsFast { get; private set; }
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;

    /// <summary>The size was not given, so that the game takes the one it had last.</summary>
    public bool HasUsualSize { get; private set; } = true;
    public bool WantsHelp { get; private set; }

    /// <summary>
    /// The player's progress is read but never written, because only something is previewed or tested.
    /// </summary>
    public bool IsTrial => (Match ?? Screen ?? Scene ?? Level ?? Model) != null;

    public const string Help = """
        ./play                          start the game
        ./play --match MODE             start an offline match; it doesn't change your progress
               [--level NAME] [--bot] [--seed N] [--fast [--after SECONDS]]
        ./play --screen NAME            open a screen
        ./play --scene NAME             open a scene of content/scenes/tests with the developer tools
        ./play --level NAME             show a level from above
               [--at X,Z,HEIGHT]
        ./play --model NAME[,NAME...]   show models
               [--cards FOLDER/PREFIX]  or save an image of each with a transparent background
        ... --shot FILE --after SECONDS save a screenshot and quit
        ... --size WIDTHxHEIGHT         size of the window
        """;

    /// <summary>Throws a <see cref="FormatException"/> with a message for the user.</summary>
    public static Options Read(string[] arguments)
    {
        Options o = new();
        for (int i = 0; i < arguments.Length; i++)
        {
            string argument = arguments[i];
            string Value() =>
                i + 1 < arguments.Length
                    ? arguments[++i]
                    : throw new FormatException($"{argument} needs a value");
            switch (argument)
            {
                case "--match":
                    o.Match = Value();
                    break;
                case "--level":
                    o.Level = Value();
                    break;
                case "--at":
                    string[] place = Value().Split(',');
                    if (place.Length != 3)
                        throw new FormatException("--at takes X,Z,HEIGHT");
                    o.At = (
                        Number<float>(argument, place[0]),
                        Number<float>(argument, place[1]),
                        Number<float>(argument, place[2])
                    );
                    break;
                case "--screen":
                    o.Screen = Value();
                    break;
                case "--scene":
                    o.Scene = Value();
                    break;
                case "--model":
                    o.Model = Value();
                    break;
                case "--cards":
                    o.Cards = Value();
                    break;
                case "--shot":
                    o.Shot = Value();
                    break;
                case "--after":
                    o.After = Number<float>(argument, Value());
                    break;
                case "--seed":
                    o.Seed = Number<uint>(argument, Value());
                    break;
                case "--size":
                    string[] sides = Value().Split('x');
                    if (sides.Length != 2)
                        throw new FormatException("--size takes WIDTHxHEIGHT");
                    (o.Width, o.Height) = (Number<int>(argument, sides[0]), Number<int>(argument, sides[1]));
                    o.HasUsualSize = false;
                    if (o.Width < Window.LeastWidth || o.Height < Window.LeastHeight)
                        throw new FormatException(
                            $"--size takes {Window.LeastWidth}x{Window.LeastHeight} or more"
                        );
                    break;
                case "--bot":
                    o.IsBot = true;
                    break;
                case "--fast":
                    o.IsFast = true;
                    break;
                case "--help":
                    o.WantsHelp = true;
                    break;
                default:
                    if (argument.StartsWith("--"))
                        throw new FormatException($"There is no option {argument}");
                    break;
            }
        }
        return o;
    }

    /// <summary>
    /// Runs a callback. If it fails because of a wrong argument, prints the message and returns false.
    /// </summary>
    public static bool TryOpen(Action open)
    {
        try
        {
            open();
            return true;
        }
        catch (Exception e)
            when (e is FormatException or Engine.ContentException or Engine.DataFolderException)
        {
            Engine.Notice.Show(e.Message);
            return false;
        }
    }

    private static T Number<T>(string argument, string text)
        where T : struct, IParsable<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out T n)
            ? n
            : throw new FormatException($"{argument}: \"{text}\" is not a number");
}
