using SkiaSharp;

namespace Engine;

/// <summary>A graphic that generates its own triangles.</summary>
public abstract class Shape : Graphic
{
    private readonly ShapeMesh _mesh = new();
    private bool _isBuilt;
    private SKImage? _image;
    private SKShader? _shader;

    /// <summary>The texture of the triangles; without one only the vertex colours are drawn.</summary>
    public virtual Texture? Texture => null;

    /// <summary>Fills the empty mesh. Called before painting, after a change of the graphic or its size.</summary>
    protected abstract void Build(ShapeMesh m);

    public override void Changed()
    {
        _isBuilt = false;
        base.Changed();
    }

    internal override void Resized() => _isBuilt = false;

    // A texture on the GPU must not be freed by the garbage collector's thread.
    protected override void OnDestroyed()
    {
        _shader?.Dispose();
        (_shader, _image) = (null, null);
    }

    internal ShapeMesh Mesh
    {
        get
        {
            if (_isBuilt)
                return _mesh;
            _mesh.Clear();
            Build(_mesh);
            _isBuilt = true;
            return _mesh;
        }
    }

    internal override void Paint(UiBrush brush)
    {
        Texture? texture = Texture.OrNull();
        if (Mesh.Vertices(texture) is not { } vertices)
            return;
        SKCanvas canvas = brush.Canvas;
        canvas.Save();
        canvas.Translate(Rect.Pivot.X * brush.Size.X, (1 - Rect.Pivot.Y) * brush.Size.Y);
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, brush.Tinted(Shader(texture)));
        canvas.Restore();
    }

    private SKShader? Shader(Texture? texture)
    {
        if (texture?.Image is not { } image)
            return null;
        if (_image != image)
        {
            _shader?.Dispose();
            _image = image;
            _shader = image.ToShader(
                SKShaderTileMode.Clamp,
                SKShaderTileMode.Clamp,
                new SKSamplingOptions(SKFilterMode.Linear)
            );
        }
        return _shader;
    }
}
