namespace Engine;

/// <summary>
/// The names of the 32 layers, and which of them meet. In files an object's layer is such a name, and a number that
/// stands for a set of layers is written as <c>Level, Cover</c>.
/// </summary>
public sealed class Layers : Asset
{
    private static Layers? _current;

    /// <summary>By number.</summary>
    public string[] Names = ["Default"];

    /// <summary>Layers that meet only some others. All else meets all.</summary>
    public Dictionary<string, string[]> MeetsOnly = [];

    private static string[] Known => _current.OrNull()?.Names ?? ["Default"];

    /// <summary>−1 if there is none of that name.</summary>
    public static int Find(string name) => Array.IndexOf(Known, name);

    /// <summary>The set of some layers, for queries.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
        {
            var number = Find(name);
            if (number < 0)
                throw new FormatException($"no layer is called '{name}'{Hint.For(name, Known)}");
            mask |= 1 << number;
        }
        return mask;
    }

    internal static void Open()
    {
        _current = null;
        if (Assets.Has<Layers>(nameof(Layers)))
            Assets.Get<Layers>(nameof(Layers));
    }

    protected override void OnLoaded()
    {
        _current = this;
        if (Names.Length > Physics.LayerCount)
            Log.Error(
                $"There are {Names.Length} layers, but only {Physics.LayerCount} can be told apart",
                this
            );
        for (var a = 0; a < Physics.LayerCount; a++)
        {
            for (var b = a; b < Physics.LayerCount; b++)
                Physics.SetLayersCollide(a, b, Meets(a, b) && Meets(b, a));
        }
    }

    private bool Meets(int a, int b) =>
        a >= Names.Length
        || !MeetsOnly.TryGetValue(Names[a], out var only)
        || b < Names.Length && only.Contains(Names[b]);
}
