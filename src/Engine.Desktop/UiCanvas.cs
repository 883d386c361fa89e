using SkiaSharp;

namespace Engine.Desktop;

/// <summary>Lets the interface be painted over the window's picture, on the same graphics card.</summary>
sealed class UiCanvas : IDisposable
{
    readonly GRGlInterface _gl = GRGlInterface.Create();
    SKSurface? _surface;
    GRBackendRenderTarget? _window;

    public UiCanvas() => Context = GRContext.CreateGl(_gl);

    public GRContext Context { get; }

    public void Paint(int width, int height)
    {
        Context.ResetContext();
        if (_window == null || _window.Width != width || _window.Height != height)
        {
            _surface?.Dispose();
            _window?.Dispose();
            // Buffers of another size never fit again.
            Trim();
            _window = new(width, height, 0, 8, new GRGlFramebufferInfo(0, Gl.Rgba8));
            // Held until the call is over: the collector must not free it under the painter's hands.
            using var properties = new SKSurfaceProperties(SKPixelGeometry.Unknown);
            _surface = SKSurface.Create(
                Context,
                _window,
                GRSurfaceOrigin.BottomLeft,
                SKColorType.Rgba8888,
                properties
            );
        }
        UiPainter.Paint(_surface!.Canvas);
        _surface.Canvas.Flush();
        Context.Flush();
    }

    /// <summary>Frees the buffers that the painter keeps for reuse.</summary>
    public void Trim() => Context.PurgeUnlockedResources(scratchResourcesOnly: true);

    public void Dispose()
    {
        _surface?.Dispose();
        _window?.Dispose();
        Context.Dispose();
        _gl.Dispose();
    }
}
