namespace Game;

/// <summary>The passive trait of a hero: modificators that answer events.</summary>
public class Perk : Asset
{
    public AbstractModificator[] _modificators = [];
    public Sprite? _perkIcon;
    public string _nameString = "";
    public string _descriptionString = "";
    public PerkActivationType Activator;
    public List<PerkActivationType> AdditionalActivators = [];
    public bool TurnOffByTimer;
    public float TurnOffTimerSeconds = 3;

    public Sprite? PerkIcon => _perkIcon;
    public string PerkName => _nameString;
    public string PerkDescription => _descriptionString;

    [Pending("runs the modificators")]
    public virtual void Apply(Character owner, bool isCalledByRepeatableEvent) { }

    [Pending("answers an event, if it is one of its own")]
    public void ApplyPerk(Character owner, PerkActivationType type) { }
}
