using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Renders the view of each camera: shadows, opaque objects, outlines, then transparent objects.</summary>
internal sealed unsafe class Renderer
{
    private const int MostLamps = 8;

    private const int CopiesUntilFlush = 100;

    // Most objects are reached by fewer lamps, and have faster shaders.
    private const int FewLamps = 2,
        SomeLamps = 4;

    [Flags]
    private enum Switch
    {
        None = 0,
        Bones = 1,
        Lamps = 2,
        Texture = 4,
        Shadows = 8,
        Soft = 16,
        SomeLamps = 32,
        ManyLamps = 64,
    }

    private static readonly string[] SwitchNames =
    [
        "BONES",
        "LAMPS 2",
        "TEXTURE",
        "SHADOWS",
        "SOFT",
        "LAMPS 4",
        "LAMPS 8",
    ];

    private readonly DrawList _list = new();
    private readonly Shader?[] _solid = new Shader?[128],
        _depth = new Shader?[2],
        _outline = new Shader?[2],
        _silhouette = new Shader?[2];
    private readonly long[] _solidPass = new long[128];
    private readonly int[] _solidLamps = new int[128];
    private readonly Shader _disc = new(ShaderText.DiscVertex, ShaderText.DiscPixel),
        _sky = new(ShaderText.ScreenVertex, ShaderText.SkyPixel);
    private readonly uint _instances = Gl.One(Gl.GenBuffers),
        _nothing = Gl.One(Gl.GenVertexArrays);
    private readonly Vector4[] _lampPlaces = new Vector4[MostLamps],
        _lampColors = new Vector4[MostLamps],
        _lampWays = new Vector4[MostLamps],
        _chosen = new Vector4[MostLamps];
    private readonly List<Light> _lamps = [];
    private readonly Mesh _speck = new()
    {
        Vertices = [default],
        Parts =
        [
            [0, 0, 0],
        ],
    };

    private long _pass;
    private Frame _now;

    /// <summary>The values that are constant while one camera renders.</summary>
    private struct Frame
    {
        public Matrix4x4 View;
        public ShadowMap? ShadowMap;
        public Vector3 Eye;
        public Sun Sun;
        public Switch Switches;
    }

    /// <summary>Soft shadows and full detail at any distance; too slow for software rendering.</summary>
    public bool IsFine
    {
        get;
        set
        {
            field = value;
            _list.FineDistance = value ? float.PositiveInfinity : 9;
        }
    }

    public int Calls { get; private set; }
    public int Copies { get; private set; }

    public void BeginFrame() => Calls = Copies = 0;

    /// <summary>Reading a large model, such as a ship, takes as long as several frames.</summary>
    public void PrepareModels()
    {
        foreach (Model model in RenderWorld.Models)
            if (model.Mesh is { } mesh)
            {
                MeshBuffers.Of(mesh.Far);
                if (IsFine)
                    MeshBuffers.Of(mesh);
            }
    }

    /// <summary>
    /// Draws something without pixels with each shader that a battle needs. Drivers compile a shader when it is first used
    /// for a kind of image, which takes as long as several frames.
    /// </summary>
    public void PrepareShaders(Camera camera, Framebuffer surface) =>
        Draw(camera, surface, isPreparing: true);

