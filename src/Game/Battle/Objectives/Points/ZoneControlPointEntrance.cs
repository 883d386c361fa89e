namespace Game;

/// <summary>Several trigger volumes that form one zone.</summary>
public sealed class ZoneControlPointEntrance : ControlPointEntrance
{
    [Authored]
    private ControlPointEntrance[] _zones = [];

    protected override void OnWake()
    {
        base.OnWake();
        foreach (ControlPointEntrance zone in _zones)
            if (zone.Exists())
                zone.OnRecalculate += Recalculate;
    }

    protected internal override void OnTriggerEnterEvent(Collider other) { }

    protected internal override void OnTriggerExitEvent(Collider other) { }

    public override void Recalculate()
    {
        Characters.Clear();
        foreach (ControlPointEntrance zone in _zones)
            if (zone.Exists())
                foreach (Character character in zone.AllowedCharacters)
                    if (!Characters.Contains(character))
                        Characters.Add(character);
        CountSides(Characters);
    }
}
