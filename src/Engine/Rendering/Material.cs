using System.Numerics;

namespace Engine;

/// <summary>
/// The appearance of a surface. Values are stored by name, including those that no shader uses; the ones that the
/// renderer uses are also stored in fields, to avoid lookups while rendering.
/// </summary>
[Folder("materials")]
public sealed class Material : Asset
{
    private static readonly Dictionary<string, int> Ids = [];

    public static readonly int ColorId = Id("_Color"),
        SecondColorId = Id("_Color2"),
        GlowId = Id("_EmissionColor"),
        OutlineColorId = Id("_OutlineColor"),
        AmountId = Id("_Amount"),
        ProgressId = Id("_Offset"),
        FadeId = Id("_Fade"),
        SilhouetteClipId = Id("_SihlouetteClipParam"),
        TextureId = Id("_MainTex"),
        TextureShiftId = Id("_MainTex_ST"),
        SkinId = Id("_SkinTex"),
        SkinTilingId = Id("_SkinTextureTiling"),
        ShowsThroughAllId = Id("_ShowsThroughAll");

    private readonly Dictionary<int, Value> _values = [];

    internal ShaderKind ShaderKind;
    internal Vector4 Tint = Vector4.One,
        Second = Vector4.One,
        Outline = new(0, 0, 0, 1),
        TextureScaleShift = new(1, 1, 0, 0),
        SkinTiling = new(5, 5, 0, 0);
    internal Vector3 Glow;
    internal float Amount = 0.03f,
        Progress = 1,
        Fade = 1,
        SilhouetteClip;
    internal Texture? Main;

    /// <summary>The silhouette also shows through people and other moving things.</summary>
    internal bool ShowsThroughAll;

    /// <summary>A pattern projected on the mesh from the side, replacing its vertex colours.</summary>
    internal Texture? Skin;

    public Material() { }

    public Material(string shader, Color color)
    {
        Shader = shader;
        Color = color;
    }

    /// <summary>The name of a <see cref="Engine.ShaderKind"/>; any other name means solid.</summary>
    [Authored]
    public string Shader
    {
        get;
        set
        {
            field = value;
            ShaderKind = Enum.TryParse<ShaderKind>(value, true, out ShaderKind shader)
                ? shader
                : ShaderKind.Solid;
        }
    } = "solid";

    [Authored]
    public Color Color
    {
        get => new(Tint.X, Tint.Y, Tint.Z, Tint.W);
        set => Set(ColorId, value);
    }

    /// <summary>Emitted light, added to the lighting.</summary>
    [Authored]
    public Color Emission
    {
        get => new(Glow.X, Glow.Y, Glow.Z, 1);
        set => Set(GlowId, value);
    }

    [Authored]
    public Texture? Texture
    {
        get => Main;
        set => Set(TextureId, value);
    }

    public static int Id(string name)
    {
        lock (Ids)
        {
            if (!Ids.TryGetValue(name, out int id))
                Ids[name] = id = Ids.Count + 1;
            return id;
        }
    }

    public bool Has(int id) =>
        _values.ContainsKey(id) || id == ColorId || id == TextureId || id == AmountId || id == OutlineColorId;

    /// <summary>
    /// The value with this name, or the default of its type. Colours and vectors are converted to each other.
    /// </summary>
    public T? Get<T>(int id)
    {
        if (!_values.TryGetValue(id, out Value v))
            v = Default(id);
        if (v.Reference is T same)
            return same;
        return typeof(T) == typeof(float) ? (T)(object)v.Number.X
            : typeof(T) == typeof(int) ? (T)(object)(int)v.Number.X
            : typeof(T) == typeof(bool) ? (T)(object)(v.Number.X != 0)
            : typeof(T) == typeof(Vector2) ? (T)(object)new Vector2(v.Number.X, v.Number.Y)
            : typeof(T) == typeof(Vector3) ? (T)(object)new Vector3(v.Number.X, v.Number.Y, v.Number.Z)
            : typeof(T) == typeof(Vector4) ? (T)(object)v.Number
            : typeof(T) == typeof(Color)
                ? (T)(object)new Color(v.Number.X, v.Number.Y, v.Number.Z, v.Number.W)
            : default;
    }

    public void Set<T>(int id, T value)
    {
        // The type tests are constant for value types, so nothing is boxed.
        Value v = value switch
        {
            float f => new(new(f), null),
            int i => new(new(i), null),
            bool b => new(new(b ? 1 : 0), null),
            Vector2 p => new(new(p, 0, 0), null),
            Vector3 p => new(new(p, 0), null),
            Vector4 p => new(p, null),
            Color c => new(new(c.R, c.G, c.B, c.A), null),
            _ => new(default, value),
        };
        _values[id] = v;
        Mirror(id, v);
    }

    public Material Copy()
    {
        Material copy = new() { AssetName = AssetName, Shader = Shader };
        foreach ((int id, Value v) in _values)
        {
            copy._values[id] = v;
            copy.Mirror(id, v);
        }
        return copy;
    }

    private void Mirror(int id, in Value v)
    {
        if (id == ColorId)
            Tint = v.Number;
        else if (id == SecondColorId)
            Second = v.Number;
        else if (id == GlowId)
            Glow = new(v.Number.X, v.Number.Y, v.Number.Z);
        else if (id == OutlineColorId)
            Outline = v.Number;
        else if (id == AmountId)
            Amount = v.Number.X;
        else if (id == ProgressId)
            Progress = v.Number.X;
        else if (id == FadeId)
            Fade = v.Number.X;
        else if (id == SilhouetteClipId)
            SilhouetteClip = v.Number.X;
        else if (id == TextureId)
            Main = v.Reference as Texture;
        else if (id == TextureShiftId)
            TextureScaleShift = v.Number;
        else if (id == SkinId)
            Skin = v.Reference as Texture;
        else if (id == SkinTilingId)
            SkinTiling = v.Number;
        else if (id == ShowsThroughAllId)
            ShowsThroughAll = v.Number.X != 0;
    }

    private Value Default(int id) =>
        id == ColorId ? new(Tint, null)
        : id == SecondColorId ? new(Second, null)
        : id == OutlineColorId ? new(Outline, null)
        : id == AmountId ? new(new(Amount), null)
        : id == ProgressId ? new(new(Progress), null)
        : id == FadeId ? new(new(Fade), null)
        : id == TextureShiftId ? new(TextureScaleShift, null)
        : default;

    private readonly record struct Value(Vector4 Number, object? Reference);
}
