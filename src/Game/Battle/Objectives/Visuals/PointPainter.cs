/*
 * Static helpers that write colours, progress and visibility to the models of an objective. The
 * public methods test Exists first, so a missing model is skipped, and colours then go through the
 * private Paint to each of the model's materials. No state is kept here.
 */
namespace Game;

/// <summary>Writes an objective's colours and progress to its materials. Parts may be missing.</summary>
internal static class PointPainter
{
    public static void Paint(Model? model, Color color)
    {
        if (model.Exists())
            Paint(model, Material.ColorId, color);
    }

    public static void Paint(Model[] models, int id, Color color)
    {
        foreach (Model model in models)
            if (model.Exists())
                Paint(model, id, color);
    }

    private static void Paint(Model model, int id, Color color)
    {
        foreach (Material material in model.Materials)
            material.Set(id, color);
    }

    /// <summary>A disc that fills up with the progress.</summary>
    public static void PaintArea(Model? area, Color background, Color fill)
    {
        if (!area.Exists())
            return;
        Paint(area, Material.ColorId, background);
        Paint(area, Material.SecondColorId, fill);
    }

    /// <summary>
    /// Writes only the progress, so the colours set by PaintArea stay as they are.
    /// </summary>
    public static void Fill(Model? area, float progress)
    {
        if (area.Exists())
            foreach (Material material in area.Materials)
                material.Set(Material.ProgressId, progress);
    }

    public static void Enable(Model? model, bool on)
    {
        if (model.Exists())
            model.IsEnabled = on;
    }

    /// <summary>
    /// Switches the whole object, whereas Enable switches only the model on it.
    /// </summary>
    public static void Show(Model? model, bool on)
    {
        if (model.Exists())
            model.Object.IsActive = on;
    }
}