    public void Draw(Camera camera, Framebuffer surface, bool isPreparing = false)
    {
        camera.RaiseBefore();
        Sun sun = RenderWorld.FindSun();
        _now = new()
        {
            View = camera.ViewMatrix * camera.Projection,
            Eye = camera.Object.Position,
            Sun = sun,
        };
        if (sun.Shadows > Quality.Shadows)
            sun = sun with { Shadows = Quality.Shadows };
        if (sun.Shadows != Shadows.None)
            DrawShadows(camera, sun);
        GatherLamps();

        surface.Bind();
        Rect view = camera.View;
        int x = (int)(view.X * surface.Width),
            y = (int)(view.Y * surface.Height),
            width = (int)(view.Width * surface.Width),
            height = (int)(view.Height * surface.Height);
        Gl.Viewport(x, y, width, height);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(x, y, width, height);
        Clear(camera);
        Gl.Disable(Gl.ScissorTest);

        _list.Gather(_now.View, camera.Mask, DrawPurpose.All, _now.Eye);
        if (isPreparing)
            ListSpecks();
        Upload();
        _pass++;
        // Silhouettes show through walls, but not through the people in a melee.
        DrawSolids(moves: false);
        DrawSilhouettes(throughAll: false);
        DrawSolids(moves: true);
        DrawSilhouettes(throughAll: true);
        foreach (ref readonly DrawCall call in CollectionsMarshal.AsSpan(_list.Solid))
            if (call.ShaderKind == ShaderKind.Silhouette)
                DrawSolid(call);
        DrawOutlines();
        Gl.Enable(Gl.Blend);
        Gl.DepthMask(0);
        foreach (ref readonly DrawCall call in CollectionsMarshal.AsSpan(_list.Blended))
            if (call.ShaderKind == ShaderKind.Disc)
                DrawDisc(call);
            else
                DrawSolid(call);
        Gl.DepthMask(1);
        Gl.Disable(Gl.Blend);
        camera.RaiseAfter();
    }

    /// <summary>Replaces the objects in view by one without pixels for each shader.</summary>
    private void ListSpecks()
    {
        _list.Solid.Clear();
        _list.Blended.Clear();
        _list.AddCopies(_speck, new("solid", Color.White), 1, shadows: false, order: 0).Clear();
        DrawCall speck = _list.Solid[^1];
        foreach (int bones in (ReadOnlySpan<int>)[-1, 0])
        {
            DrawCall call = speck with { Bones = bones };
            // The least numbers of lamps that need another shader.
            foreach (int lamps in (ReadOnlySpan<int>)[0, 1, FewLamps + 1, SomeLamps + 1])
                if (lamps <= _list.Lamps.Count)
                {
                    call.Lamps = (1 << lamps) - 1;
                    _list.Solid.Add(call);
                    if (bones < 0)
                        _list.Blended.Add(call with { ShaderKind = ShaderKind.Transparent });
                }
            _list.Solid.Add(call with { ShaderKind = ShaderKind.Outline });
            _list.Solid.Add(call with { ShaderKind = ShaderKind.Silhouette, Second = Vector4.One });
        }
        _list.Blended.Add(speck with { ShaderKind = ShaderKind.Disc });
    }

    /// <summary>
    /// Restores the GL state that the renderer relies on, after Skia or the window library have changed it.
    /// </summary>
    public static void ResetState()
    {
        for (uint i = 0; i < 8; i++)
            Gl.BindSampler(i, 0);
        Gl.ActiveTexture(Gl.Texture0);
        Gl.Disable(Gl.ScissorTest);
        Gl.Disable(Gl.StencilTest);
        Gl.Disable(Gl.PolygonOffsetFill);
        Gl.Disable(Gl.Blend);
        Gl.BlendEquation(Gl.FuncAdd);
        Gl.BlendFunc(Gl.SourceAlpha, Gl.OneMinusSourceAlpha);
        Gl.Enable(Gl.DepthTest);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.DepthMask(1);
        Gl.ColorMask(1, 1, 1, 1);
        Gl.Enable(Gl.Culling);
        Gl.CullFace(Gl.Back);
        Gl.FrontFace(Gl.Clockwise); // the world is left-handed
        Gl.PixelStorei(Gl.UnpackAlignment, 4);
        Gl.PixelStorei(Gl.PackAlignment, 4);
        Gl.PixelStorei(Gl.UnpackRowLength, 0);
        Gl.PixelStorei(Gl.PackRowLength, 0);
    }

