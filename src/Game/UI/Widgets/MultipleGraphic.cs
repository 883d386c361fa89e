namespace Game;

/// <summary>Passes its colours on to others, so that one button tints all of them.</summary>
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
