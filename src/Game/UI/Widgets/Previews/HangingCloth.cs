namespace Game.UI;

/// <summary>Adds two hanging cloths of 1 × 2 metres with an image to the model on the same object.</summary>
public sealed class HangingCloth : Component
{
    private const int Folds = 8;
    private const float Depth = 0.03f;

    /// <summary>Distance between the cloths.</summary>
    [Authored]
    private float _apart = 2;

    protected override void OnWake()
    {
        Mesh mesh = new()
        {
            Vertices = new Vector3[Folds * 2 + 2],
            Normals = new Vector3[Folds * 2 + 2],
            Colors = new Color[Folds * 2 + 2],
            Uv = new Vector2[Folds * 2 + 2],
            Parts = [new int[Folds * 6]],
            Materials = [new("solid", Color.White)],
        };
        for (int i = 0; i <= Folds; i++)
        {
            float x = (float)i / Folds,
                wave = x * 2 * MathF.Tau;
            for (int below = 0; below < 2; below++)
            {
                int at = i * 2 + below;
                mesh.Vertices[at] = new(x - 0.5f, -2 * below, Trig.Sin(wave) * Depth);
                mesh.Normals[at] = Vector3.Normalize(new(Trig.Cos(wave) * 0.3f, 0, -1));
                mesh.Colors[at] = Color.White;
                mesh.Uv[at] = new(x, below);
            }
        }
        for (int i = 0; i < Folds; i++)
        {
            int at = i * 2;
            int[] corners = [at, at + 2, at + 1, at + 1, at + 2, at + 3];
            corners.CopyTo(mesh.Parts[0], i * 6);
        }
        mesh.Changed();
        Model model = Object.Get<Model>()!;
        model.Mesh = mesh;
        model.Copies =
        [
            new(Matrix4x4.CreateTranslation(-_apart / 2, 0, 0), Color.White),
            new(Matrix4x4.CreateTranslation(_apart / 2, 0, 0), Color.White),
        ];
    }
}