    private void DrawShadows(Camera camera, Sun sun)
    {
        int size = Quality.ShadowDetail switch
        {
            ShadowDetail.Low => 1024,
            ShadowDetail.Medium => 1536,
            _ => 2048,
        };
        if (camera.Target != null)
            size /= 2;
        // In software rendering, more pixels take more time and memory.
        else if (!IsFine)
            size = size * 3 / 4;
        bool isSmooth = IsFine || camera.Target != null;
        if (camera.ShadowMap is not ShadowMap map || map.Size != size || map.IsSmooth != isSmooth)
        {
            camera.ShadowMap?.Dispose();
            camera.ShadowMap = map = new(size, isSmooth);
            GpuResources.Add(camera, map);
        }
        map.Follow(camera, sun.Direction, Quality.ShadowDistance);
        _now.ShadowMap = map;
        _now.Switches |= Switch.Shadows | (sun.Shadows == Shadows.Soft && IsFine ? Switch.Soft : 0);
        Gl.Enable(Gl.PolygonOffsetFill);
        Gl.PolygonOffset(1.5f, 2);
        while (map.BindStanding() is { } view)
        {
            _list.Gather(view, camera.Mask, DrawPurpose.StandingShadows, _now.Eye);
            DrawDepths(map.View);
        }
        _list.Gather(map.SeenView, camera.Mask, DrawPurpose.MovingShadows, _now.Eye);
        map.Bind();
        DrawDepths(map.View);
        Gl.Disable(Gl.PolygonOffsetFill);
    }

    private void DrawDepths(in Matrix4x4 view)
    {
        Upload();
        Shader? last = null;
        foreach (ref readonly DrawCall call in CollectionsMarshal.AsSpan(_list.Solid))
        {
            int bones = call.Bones >= 0 ? 1 : 0;
            Shader shader = _depth[bones] ??= new(
                ShaderText.DepthVertex,
                ShaderText.DepthPixel,
                SwitchNames.AsSpan(0, bones)
            );
            if (shader != last)
            {
                shader.Use();
                shader.Set("view", view);
                last = shader;
            }
            Issue(shader, call);
        }
    }

    /// <summary>Whether rendering a camera replaces all that its image showed before.</summary>
    public static bool ClearsAll(Camera camera) =>
        camera.Clear is not (ClearMode.Nothing or ClearMode.Depth) && camera.View == new Rect(0, 0, 1, 1);

    private void Clear(Camera camera)
    {
        if (camera.Clear == ClearMode.Nothing)
            return;
        Color c = camera.Background;
        Gl.ClearColor(c.R, c.G, c.B, c.A);
        Gl.Clear(camera.Clear == ClearMode.Depth ? Gl.DepthBit : Gl.DepthBit | Gl.ColorBit);
        // The sky is not visible when looking down at the ground.
        if (camera.Clear != ClearMode.Sky || camera.FromView(Vector2.One).Direction.Y < -0.1f)
            return;
        Gl.DepthMask(0);
        _sky.Use();
        _sky.Set("low", ToVector(SceneLighting.Now.Fog));
        _sky.Set("high", ToVector(SceneLighting.Now.Fog) * 0.8f);
        Gl.BindVertexArray(_nothing);
        Gl.Disable(Gl.Culling);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
        Gl.Enable(Gl.Culling);
        Gl.DepthMask(1);
    }

    private void Upload()
    {
        Gl.BindBuffer(Gl.ArrayBuffer, _instances);
        fixed (Instance* first = _list.Instances)
            Gl.BufferData(Gl.ArrayBuffer, _list.InstanceCount * Instance.Size, first, Gl.StreamDraw);
    }

