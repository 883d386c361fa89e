namespace Game;

/// <summary>Merges all meshes below its object into one a material, soon after the level has started.</summary>
public sealed class MergeMeshes : Component
{
    /// <summary>Kept for the merge, which always makes plain triangles.</summary>
    [Authored]
    public bool generateTriangleStrips = true;

    protected override void OnStart() => Run(Merge());

    private IEnumerator<Wait> Merge()
    {
        // Not all of them in one frame.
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
