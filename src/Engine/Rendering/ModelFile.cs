using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Loads a model described by shapes: <c>Box</c>, <c>Prism</c>, <c>Belt</c>, <c>Lathe</c> and <c>Cylinder</c>, with the
/// attributes <c>at</c>, <c>turn</c> (degrees about x, y, z), <c>scale</c>, <c>color</c>, <c>material</c>,
/// <c>mirror</c>, and <c>count</c> with <c>step</c> and <c>turnStep</c>. <c>Group</c> transforms several, <c>Use</c>
/// inserts another model, and <c>Bone</c> contains what a bone moves. <c>Include</c> inserts another file of the same
/// folder, with the colours (<c>Color</c>) and materials of the including one. Each <c>Shape</c> is a blend shape
/// made of <c>Dent</c>s.
/// </summary>
internal sealed class ModelFile
{
    private const int MostVertices = 400_000,
        MostCopies = 256;

    private const int MostIncludes = 8;

    private readonly Palette _palette;
    private readonly HashSet<string> _ownColors = [];
    private int _includes;
    private string _file;
    private readonly Func<string, Mesh> _others;
    private readonly MeshBuilder _builder = new();
    private readonly List<string> _materialNames = ["body"];
    private readonly List<Material> _materials = [new()];
    private readonly List<string> _bones = [];
    private readonly List<XElement> _shapes = [];

    private ModelFile(string file, Palette palette, Func<string, Mesh> others) =>
        (_file, _palette, _others) = (file, palette.Copy(), others);

    /// <summary>Throws an <see cref="InvalidDataException"/> with file and line for any error.</summary>
    public static Mesh Read(string file, Palette palette, Func<string, Mesh> others, float leastDetail = 0)
    {
        ModelFile reader = new(file, palette, others);
        reader._builder.LeastDetail = leastDetail;
        return reader.Read(Load(file));
    }

    private static XElement Load(string file)
    {
        try
        {
            return XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e)
        {
            throw new InvalidDataException($"{file}({e.LineNumber}): {e.Message}", e);
        }
    }

    private Mesh Read(XElement root)
    {
        AddFile(root);
        if (_bones.Count == 0)
            _builder.DropHidden((string?)root.Attribute("fixed") == "yes");
        float shade = Number(root, "shade", 0.22f);
        if (shade > 0 && _bones.Count == 0)
            _builder.ShadeGround(Number(root, "shadeHeight", 1.2f), shade);
        Mesh mesh = _builder.Build(Path.GetFileNameWithoutExtension(_file));
        mesh.Materials = _materials.ToArray();
        mesh.BoneNames = _bones.ToArray();
        mesh.Shapes = [.. _shapes.Select(shape => Dent(mesh.Vertices, shape))];
        return mesh;
    }

    /// <summary>Pushes vertices within the dent's radius, the closest ones most.</summary>
    private Vector3[] Dent(Vector3[] vertices, XElement shape)
    {
        Vector3[] moves = new Vector3[vertices.Length];
        foreach (XElement e in shape.Elements())
        {
            float radius = Number(e, "radius", 1);
            if (e.Name != "Dent" || radius <= 0)
                throw Wrong(e, "a shape is made of dents with a radius above 0");
            Vector3 at = Vector(e, "at", default),
                push = Vector(e, "push", default);
            for (int i = 0; i < moves.Length; i++)
                moves[i] += push * Math.Max(0, 1 - Vector3.Distance(vertices[i], at) / radius);
        }
        return moves;
    }

    private void AddFile(XElement root)
    {
        // The including file has defined its colours and materials first.
        foreach (XElement e in root.Elements("Color"))
            if (_ownColors.Add(Required(e, "name")))
                _palette.Add(Required(e, "name"), Color(e, Required(e, "value")));
        foreach (XElement e in root.Elements("Material"))
        {
            string name = Required(e, "name");
            int index = _materialNames.IndexOf(name);
            if (index >= 0 && _includes > 0)
                continue;
            if (index < 0)
            {
                index = _materials.Count;
                _materialNames.Add(name);
                _materials.Add(new());
            }
            Material material = _materials[index];
            material.AssetName = name;
            material.Shader = (string?)e.Attribute("shader") ?? "solid";
            if (e.Attribute("color") is { } color)
                material.Color = Color(e, color.Value);
            if (e.Attribute("glow") is { } glow)
                material.Emission = Color(e, glow.Value);
        }
        foreach (XElement e in root.Elements())
            if (e.Name != "Material" && e.Name != "Color")
                Add(e, new(Matrix4x4.Identity, new(1, 1, 1, 1), 0, 0));
    }

