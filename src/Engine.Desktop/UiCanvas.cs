using SkiaSharp;

namespace Engine.Desktop;

/// <summary>Lets Skia paint the UI into the window's framebuffer.</summary>
internal sealed class UiCanvas : IDisposable
{
    private readonly GRGlInterface _gl = GRGlInterface.Create();
    private SKSurface? _surface;
    private GRBackendRenderTarget? _window;

    private readonly KeptPictures _kept;

    public UiCanvas(bool isSoftware)
    {
        // Without stencil buffers, Skia doesn't render small shapes into a multisampled texture. In software rendering,
        // this would wait in each frame until the whole scene is finished.
        Context = GRContext.CreateGl(_gl, new GRContextOptions { AvoidStencilBuffers = isSoftware });
        _kept = new(Context);
    }

    public GRContext Context { get; }

    /// <param name="keeps">Paints anew only what has changed.</param>
    public void Paint(int width, int height, bool keeps)
    {
        Context.ResetContext();
        if (_window == null || _window.Width != width || _window.Height != height)
        {
            _surface?.Dispose();
            _window?.Dispose();
            // Cached buffers of another size are never reused, and pictures may have been cut off at the edge.
            _kept.Clear();
            Trim();
            _window = new(width, height, 0, 8, new GRGlFramebufferInfo(0, Gl.Rgba8));
            // Kept in a variable until the call is over, so that it is not garbage collected while Skia uses it.
            using SKSurfaceProperties properties = new(SKPixelGeometry.Unknown);
            _surface = SKSurface.Create(
                Context,
                _window,
                GRSurfaceOrigin.BottomLeft,
                SKColorType.Rgba8888,
                properties
            );
        }
        UiPainter.Paint(_surface!.Canvas, keeps ? _kept : null);
        _surface.Canvas.Flush();
        Context.Flush();
    }

    /// <summary>Paints everything into a picture like those that are kept, which needs shaders of its own.</summary>
    public void PaintPicture(int width, int height)
    {
        using SKSurface surface = SKSurface.Create(
            Context,
            true,
            new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        UiPainter.Paint(surface.Canvas);
        surface.Canvas.Flush();
        Context.Flush();
    }

    /// <summary>Frees the buffers that Skia caches for reuse.</summary>
    public void Trim() => Context.PurgeUnlockedResources(scratchResourcesOnly: true);

    public void Dispose()
    {
        _kept.Clear();
        _surface?.Dispose();
        _window?.Dispose();
        Context.Dispose();
        _gl.Dispose();
    }
}
