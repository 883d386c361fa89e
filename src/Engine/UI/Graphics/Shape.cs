namespace Engine;

/// <summary>A graphic that builds its own triangles.</summary>
public abstract class Shape : Graphic
{
    private readonly ShapeMesh _mesh = new();
    private bool _isBuilt;

    /// <summary>Drawn over the triangles by their texture coordinates; none draws the vertices' colours alone.</summary>
    public virtual Texture? Texture => null;

    /// <summary>Called before drawing, after a change of the graphic or its size. The mesh comes empty.</summary>
    protected abstract void Build(ShapeMesh m);

    public override void Changed()
    {
        _isBuilt = false;
        base.Changed();
    }

    internal override void Resized() => _isBuilt = false;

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
}