    private void Include(XElement e)
    {
        if (++_includes > MostIncludes)
            throw Wrong(e, "files include each other");
        string file = _file,
            other = Path.GetFileName(Required(e, "file"));
        _file = Path.Combine(Path.GetDirectoryName(file)!, other + ".xml");
        if (!File.Exists(_file))
            throw new InvalidDataException(
                $"{file}({((IXmlLineInfo)e).LineNumber}): there is no {other}.xml here"
            );
        AddFile(Load(_file));
        _file = file;
        _includes--;
    }

    private void Add(XElement e, State above)
    {
        State state = above with
        {
            Color = e.Attribute("color") is { } c ? Color(e, c.Value) : above.Color,
            Part = e.Attribute("material") is { } m ? Part(e, m.Value) : above.Part,
        };
        int count = (int)Number(e, "count", 1);
        if (count is < 1 or > MostCopies)
            throw Wrong(e, $"count is {count}");
        Vector3 at = Vector(e, "at", default),
            turn = Vector(e, "turn", default),
            scale = Vector(e, "scale", Vector3.One),
            step = Vector(e, "step", default),
            turnStep = Vector(e, "turnStep", default);
        for (int i = 0; i < count; i++)
        {
            Matrix4x4 local =
                Matrix4x4.CreateScale(scale) * Turn(turn) * Matrix4x4.CreateTranslation(at + step * i);
            // rotated copies turn about the origin of the group
            Place(e, state with { World = local * Turn(turnStep * i) * above.World });
            if (e.Attribute("mirror") is { } mirror)
                Place(
                    e,
                    state with
                    {
                        World =
                            local
                            * Turn(turnStep * i)
                            * mirror.Value switch
                            {
                                "x" => Matrix4x4.CreateScale(-1, 1, 1),
                                "y" => Matrix4x4.CreateScale(1, -1, 1),
                                "z" => Matrix4x4.CreateScale(1, 1, -1),
                                _ => throw Wrong(e, "mirror is x, y or z"),
                            }
                            * above.World,
                    }
                );
        }
        if (_builder.VertexCount > MostVertices)
            throw Wrong(e, "the model is too large");
    }

    private void Place(XElement e, State state)
    {
        (_builder.Place, _builder.Color, _builder.Part, _builder.Bone) = (
            state.World,
            state.Color,
            state.Part,
            state.Bone
        );
        float bevel = Number(e, "bevel", 0);
        switch (e.Name.LocalName)
        {
            case "Include":
                Include(e);
                break;
            case "Shape":
                _shapes.Add(e);
                break;
            case "Group":
                foreach (XElement child in e.Elements())
                    Add(child, state);
                break;
            case "Bone":
                string name = Required(e, "name");
                if (!_bones.Contains(name))
                    _bones.Add(name);
                state = state with { Bone = (byte)_bones.IndexOf(name), World = Matrix4x4.Identity };
                foreach (XElement child in e.Elements())
                    Add(child, state);
                break;
            case "Use":
                Mesh other = _others(Required(e, "model"));
                for (int i = 0; i < other.Parts.Length; i++)
                {
                    // a part uses the material of the same name in this model
                    Material material = other.Materials[i];
                    string slot = i == 0 ? "body" : material.AssetName;
                    int part = _materialNames.IndexOf(slot);
                    if (part < 0)
                    {
                        part = _materials.Count;
                        _materialNames.Add(slot);
                        _materials.Add(material);
                    }
                    _builder.Part = i == 0 ? state.Part : part;
                    _builder.Add(
                        new Mesh
                        {
                            Vertices = other.Vertices,
                            Colors = other.Colors,
                            Uv = other.Uv,
                            Parts = [other.Parts[i]],
                        }
                    );
                }
                break;
            case "Box":
                _builder.Box(
                    default,
                    Vector(e, "size", Vector3.One),
                    bevel,
                    (string?)e.Attribute("bottom") != "no"
                );
                break;
            case "Prism":
                _builder.Place = View(e) * state.World;
                _builder.Prism(Points(e, "points"), Number(e, "depth", 1), bevel);
                break;
            case "Belt":
                _builder.Place = View(e) * state.World;
                _builder.Belt(Points(e, "points"), Number(e, "depth", 1));
                break;
            case "Lathe":
                _builder.Place = Axis(e) * state.World;
                _builder.Lathe(
                    Points(e, "points"),
                    (int)Number(e, "sides", 10),
                    (string?)e.Attribute("ring") == "yes"
                );
                break;
            case "Cylinder":
                _builder.Place = Axis(e) * state.World;
                float radius = Number(e, "radius", 0.5f);
                _builder.Cylinder(
                    radius,
                    Number(e, "height", 1),
                    (int)Number(e, "sides", 10),
                    bevel,
                    Number(e, "top", radius)
                );
                break;
            default:
                throw Wrong(e, $"there is no shape \"{e.Name}\"");
        }
    }

