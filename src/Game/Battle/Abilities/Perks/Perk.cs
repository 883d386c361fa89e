namespace Game;

/// <summary>The passive perk of a hero: a list of modificators that certain events activate.</summary>
[Folder("perks")]
public class Perk : Asset
{
    public AbstractModificator[] _modificators = [];
    public Sprite? _perkIcon;
    public string _nameString = "";
    public string _descriptionString = "";
    public PerkActivationType Activator;
    public List<PerkActivationType> AdditionalActivators = [];

    /// <summary>
    /// If set, the modificators are reverted after some seconds, and those that can't be reverted are skipped.
    /// </summary>
    public bool TurnOffByTimer;
    public float TurnOffTimerSeconds = 3;

    public Sprite? PerkIcon => _perkIcon;
    public string PerkName => _nameString;
    public string PerkDescription => _descriptionString;

    /// <summary>Activates the modificators.</summary>
    public virtual void Apply(Character owner, bool isCalledByRepeatableEvent)
    {
        List<AbstractModificator>? timed = null;
        foreach (AbstractModificator modificator in _modificators)
        {
            if (isCalledByRepeatableEvent && !modificator.SupportsMultipleActivations)
                continue;
            if (TurnOffByTimer && !modificator.SupportsRevert)
                continue;
            modificator.Modify(owner);
            if (TurnOffByTimer)
                (timed ??= []).Add(modificator);
        }
        if (timed != null)
            BattleManager.Instance.TurnOffCharacterPerks(owner, TurnOffTimerSeconds, timed);
    }

    /// <summary>Activates the perk if the event is one of its activators.</summary>
    public void ApplyPerk(Character owner, PerkActivationType type)
    {
        if (type == Activator || AdditionalActivators.Contains(type))
            Apply(owner, type != PerkActivationType.CharacterInit);
    }
}