    private void DrawSolid(in DrawCall call)
    {
        Switch switches = _now.Switches;
        if (call.Bones >= 0)
            switches |= Switch.Bones;
        if (call.Texture != null)
            switches |= Switch.Texture;
        if (call.Lamps != 0)
            switches |= BitOperations.PopCount((uint)call.Lamps) switch
            {
                <= FewLamps => Switch.Lamps,
                <= SomeLamps => Switch.SomeLamps,
                _ => Switch.ManyLamps,
            };
        Shader shader = Solid(switches);
        if (_solidLamps[(int)switches] != call.Lamps)
        {
            _solidLamps[(int)switches] = call.Lamps;
            int size =
                (switches & Switch.Lamps) != 0 ? FewLamps
                : (switches & Switch.SomeLamps) != 0 ? SomeLamps
                : MostLamps;
            shader.Set("lampPlaces", Choose(_lampPlaces, call.Lamps, size, new(0, -1000, 0, 1)));
            shader.Set("lampColors", Choose(_lampColors, call.Lamps, size, default));
            shader.Set("lampWays", Choose(_lampWays, call.Lamps, size, default));
        }
        if (call.Texture is { } texture)
        {
            Gl.ActiveTexture(Gl.Texture0 + 1);
            Gl.BindTexture(Gl.Texture2D, GpuTexture.Of(texture));
            Gl.ActiveTexture(Gl.Texture0);
            shader.Set("textureShift", call.TextureShift);
            shader.Set("isSkin", call.IsSkin ? 1 : 0);
        }
        Issue(shader, call);
    }

    private Shader Solid(Switch switches)
    {
        int i = (int)switches;
        Shader? shader = _solid[i];
        if (shader == null)
        {
            List<string> names = [];
            for (int bit = 0; bit < SwitchNames.Length; bit++)
                if ((i & 1 << bit) != 0)
                    names.Add(SwitchNames[bit]);
            _solid[i] = shader = new(ShaderText.SolidVertex, ShaderText.SolidPixel, names.ToArray());
        }
        shader.Use();
        if (_solidPass[i] == _pass)
            return shader;
        _solidPass[i] = _pass;
        _solidLamps[i] = 0;
        Atmosphere air = SceneLighting.Now;
        bool flat = air.Mode == AmbientMode.Flat;
        shader.Set("view", _now.View);
        shader.Set("eye", _now.Eye);
        shader.Set("sunDirection", _now.Sun.Direction);
        shader.Set("sunColor", _now.Sun.Color);
        shader.Set("sky", ToVector(flat ? air.Flat : air.Sky) * 0.75f);
        shader.Set("equator", ToVector(flat ? air.Flat : air.Equator) * 0.75f);
        shader.Set("ground", ToVector(flat ? air.Flat : air.Ground) * 0.75f);
        shader.Set("fog", ToVector(air.Fog) with { W = air.HasFog ? air.FogMost : 0 });
        shader.Set(
            "fogRange",
            new Vector4(air.FogStart, 1 / Math.Max(air.FogEnd - air.FogStart, 0.01f), 0, 0)
        );
        shader.Set("picture", 1);
        if ((switches & Switch.Shadows) != 0)
        {
            ShadowMap map = _now.ShadowMap!;
            shader.Set("shadowView", map.View);
            shader.Set("shadowMap", 0);
            shader.Set("shadowKind", new Vector4(new Vector2(1.1f / map.Size), 0, 0));
            Gl.BindTexture(Gl.Texture2D, map.Texture);
        }
        return shader;
    }

    /// <summary>The values of some lamps, filled up with those of a lamp that is off.</summary>
    private ReadOnlySpan<Vector4> Choose(Vector4[] values, int lamps, int size, Vector4 off)
    {
        int count = 0;
        for (int i = 0; i < MostLamps; i++)
            if ((lamps & 1 << i) != 0)
                _chosen[count++] = values[i];
        _chosen.AsSpan(count, size - count).Fill(off);
        return _chosen.AsSpan(0, size);
    }

    private void DrawSolids(bool moves)
    {
        int waiting = 0;
        foreach (ref readonly DrawCall call in CollectionsMarshal.AsSpan(_list.Solid))
        {
            if (call.Moves != moves || call.ShaderKind is ShaderKind.Outline or ShaderKind.Silhouette)
                continue;
            DrawSolid(call);
            waiting += call.Count;
            // Without a GPU, other threads fill the triangles in the meantime, but only after a flush.
            if (IsFine || waiting < CopiesUntilFlush)
                continue;
            Gl.Flush();
            waiting = 0;
        }
    }

