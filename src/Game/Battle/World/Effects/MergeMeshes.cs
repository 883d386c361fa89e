namespace Game;

/// <summary>Merges all meshes below its object into one per material, shortly after the level starts.</summary>
public sealed class MergeMeshes : Component
{
    /// <summary>Has no effect: the merged mesh always consists of plain triangles.</summary>
    [Authored]
    public bool generateTriangleStrips = true;

    protected override void OnStart() => Run(Merge());

    private IEnumerator<Wait> Merge()
    {
        // Distributes the work of several components over time.
        yield return Wait.Seconds(RandomUtils.Next(0.5f, 3));
        MeshMergeUtility.PreOptimizationData data = MeshMergeUtility.GetOptimizationData(Object);
        if (data.numSourceMeshes <= 1)
            yield break;
        if (data.CanOptimizeGraphics)
            MeshMergeUtility.PerformOptimization(Object, data, generateTriangleStrips);
        else
            Logger.LogWarning(
                $"MergeMeshes cancelled for {Object.Name}: numMeshes == numUniqueMaterials ({data.numSourceMeshes})"
            );
    }
}
