using System.Numerics;

namespace Engine.Desktop;

/// <summary>
/// The shadow map of the directional light. Objects at rest are rendered into a grid of cells around the view: those in
/// view at once, the others a few in each frame, before they come into view. Each frame starts with a copy of what the
/// camera sees, then moving objects are rendered on top.
/// </summary>
internal sealed unsafe class ShadowMap : IDisposable
{
    /// <summary>Cells along each side of the grid; a power of two.</summary>
    private const int Side = 16;

    /// <summary>Cells outside the view that are rendered in one frame.</summary>
    private const int CellsAhead = 4;

    /// <summary>In metres: how far from the view an object may be whose shadow falls into it.</summary>
    private const float LongestShadow = 30;

    /// <summary>In metres: how far the view can move along the light before everything is rendered again.</summary>
    private const float DepthMargin = 70;

    private readonly uint _standing,
        _standingFrame,
        _frame;
    private readonly int _cellPixels;
    private bool _isDisposed;

    /// <summary>
    /// The grid follows the view, but cells don't move within the map: one that enters the grid takes the place of the one
    /// that has left it on the opposite side.
    /// </summary>
    private readonly bool[] _isDrawn = new bool[Side * Side];

    /// <summary>The grid's lower left corner, in cells.</summary>
    private int _left,
        _bottom;

    /// <summary>In metres.</summary>
    private float _cellSize,
        _near,
        _far;
    private (Vector3 Sun, int Mask) _drawn;
    private uint _version;
    private Matrix4x4 _turn;

    /// <summary>What the camera sees, in pixels.</summary>
    private Area _seen;
    private bool _hasLookedAhead;

    /// <summary>A part of the grid, measured from its lower left corner.</summary>
    private readonly record struct Area(int Left, int Bottom, int Right, int Top);

    /// <param name="isSmooth">
    /// Interpolates between pixels. Without a GPU, reading four pixels instead of one takes up to a fifth of the frame.
    /// </param>
    public ShadowMap(int size, bool isSmooth)
    {
        (Size, IsSmooth, _cellPixels) = (size, isSmooth, size / Side);
        uint filter = isSmooth ? Gl.Linear : Gl.Nearest;
        (_standing, _standingFrame) = Make(size, filter);
        (Texture, _frame) = Make(size, filter);
    }

    public int Size { get; }
    public bool IsSmooth { get; }
    public uint Texture { get; }

    /// <summary>The transform from the world to the map.</summary>
    public Matrix4x4 View { get; private set; }

    /// <summary>The same for the part of the map that the camera sees.</summary>
    public Matrix4x4 SeenView { get; private set; }

    /// <summary>Moves the grid to the camera's view.</summary>
    public void Follow(Camera camera, Vector3 sun, float distance)
    {
        Vector3 up = MathF.Abs(sun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        _turn = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, sun, up);
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue);
        Vector3* ends = stackalloc Vector3[2];
        for (int i = 0; i < 4; i++)
        {
            Ray ray = camera.FromView(new(i & 1, i >> 1));
            // only as far as the ground, if the camera looks down at it
            bool down = ray.Direction.Y < -0.01f;
            float far = Math.Clamp(down ? (ray.Origin.Y + 0.5f) / -ray.Direction.Y : distance, 1, distance);
            ends[0] = ray.At(Math.Clamp(down ? (ray.Origin.Y - 6) / -ray.Direction.Y : 0, 0, far));
            ends[1] = ray.At(far);
            for (int k = 0; k < 2; k++)
            {
                Vector3 seen = Vector3.Transform(ends[k], _turn);
                (low, high) = (Vector3.Min(low, seen), Vector3.Max(high, seen));
            }
        }

