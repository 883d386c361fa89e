namespace Game;

/// <summary>Forwards its colour to other graphics, so that one button can tint all of them.</summary>
public sealed class MultipleGraphic : Graphic
{
    [Authored]
    private Graphic[] _targets = [];

    public override Color Color
    {
        get => _targets.Length > 0 ? _targets[0].Color : Color.White;
        set
        {
            foreach (Graphic target in _targets)
                target.Color = value;
        }
    }

    public override void FadeTint(Color to, float seconds, bool realTime, Channels which)
    {
        foreach (Graphic target in _targets)
            target.FadeTint(to, seconds, realTime, which);
    }
}
