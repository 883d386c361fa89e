using SkiaSharp;

namespace Engine.Desktop;

/// <summary>
/// A framebuffer with a colour texture and depth. With multisampling it has a second framebuffer, which <see
/// cref="Finish"/> resolves into the texture.
/// </summary>
internal sealed unsafe class Framebuffer : IDisposable
{
    private readonly uint _frame,
        _sampledFrame,
        _sampledColor,
        _depth;

    public Framebuffer(int width, int height, int samples, bool hasDepth = true)
    {
        (Width, Height, Samples) = (width, height, samples);
        Texture = Gl.One(Gl.GenTextures);
        Gl.BindTexture(Gl.Texture2D, Texture);
        Gl.TexImage2D(Gl.Texture2D, 0, (int)Gl.Rgba8, width, height, 0, Gl.Rgba, Gl.UnsignedByte, null);
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureMinFilter, Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureMagFilter, Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureWrapS, Gl.ClampToEdge);
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureWrapT, Gl.ClampToEdge);
        _frame = Gl.One(Gl.GenFramebuffers);
        Gl.BindFramebuffer(Gl.Framebuffer, _frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment, Gl.Texture2D, Texture, 0);
        if (samples > 1)
        {
            _sampledFrame = Gl.One(Gl.GenFramebuffers);
            Gl.BindFramebuffer(Gl.Framebuffer, _sampledFrame);
            _sampledColor = Gl.One(Gl.GenRenderbuffers);
            Gl.BindRenderbuffer(Gl.Renderbuffer, _sampledColor);
            Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, samples, Gl.Rgba8, width, height);
            Gl.FramebufferRenderbuffer(Gl.Framebuffer, Gl.ColorAttachment, Gl.Renderbuffer, _sampledColor);
        }
        if (hasDepth)
        {
            _depth = Gl.One(Gl.GenRenderbuffers);
            Gl.BindRenderbuffer(Gl.Renderbuffer, _depth);
            Gl.RenderbufferStorageMultisample(
                Gl.Renderbuffer,
                samples > 1 ? samples : 0,
                Gl.Depth24,
                width,
                height
            );
            Gl.FramebufferRenderbuffer(Gl.Framebuffer, Gl.DepthAttachment, Gl.Renderbuffer, _depth);
        }
        uint status = Gl.CheckFramebufferStatus(Gl.Framebuffer);
        if (status != Gl.FramebufferComplete)
            throw new InvalidOperationException(
                $"Can't create a framebuffer of {width}×{height} with {samples} samples: {status:X}"
            );
    }

    private Framebuffer(int width, int height) => (Width, Height) = (width, height);

    /// <summary>The window's own framebuffer, which has no texture.</summary>
    public static Framebuffer OfWindow(int width, int height) => new(width, height);

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }
    public bool IsWindow => _frame == 0;
    public bool HasDepth => _depth != 0;
    public uint Texture { get; }

    /// <summary>The Skia image of the texture, for UI painting.</summary>
    public SKImage? Image { get; private set; }

    public void Bind()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, _sampledFrame != 0 ? _sampledFrame : _frame);
        Gl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Binds the framebuffer without depth and multisampling.</summary>
    public void BindPlain()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, _frame);
        Gl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Resolves multisampling into the texture.</summary>
    public void Finish()
    {
        if (_sampledFrame != 0)
            Copy(_sampledFrame, _frame, Width, Height);
    }

    /// <summary>Copies the texture to the whole window.</summary>
    public void ToWindow(int width, int height) => Copy(_frame, 0, width, height);

    public SKImage? ToImage(GRContext context)
    {
        if (Image != null)
            return Image;
        using GRBackendTexture texture = new(
            Width,
            Height,
            false,
            new GRGlTextureInfo(Gl.Texture2D, Texture, Gl.Rgba8)
        );
        return Image = SKImage.FromTexture(
            context,
            texture,
            GRSurfaceOrigin.BottomLeft,
            SKColorType.Rgba8888,
            SKAlphaType.Premul
        );
    }

    public void Dispose()
    {
        Image?.Dispose();
        uint frame = _frame,
            sampled = _sampledFrame,
            color = _sampledColor,
            depth = _depth,
            texture = Texture;
        Gl.DeleteFramebuffers(1, &frame);
        Gl.DeleteFramebuffers(1, &sampled);
        Gl.DeleteRenderbuffers(1, &color);
        Gl.DeleteRenderbuffers(1, &depth);
        Gl.DeleteTextures(1, &texture);
    }

    private void Copy(uint from, uint to, int width, int height)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, from);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, to);
        Gl.BlitFramebuffer(
            0,
            0,
            Width,
            Height,
            0,
            0,
            width,
            height,
            Gl.ColorBit,
            width == Width && height == Height ? Gl.Nearest : Gl.Linear
        );
    }
}
