namespace Game;

/// <summary>A path through the level, from one side's end to the other's.</summary>
public sealed class Waypoints : Component
{
    private static readonly Hit[] Hits = new Hit[32];

    [Authored]
    public SceneObject[] waypoints = [];

    [Authored]
    public TeamId TeamOfFirstPoint;

    /// <summary>Distance of each waypoint from the first one, along the path.</summary>
    public readonly List<float> Distances = [];

    /// <summary>Direction from each waypoint to the next.</summary>
    public readonly List<Vector3> Vectors = [];
    public float TotalPathDistance;

    protected override void OnStart() => Measure();

    public float GetTotalDistance()
    {
        Measure();
        return TotalPathDistance;
    }

    private void Measure()
    {
        if (Distances.Count > 0 || waypoints.Length == 0)
            return;
        Distances.Add(0);
        for (int i = 1; i < waypoints.Length; i++)
        {
            Vector3 way = waypoints[i].Position - waypoints[i - 1].Position;
            float length = way.Length();
            TotalPathDistance += length;
            Distances.Add(TotalPathDistance);
            Vectors.Add(length > 0 ? way / length : default);
        }
    }

    public Vector3 GetFirstPointAtDistance(float distance) => GetFirstPointAtDistance(distance, out _);

    /// <summary>The waypoint before the given distance.</summary>
    public Vector3 GetFirstPointAtDistance(float distance, out int index)
    {
        Measure();
        index = distance >= TotalPathDistance ? waypoints.Length - 1 : 0;
        while (index >= 0 && index < Vectors.Count && distance > Distances[index + 1])
            index++;
        return index >= 0 && index < waypoints.Length ? waypoints[index].Position : default;
    }

    /// <summary>The direction of the path at a distance; zero at the end.</summary>
    public Vector3 GetVectorAtDistance(float distance, float direction)
    {
        GetFirstPointAtDistance(distance, out int index);
        return index >= 0 && index < Vectors.Count ? Vectors[index] * direction : default;
    }

    /// <summary>Zero at the end.</summary>
    public Vector3 GetPointAtDistance(float distance)
    {
        Vector3 start = GetFirstPointAtDistance(distance, out int index);
        return index >= 0 && index < Vectors.Count
            ? start + Vectors[index] * (distance - Distances[index])
            : default;
    }

    /// <summary>The distance along the path of the object's position, or -1 if it isn't on the path.</summary>
    public float DetectDistance(SceneObject obj)
    {
        if (obj.GetBelow<Collider>() is not { } collider)
        {
            Logger.LogError("No collider found");
            return -1;
        }
        Measure();
        for (int i = 0; i < Vectors.Count; i++)
        {
            Vector3 from = waypoints[i].Position with { Y = obj.Position.Y };
            float length = Distances[i + 1] - Distances[i];
            if (Meets(collider, from, Vectors[i], length))
                return Distances[i] + Vector3.Distance(waypoints[i].Position, obj.Position);
        }
        return -1;
    }

    private static bool Meets(Collider collider, Vector3 from, Vector3 direction, float length)
    {
        int count = Physics.RayAll(from, direction, length, 1 << collider.Object.Layer, true, Hits);
        count = Math.Min(count, Hits.Length);
        bool isMet = false;
        for (int i = 0; i < count && !isMet; i++)
            isMet = Hits[i].Collider == collider;
        Array.Clear(Hits, 0, count);
        return isMet;
    }
}