        // When the camera turns, the view first needs a few larger grids, and then fits in any direction.
        float size = Math.Max(high.X - low.X, high.Y - low.Y),
            room = _cellSize * (Side - 1);
        if (
            _drawn != (sun, camera.Mask)
            || size > room
            || size < room * 0.4f
            || low.Z - LongestShadow < _near
            || high.Z > _far
        )
        {
            _drawn = (sun, camera.Mask);
            _cellSize = size * 1.2f / (Side - 1);
            (_near, _far) = (low.Z - LongestShadow - DepthMargin, high.Z + DepthMargin);
            Array.Clear(_isDrawn);
        }
        Vector3 middle = (low + high) / 2 / _cellSize;
        MoveTo((int)MathF.Round(middle.X) - Side / 2, (int)MathF.Round(middle.Y) - Side / 2);
        ForgetChanges();

        View = Look(new(0, 0, Side, Side));
        SeenView = Look(low.X, high.X, low.Y, high.Y);
        const int margin = 4;
        Vector3 corner = new(_left, _bottom, 0);
        (low, high) = ((low / _cellSize - corner) * _cellPixels, (high / _cellSize - corner) * _cellPixels);
        _seen = new(
            Math.Max((int)low.X - margin, 0),
            Math.Max((int)low.Y - margin, 0),
            Math.Min((int)high.X + margin, Size),
            Math.Min((int)high.Y + margin, Size)
        );
        _hasLookedAhead = false;
    }

    /// <summary>
    /// Starts rendering the objects at rest in a part of the map that is out of date. Null if nothing is left to do in this
    /// frame.
    /// </summary>
    /// <returns>The transform of that part, to find the objects.</returns>
    public Matrix4x4? BindStanding()
    {
        Area seen = new(
            _seen.Left / _cellPixels,
            _seen.Bottom / _cellPixels,
            (_seen.Right - 1) / _cellPixels + 1,
            (_seen.Top - 1) / _cellPixels + 1
        );
        Area? found = FindMissing(seen, Side * Side);
        if (found == null && !_hasLookedAhead)
        {
            _hasLookedAhead = true;
            found = FindMissing(new(0, 0, Side, Side), CellsAhead);
        }
        if (found is not { } cells)
            return null;
        int x = Wrap(_left + cells.Left) * _cellPixels,
            y = Wrap(_bottom + cells.Bottom) * _cellPixels;
        Gl.BindFramebuffer(Gl.Framebuffer, _standingFrame);
        Gl.Viewport(x - cells.Left * _cellPixels, y - cells.Bottom * _cellPixels, Size, Size);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(x, y, (cells.Right - cells.Left) * _cellPixels, (cells.Top - cells.Bottom) * _cellPixels);
        Gl.Clear(Gl.DepthBit);
        return Look(cells);
    }

    /// <summary>Starts rendering the map for the current view, with a copy of the objects at rest.</summary>
    public void Bind()
    {
        Gl.Disable(Gl.ScissorTest);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, _standingFrame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, _frame);
        // Up to four pieces, because the grid continues on the opposite side of the map.
        for (int i = 0; i < 4; i++)
        {
            int x = Wrap(_left) * _cellPixels - (i & 1) * Size,
                y = Wrap(_bottom) * _cellPixels - (i >> 1) * Size,
                left = Math.Max(_seen.Left, -x),
                bottom = Math.Max(_seen.Bottom, -y),
                right = Math.Min(_seen.Right, Size - x),
                top = Math.Min(_seen.Top, Size - y);
            if (left < right && bottom < top)
                Gl.BlitFramebuffer(
                    left + x,
                    bottom + y,
                    right + x,
                    top + y,
                    left,
                    bottom,
                    right,
                    top,
                    Gl.DepthBit,
                    Gl.Nearest
                );
        }
        Gl.BindFramebuffer(Gl.Framebuffer, _frame);
        Gl.Viewport(0, 0, Size, Size);
    }

    /// <summary>The place in the map of a row or column of cells.</summary>
    private static int Wrap(int cell) => cell & (Side - 1);

    private ref bool IsDrawn(int x, int y) => ref _isDrawn[Wrap(_bottom + y) * Side + Wrap(_left + x)];

    private void MoveTo(int left, int bottom)
    {
        (int right, int up) = (left - _left, bottom - _bottom);
        (_left, _bottom) = (left, bottom);
        for (int y = 0; y < Side; y++)
        for (int x = 0; x < Side; x++)
            if ((uint)(x + right) >= Side || (uint)(y + up) >= Side)
                IsDrawn(x, y) = false;
    }

    /// <summary>Forgets the cells in which an object has come to rest, moved or disappeared.</summary>
    private void ForgetChanges()
    {
        if (RenderWorld.StandingVersion - _version > RenderWorld.MostStandingChanges)
        {
            _version = RenderWorld.StandingVersion;
            Array.Clear(_isDrawn);
        }
        for (; _version != RenderWorld.StandingVersion; _version++)
        {
            (Vector3 centre, float radius) = RenderWorld.StandingChange(_version);
            centre =
                Vector3.Transform(centre, _turn) / _cellSize - new Vector3(_left + 0.5f, _bottom + 0.5f, 0);
            float reach = radius / _cellSize + 0.5f;
            for (int y = 0; y < Side; y++)
            for (int x = 0; x < Side; x++)
                if (MathF.Abs(x - centre.X) <= reach && MathF.Abs(y - centre.Y) <= reach)
                    IsDrawn(x, y) = false;
        }
    }

    /// <summary>Finds a rectangle of cells to render, which are neighbours in the map, too.</summary>
    private Area? FindMissing(Area within, int most)
    {
        for (int y = within.Bottom; y < within.Top; y++)
        for (int x = within.Left; x < within.Right; x++)
        {
            if (IsDrawn(x, y))
                continue;
            int right = x + 1,
                top = y + 1;
            while (right < Math.Min(within.Right, x + most) && Wrap(_left + right) != 0 && !IsDrawn(right, y))
                right++;
            most /= right - x;
            while (top < Math.Min(within.Top, y + most) && Wrap(_bottom + top) != 0 && !IsDrawn(x, top))
                top++;
            for (int i = y; i < top; i++)
            for (int k = x; k < right; k++)
                IsDrawn(k, i) = true;
            return new(x, y, right, top);
        }
        return null;
    }

    private Matrix4x4 Look(Area cells) =>
        Look(
            (_left + cells.Left) * _cellSize,
            (_left + cells.Right) * _cellSize,
            (_bottom + cells.Bottom) * _cellSize,
            (_bottom + cells.Top) * _cellSize
        );

    // The depth begins at -1 in OpenGL, and at 0 in the matrices of .NET.
    private Matrix4x4 Look(float left, float right, float bottom, float top) =>
        _turn
        * Matrix4x4.CreateOrthographicOffCenterLeftHanded(left, right, bottom, top, (_near + _far) / 2, _far);

    public void Dispose()
    {
        // GL reuses ids, so a second delete would hit another object.
        if (_isDisposed)
            return;
        _isDisposed = true;
        uint* frames = stackalloc[] { _standingFrame, _frame };
        uint* textures = stackalloc[] { _standing, Texture };
        Gl.DeleteFramebuffers(2, frames);
        Gl.DeleteTextures(2, textures);
    }

    private static (uint Texture, uint Frame) Make(int size, uint filter)
    {
        uint texture = Gl.One(Gl.GenTextures);
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexImage2D(
            Gl.Texture2D,
            0,
            (int)(int)Gl.Depth16,
            size,
            size,
            0,
            Gl.DepthComponent,
            Gl.UnsignedInt,
            null
        );
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureMinFilter, filter);
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureMagFilter, filter);
        // There is no shadow outside of the map.
        float* far = stackalloc[] { 1f, 1f, 1f, 1f };
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureWrapS, Gl.ClampToBorder);
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureWrapT, Gl.ClampToBorder);
        Gl.TexParameterfv(Gl.Texture2D, Gl.TextureBorderColor, far);
        // The shader samples a comparison result (lit or not) instead of a depth.
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureCompareMode, Gl.CompareRefToTexture);
        uint frame = Gl.One(Gl.GenFramebuffers);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, texture, 0);
        Gl.DrawBuffer(0);
        Gl.ReadBuffer(0);
        Gl.Clear(Gl.DepthBit);
        return (texture, frame);
    }
}