    /// <summary>Draws the hidden parts of objects as silhouettes, before the objects themselves.</summary>
    private void DrawSilhouettes(bool throughAll)
    {
        Gl.DepthFunc(Gl.Greater);
        Gl.DepthMask(0);
        foreach (ref readonly DrawCall call in CollectionsMarshal.AsSpan(_list.Solid))
        {
            if (
                call.ShaderKind != ShaderKind.Silhouette
                || call.Second.W <= 0
                || call.ShowsThroughAll != throughAll
            )
                continue;
            int bones = call.Bones >= 0 ? 1 : 0;
            Shader shader = _silhouette[bones] ??= new(
                ShaderText.DepthVertex,
                ShaderText.SilhouettePixel,
                SwitchNames.AsSpan(0, bones)
            );
            shader.Use();
            shader.Set("view", _now.View);
            shader.Set("second", call.Second);
            Issue(shader, call);
        }
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.DepthMask(1);
    }

    private void DrawOutlines()
    {
        Gl.CullFace(Gl.Front);
        foreach (ref readonly DrawCall call in CollectionsMarshal.AsSpan(_list.Solid))
        {
            if (call.ShaderKind != ShaderKind.Outline)
                continue;
            int bones = call.Bones >= 0 ? 1 : 0;
            Shader shader = _outline[bones] ??= new(
                ShaderText.OutlineVertex,
                ShaderText.OutlinePixel,
                SwitchNames.AsSpan(0, bones)
            );
            shader.Use();
            shader.Set("view", _now.View);
            Issue(shader, call);
        }
        Gl.CullFace(Gl.Back);
    }

    private void DrawDisc(in DrawCall call)
    {
        _disc.Use();
        _disc.Set("view", _now.View);
        _disc.Set("second", call.Second);
        Vector3 half = call.Mesh.Bounds.Extents;
        _disc.Set("reach", new Vector4(1 / Math.Max(half.X, 0.001f), 1 / Math.Max(half.Z, 0.001f), 0, 0));
        Issue(_disc, call);
    }

    private void Issue(Shader shader, in DrawCall call)
    {
        if (call.Bones >= 0)
            shader.Set("bones", _list.Bones.AsSpan(call.Bones, call.BoneRows));
        MeshBuffers.Of(call.Mesh).Draw(call.Part, _instances, call.First, call.Count);
        Calls++;
        Copies += call.Count;
    }

    /// <summary>Collects the lights closest to the camera's target.</summary>
    private void GatherLamps()
    {
        _lamps.Clear();
        _list.Lamps.Clear();
        if (Quality.PixelLights > 0)
            foreach (Light light in RenderWorld.Lights)
                if (light.Kind != LightKind.Sun && light.Intensity > 0)
                    _lamps.Add(light);
        int count = Math.Min(_lamps.Count, MostLamps);
        if (_lamps.Count > MostLamps)
        {
            Vector3 eye = _now.Eye;
            _lamps.Sort(
                (a, b) =>
                    Vector3
                        .DistanceSquared(a.Object.Position, eye)
                        .CompareTo(Vector3.DistanceSquared(b.Object.Position, eye))
            );
        }
        for (int i = 0; i < count; i++)
        {
            Light light = _lamps[i];
            _list.Lamps.Add(new(light.Object.Position, light.Range));
            bool spot = light.Kind == LightKind.Spot;
            float edge = spot ? Trig.Cos(light.Angle * MathF.PI / 360) : -2;
            _lampPlaces[i] = new(light.Object.Position, 1 / Math.Max(light.Range, 0.01f));
            _lampColors[i] = new(
                new Vector3(light.Color.R, light.Color.G, light.Color.B) * (light.Intensity * 2),
                spot ? 1 / Math.Max((1 - edge) * 0.4f, 0.001f) : 1
            );
            _lampWays[i] = new(light.Object.Forward, edge);
        }
    }

    private static Vector4 ToVector(Color c) => new(c.R, c.G, c.B, c.A);
}
