using System.Numerics;
using Engine;

namespace EngineTests;

/// <summary>Components, assets and data for content tests.</summary>
public class Gadget : Component
{
    public static readonly List<string> Woken = [];

    [Authored]
    private int _power;

    [Authored]
    private GadgetSettings _run = new();

    [Authored]
    private Gadget? _partner;

    [Authored]
    private SceneObject? _template;

    [Authored]
    private Gadget[] _friends = [];

    [Authored]
    public Vector3 Aim { get; set; } = Vector3.UnitZ;

    public int Counter = 5;

    public int Power => _power;
    public GadgetSettings Settings => _run;
    public Gadget? Partner => _partner;
    public SceneObject? Template => _template;
    public Gadget[] Friends => _friends;

    [Authored]
    public Signal Pressed { get; } = new();

    protected override void OnWake() => Woken.Add(Object.Name + (_partner.Exists() ? " with partner" : ""));

    [CalledByContent]
    private void Press() => Counter++;

    [CalledByContent]
    private void Release() => Counter--;
}

public class GadgetSettings
{
    public float Rate = 1;
    public List<int> Steps = [];
    public GadgetShape? Shape;
    public int Untouched = 7;
}

public abstract class GadgetShape;

public class RoundShape : GadgetShape, IChecked
{
    public float Radius;

    public IEnumerable<string> Check() => Radius < 0 ? ["the radius is negative"] : [];
}

public class GadgetConfig : Asset
{
    public Dictionary<string, Color> Colors = [];
    public Gadget? Prefab;
    public GadgetConfig? Next;
    public List<GadgetShape> Shapes = [];
    public DayOfWeek Day;
    public GadgetId Id;
    public float[][] Table = [];

    [NonSerialized]
    public string? Seen;

    protected override void OnLoaded() => Seen = $"{Next?.Next?.AssetName} {Prefab?.Power}";
}

/// <summary>A component derived from another one.</summary>
public sealed class BetterGadget : Gadget;

public class Needy : Component
{
    [Authored]
    private SceneObject _target = null!;

    [Authored]
    private SceneObject? _other;

    /// <summary>Reads both fields, because the compiler warns about unused ones.</summary>
    public override string ToString() => $"{_target} {_other}";
}

/// <summary>An id that content files write as a name, which another asset resolves.</summary>
public record struct GadgetId(int Value) : IParsable<GadgetId>
{
    public static GadgetId Parse(string s, IFormatProvider? provider) =>
        new(Assets.Get<GadgetNames>("GadgetNames").Names.IndexOf(s));

    public static bool TryParse(string? s, IFormatProvider? provider, out GadgetId result) =>
        (result = Parse(s!, provider)).Value >= 0;
}

public class GadgetNames : Asset
{
    public List<string> Names = [];
}
