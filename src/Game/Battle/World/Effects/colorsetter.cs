#pragma warning disable CS8981 // named so by the levels
namespace Game;

/// <summary>Colours an object by the team that holds a point.</summary>
public sealed class colorsetter : Component
{
    [Authored]
    public ControlPoint CP = null!;

    [Authored]
    public Model From = null!;

    [Authored]
    public Model To = null!;

    [Authored]
    public Color neutral = new(0.966f, 1, 0);

    /// <summary>Index of the material.</summary>
    [Authored]
    public int MAT_num = 3;

    protected override void OnLateFrame()
    {
        Color? color = CP.syncData.state switch
        {
            ControlPoint.State.CapturedByDefenders => From.Materials[0].Get<Color>(Material.SecondColorId),
            ControlPoint.State.Activated => From.Materials[0].Color,
            ControlPoint.State.Neutral => neutral,
            _ => null,
        };
        if (color is { } seen && MAT_num < To.Materials.Length)
            To.Materials[MAT_num].Color = seen;
    }
}
