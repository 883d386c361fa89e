namespace Game;

/// <summary>Combines small meshes, so that each material needs one draw call.</summary>
public static class MeshMergeUtility
{
    public readonly record struct MeshInstance(Mesh mesh, int subMeshIndex, Matrix4x4 transform);

    public sealed class PreOptimizationData
    {
        public readonly Dictionary<Material, List<MeshInstance>> materialToMeshMap = [];
        public readonly List<Model> meshFilters = [];
        public int numSourceMeshes;
        public Model? oneOfSourceRenderers;

        public bool CanOptimizeGraphics => numSourceMeshes > 1 && numSourceMeshes != materialToMeshMap.Count;
    }

    public static PreOptimizationData GetOptimizationData(SceneObject root)
    {
        PreOptimizationData data = new();
        root.GetAll(data.meshFilters, Search.Below);
        Matrix4x4.Invert(root.World, out Matrix4x4 toRoot);
        foreach (Model model in data.meshFilters)
        {
            if (!model.IsEnabled || model.Mesh is not { Parts.Length: > 0 } mesh)
                continue;
            data.numSourceMeshes++;
            data.oneOfSourceRenderers = model;
            Material[] materials = model.SharedMaterials;
            for (int i = 0; i < materials.Length; i++)
            {
                if (!data.materialToMeshMap.TryGetValue(materials[i], out List<MeshInstance>? list))
                    data.materialToMeshMap[materials[i]] = list = [];
                list.Add(new(mesh, Math.Min(i, mesh.Parts.Length - 1), model.Object.World * toRoot));
            }
        }
        return data;
    }

    public static void PerformOptimization(SceneObject root, PreOptimizationData data, bool strips)
    {
        foreach ((Material material, List<MeshInstance> meshes) in data.materialToMeshMap)
        {
            Model merged = new SceneObject("Merged mesh", root).Add<Model>();
            merged.CastsShadow = data.oneOfSourceRenderers!.CastsShadow;
            merged.SharedMaterials = [material];
            merged.Mesh = Combine([.. meshes], strips);
        }
        foreach (Model model in data.meshFilters)
            model.IsEnabled = false;
    }

    public static Mesh Combine(MeshInstance[] instances, bool strips)
    {
        int vertices = instances.Sum(i => i.mesh.Vertices.Length);
        Mesh merged = new()
        {
            Vertices = new Vector3[vertices],
            Normals = new Vector3[vertices],
            Colors = new Color[vertices],
            Uv = new Vector2[vertices],
        };
        int[] triangles = new int[instances.Sum(i => i.mesh.Parts[i.subMeshIndex].Length)];
        Array.Fill(merged.Colors, new Color(1, 1, 1));
        int first = 0,
            corner = 0;
        foreach ((Mesh mesh, int part, Matrix4x4 place) in instances)
        {
            Matrix4x4.Invert(place, out Matrix4x4 back);
            Matrix4x4 turn = Matrix4x4.Transpose(back);
            for (int i = 0; i < mesh.Vertices.Length; i++)
                merged.Vertices[first + i] = Vector3.Transform(mesh.Vertices[i], place);
            for (int i = 0; i < mesh.Normals.Length; i++)
                merged.Normals[first + i] = Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[i], turn));
            mesh.Colors.CopyTo(merged.Colors, first);
            mesh.Uv.CopyTo(merged.Uv, first);
            foreach (int index in mesh.Parts[part])
                triangles[corner++] = first + index;
            first += mesh.Vertices.Length;
        }
        merged.Parts = [triangles];
        merged.Changed();
        return merged;
    }
}
