/*
 * Runs the content checker and compares the components and fields it found unused with the list in
 * unused.txt, in both directions. Faults and differences go into one list, so a single failure
 * reports them together.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace Game.Tests;

public class ContentTests : GameTest
{
    [Fact]
    public void Every_file_of_content_is_sound_and_every_component_is_used()
    {
        // Makes sure that the game assembly's module initializer has run before the check; it does
        // nothing if that has already happened.
        RuntimeHelpers.RunModuleConstructor(typeof(AbstractEnum).Module.ModuleHandle);
        ContentUse use = new();
        List<string> faults = ContentCheck.Run(use).ConvertAll(f => f.ToString());
        List<string> unused = use.FindUnused();
        List<string> expected = ReadUnused();
        faults.AddRange(
            unused.Except(expected).Select(e => $"No content uses {e}: use it, or list it in unused.txt")
        );
        // Keeps the list from going stale: an entry must go once content uses it.
        faults.AddRange(
            expected.Except(unused).Select(e => $"unused.txt lists {e}, which is used or gone: delete it")
        );
        Assert.True(faults.Count == 0, $"{faults.Count} faults\n" + string.Join('\n', faults));
    }

    /// <summary>Entries are "Type" or "Type: field, field"; a line in brackets explains the entries below.</summary>
    private static List<string> ReadUnused()
    {
        List<string> entries = [];
        foreach (string line in File.ReadLines(Path.Combine(Files.Content, "unused.txt")))
        {
            if (line.Length == 0 || line[0] is '#' or '[')
                continue;
            string[] parts = line.Split(": ");
            // "Door: size, layer" becomes Door.size and Door.layer, while a plain "Door" stays as
            // it is.
            entries.AddRange(
                parts.Length == 1 ? [line] : parts[1].Split(", ").Select(f => $"{parts[0]}.{f}")
            );
        }
        return entries;
    }
}
