using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>The shape of a <see cref="Probe"/> in the physics library.</summary>
internal readonly struct ProbeForm(Vector3 half, float radius) : ISupportMappable
{
    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 way = direction;
        Vector3 end = Vector3.Dot(way, half) < 0 ? -half : half;
        float length = way.Length();
        result = length > 0 ? end + way * (radius / length) : end;
    }

    public void GetCenter(out JVector point) => point = default;
}