    /// <summary>The plane of an outline: a front, side (forward and up) or top (right and forward) view.</summary>
    private Matrix4x4 View(XElement e) =>
        (string?)e.Attribute("seen") switch
        {
            null or "front" => Matrix4x4.Identity,
            "side" => new(0, 0, 1, 0, 0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 0, 1),
            "above" => new(1, 0, 0, 0, 0, 0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 1),
            _ => throw Wrong(e, "seen is front, side or above"),
        };

    /// <summary>Along y unless the element specifies x or z.</summary>
    private Matrix4x4 Axis(XElement e) =>
        (string?)e.Attribute("along") switch
        {
            null or "y" => Matrix4x4.Identity,
            "x" => Matrix4x4.CreateRotationZ(-MathF.PI / 2),
            "z" => Matrix4x4.CreateRotationX(MathF.PI / 2),
            _ => throw Wrong(e, "along is x, y or z"),
        };

    private int Part(XElement e, string name)
    {
        int part = _materialNames.IndexOf(name);
        return part >= 0 ? part : throw Wrong(e, $"there is no material \"{name}\"");
    }

    private Color Color(XElement e, string text) =>
        _palette.Find(text, out Color color) ? color : throw Wrong(e, $"there is no colour \"{text}\"");

    private static Matrix4x4 Turn(Vector3 degrees) =>
        degrees == default
            ? Matrix4x4.Identity
            : Matrix4x4.CreateFromYawPitchRoll(
                degrees.Y * MathF.PI / 180,
                degrees.X * MathF.PI / 180,
                degrees.Z * MathF.PI / 180
            );

    private string Required(XElement e, string name) =>
        (string?)e.Attribute(name) ?? throw Wrong(e, $"{e.Name} needs \"{name}\"");

    private float Number(XElement e, string name, float or) =>
        e.Attribute(name) is { } a ? Numbers(e, a)[0] : or;

    private Vector3 Vector(XElement e, string name, Vector3 or)
    {
        if (e.Attribute(name) is not { } a)
            return or;
        float[] n = Numbers(e, a);
        return n.Length switch
        {
            1 when name is "scale" or "size" => new(n[0]),
            3 => new(n[0], n[1], n[2]),
            _ => throw Wrong(e, $"\"{name}\" takes three numbers"),
        };
    }

    private Vector2[] Points(XElement e, string name)
    {
        float[] n = Numbers(e, e.Attribute(name) ?? throw Wrong(e, $"{e.Name} needs \"{name}\""));
        if (n.Length < 4 || n.Length % 2 != 0)
            throw Wrong(e, $"\"{name}\" takes pairs of numbers");
        Vector2[] points = new Vector2[n.Length / 2];
        for (int i = 0; i < points.Length; i++)
            points[i] = new(n[i * 2], n[i * 2 + 1]);
        return points;
    }

    private float[] Numbers(XElement e, XAttribute a)
    {
        string[] words = a.Value.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        float[] numbers = new float[words.Length];
        for (int i = 0; i < words.Length; i++)
            if (
                !float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])
                || !float.IsFinite(numbers[i])
            )
                throw Wrong(e, $"\"{words[i]}\" is not a number");
        return numbers.Length > 0 ? numbers : throw Wrong(e, $"\"{a.Name}\" is empty");
    }

    private InvalidDataException Wrong(XElement e, string what) =>
        new($"{_file}({((IXmlLineInfo)e).LineNumber}): {what}");

    private readonly record struct State(Matrix4x4 World, Color Color, int Part, byte Bone);
}
