using System.Numerics;

namespace Engine.Desktop;

/// <summary>
/// Runs the post-processing effects of a camera. The shader name of an effect's material selects the passes:
/// "monitor" blurs in pass 0, and blends, desaturates and fades in pass 1; "distortion" draws shock waves.
/// </summary>
internal sealed unsafe class ScreenEffects : ImagePasses
{
    private static readonly int BlurForce = Material.Id("_BlurForce"),
        BlurSize = Material.Id("_BlurSize"),
        BlurArea = Material.Id("_BlurArea"),
        Desaturate = Material.Id("_Desaturate"),
        Fade = Material.Id("_Fade"),
        Blurred = Material.Id("_Blurred"),
        Timer = Material.Id("_timer"),
        Falloff = Material.Id("_colorWafeFalloff"),
        WaveParams = Material.Id("_waveParams");
    private static readonly int[] Positions =
    [
        Material.Id("_position1"),
        Material.Id("_position2"),
        Material.Id("_position3"),
        Material.Id("_position4"),
    ];

    private readonly Shader _copy = new(ShaderText.ScreenVertex, ShaderText.CopyPixel),
        _blur = new(ShaderText.ScreenVertex, ShaderText.BlurPixel),
        _mix = new(ShaderText.ScreenVertex, ShaderText.MixPixel),
        _waves = new(ShaderText.ScreenVertex, ShaderText.WavesPixel);
    private readonly uint _nothing;
    private readonly List<ImageEffect> _effects = [];
    private readonly List<RenderTexture> _lent = [];
    private RenderTexture _source = null!;
    private RenderTexture? _target;
    private Material _material = null!;
    private int _width,
        _height;

    public ScreenEffects() => _nothing = Gl.One(Gl.GenVertexArrays);

    public override RenderTexture Source => _source;
    public override RenderTexture? Target => _target;

    /// <summary>Selects the effects of a camera. False if it has none.</summary>
    public bool Find(Camera camera)
    {
        _effects.Clear();
        camera.Object.GetAll(_effects, Search.Here);
        _effects.RemoveAll(static e => !e.IsEnabled);
        return _effects.Count > 0;
    }

    /// <summary>Runs the selected effects on an image; the last one draws to the window.</summary>
    public void Run(Framebuffer picture, int width, int height)
    {
        Begin(picture, width, height);
        for (int i = 0; i < _effects.Count; i++)
        {
            _target = i == _effects.Count - 1 ? null : Temporary(_width, _height);
            _material = _effects[i].Material;
            _effects[i].Run(this);
            if (_target != null)
                _source = _target;
        }
        End();
    }

    /// <summary>Draws with each shader once, because the first time takes as long as several frames.</summary>
    public void Prepare(Framebuffer picture, int width, int height)
    {
        Begin(picture, width, height);
        foreach (string shader in (ReadOnlySpan<string>)["monitor", "distortion"])
        {
            _material = new(shader, Color.White);
            Draw(_source, Temporary(width / 2, height / 2), 0);
            Draw(_source, null, 1);
        }
        End();
    }

    private void Begin(Framebuffer picture, int width, int height)
    {
        (_width, _height) = (width, height);
        _source = RenderTexture.Around(picture.Width, picture.Height, picture);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.Culling);
    }

    private void End()
    {
        Gl.Enable(Gl.DepthTest);
        Gl.Enable(Gl.Culling);
        foreach (RenderTexture texture in _lent)
            texture.Free();
        _lent.Clear();
    }

    public override RenderTexture Temporary(int width, int height)
    {
        RenderTexture texture = RenderTexture.Take(width, height, 0);
        texture.Framebuffer ??= new Framebuffer(texture.Width, texture.Height, 0, hasDepth: false);
        _lent.Add(texture);
        return texture;
    }

    public override void Draw(RenderTexture from, RenderTexture? to, int pass)
    {
        if (to?.Framebuffer is Framebuffer surface)
            surface.BindPlain();
        else
        {
            Gl.BindFramebuffer(Gl.Framebuffer, 0);
            Gl.Viewport(0, 0, _width, _height);
        }
        Shader shader = (_material.Shader, pass) switch
        {
            ("monitor", 0) => _blur,
            ("monitor", 1) => _mix,
            ("distortion", _) => _waves,
            _ => _copy,
        };
        shader.Use();
        if (shader == _blur)
        {
            float size = Math.Max(_material.Get<float>(BlurSize), 1.5f);
            shader.Set("step", new Vector4(size / _width, size / _height, 0, 0));
        }
        else if (shader == _mix)
            SetMix(shader);
        else if (shader == _waves)
            SetWaves(shader);
        Gl.ActiveTexture(Gl.Texture0);
        Gl.BindTexture(Gl.Texture2D, GpuTexture.Of(from));
        shader.Set("picture", 0);
        Gl.BindVertexArray(_nothing);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
    }

    private void SetMix(Shader shader)
    {
        shader.Set(
            "amounts",
            new Vector4(
                _material.Get<float>(BlurForce),
                _material.Get<float>(BlurSize) > 0 ? Math.Clamp(_material.Get<float>(BlurArea), 0, 1) : 0,
                _material.Get<float>(Desaturate),
                _material.Get<float>(Fade)
            )
        );
        if (_material.Get<Texture>(Blurred) is { } blurred)
        {
            Gl.ActiveTexture(Gl.Texture0 + 1);
            Gl.BindTexture(Gl.Texture2D, GpuTexture.Of(blurred));
        }
        shader.Set("blurred", 1);
    }

    private void SetWaves(Shader shader)
    {
        Span<Vector4> places = stackalloc Vector4[4];
        for (int i = 0; i < 4; i++)
            places[i] = _material.Get<Vector4>(Positions[i]);
        shader.Set("places", places);
        shader.Set("timer", _material.Get<Vector4>(Timer));
        shader.Set("falloff", _material.Get<Vector4>(Falloff));
        shader.Set("wave", _material.Get<Vector4>(WaveParams) with { W = (float)_width / _height });
    }
}
