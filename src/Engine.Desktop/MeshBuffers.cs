using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// The vertex and index buffers of a mesh on the GPU. Faces share vertices, and the parts follow each other.
/// </summary>
internal sealed unsafe class MeshBuffers : IDisposable
{
    private uint _array,
        _buffer,
        _indices;
    private uint _version;
    private (int First, int Count)[] _parts = [];

    private MeshBuffers() { }

    /// <summary>The buffers of a mesh, created or updated if necessary.</summary>
    public static MeshBuffers Of(Mesh mesh)
    {
        if (mesh.Buffers is not MeshBuffers buffers)
        {
            mesh.Buffers = buffers = new();
            buffers.Upload(mesh);
            GpuResources.Add(mesh, buffers);
        }
        else if (buffers._version != mesh.Version || buffers._array == 0)
            buffers.Upload(mesh);
        return buffers;
    }

    /// <summary>
    /// Draws instances of one part; their data starts at <paramref name="offset"/> in the instance buffer.
    /// </summary>
    public void Draw(int part, uint instances, int offset, int count)
    {
        if (part >= _parts.Length || _parts[part].Count == 0)
            return;
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(Gl.ArrayBuffer, instances);
        for (uint i = 0; i < 5; i++)
            Gl.VertexAttribPointer(
                6 + i,
                4,
                Gl.Float,
                0,
                Instance.Size,
                offset * Instance.Size + (int)i * 16
            );
        Gl.DrawElementsInstanced(
            Gl.Triangles,
            _parts[part].Count,
            Gl.UnsignedInt,
            _parts[part].First * 4,
            count
        );
    }

    public void Dispose()
    {
        fixed (
            uint* buffer = &_buffer,
                indices = &_indices,
                array = &_array
        )
        {
            Gl.DeleteBuffers(1, buffer);
            Gl.DeleteBuffers(1, indices);
            Gl.DeleteVertexArrays(1, array);
        }
        _array = _buffer = _indices = 0;
    }

    private void Upload(Mesh mesh)
    {
        _version = mesh.Version;
        Dictionary<Vector3, Vector3> outwards = Outwards(mesh);
        List<Corner> corners = [];
        Dictionary<Corner, int> known = [];
        List<int> order = [];
        _parts = new (int, int)[mesh.Parts.Length];
        for (int part = 0; part < mesh.Parts.Length; part++)
        {
            int first = order.Count;
            foreach (int i in mesh.Parts[part])
            {
                if ((uint)i >= mesh.Vertices.Length)
                    continue;
                Color c = i < mesh.Colors.Length ? mesh.Colors[i] : Color.White;
                Corner corner = new()
                {
                    Place = mesh.Vertices[i],
                    Normal = Pack(i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY),
                    Bone = i < mesh.BoneOf.Length ? mesh.BoneOf[i] : (byte)0,
                    Color = BinaryPrimitives.ReverseEndianness(c.ToBits()),
                    Outwards = Pack(outwards[mesh.Vertices[i]]),
                    Uv = i < mesh.Uv.Length ? mesh.Uv[i] : default,
                };
                if (!known.TryGetValue(corner, out int index))
                {
                    known[corner] = index = corners.Count;
                    corners.Add(corner);
                }
                order.Add(index);
            }
            _parts[part] = (first, order.Count - first);
        }
        if (_array == 0)
        {
            _array = Gl.One(Gl.GenVertexArrays);
            _buffer = Gl.One(Gl.GenBuffers);
            _indices = Gl.One(Gl.GenBuffers);
        }
        Gl.BindVertexArray(_array);
        Gl.BindBuffer(Gl.ArrayBuffer, _buffer);
        Span<Corner> data = CollectionsMarshal.AsSpan(corners);
        fixed (Corner* start = data)
            Gl.BufferData(Gl.ArrayBuffer, data.Length * sizeof(Corner), start, Gl.StaticDraw);
        Gl.BindBuffer(Gl.ElementBuffer, _indices);
        fixed (int* start = CollectionsMarshal.AsSpan(order))
            Gl.BufferData(Gl.ElementBuffer, order.Count * 4, start, Gl.StaticDraw);
        int size = sizeof(Corner);
        Gl.VertexAttribPointer(0, 3, Gl.Float, 0, size, 0);
        Gl.VertexAttribPointer(1, 3, Gl.SignedByte, 1, size, 12);
        Gl.VertexAttribPointer(5, 1, Gl.UnsignedByte, 0, size, 15);
        Gl.VertexAttribPointer(2, 4, Gl.UnsignedByte, 1, size, 16);
        Gl.VertexAttribPointer(3, 3, Gl.SignedByte, 1, size, 20);
        Gl.VertexAttribPointer(4, 2, Gl.Float, 0, size, 24);
        for (uint i = 0; i < 11; i++)
        {
            Gl.EnableVertexAttribArray(i);
            if (i > 5)
                Gl.VertexAttribDivisor(i, 1);
        }
    }

    /// <summary>
    /// The average normal at each position, along which the mesh is enlarged without gaps for outlines.
    /// </summary>
    private static Dictionary<Vector3, Vector3> Outwards(Mesh mesh)
    {
        Dictionary<Vector3, Vector3> sums = [];
        for (int i = 0; i < mesh.Vertices.Length; i++)
        {
            sums.TryGetValue(mesh.Vertices[i], out Vector3 sum);
            sums[mesh.Vertices[i]] = sum + (i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY);
        }
        return sums;
    }

    private static Direction Pack(Vector3 v)
    {
        float length = v.Length();
        if (length > 0)
            v *= 127 / length;
        return new()
        {
            X = (sbyte)MathF.Round(v.X),
            Y = (sbyte)MathF.Round(v.Y),
            Z = (sbyte)MathF.Round(v.Z),
        };
    }

    private record struct Direction
    {
        public sbyte X,
            Y,
            Z;
    }

    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    private record struct Corner
    {
        public Vector3 Place;
        public Direction Normal;
        public byte Bone;
        public uint Color;
        public Direction Outwards;
        public byte Spare;
        public Vector2 Uv;
    }
}
