namespace Game;

/// <summary>A perk that also gives buffs to the characters around its owner.</summary>
public sealed class AuraPerk : Perk
{
    public AuraBuffSettings auraSettings;

    public override void Apply(Character owner, bool isCalledByRepeatableEvent)
    {
        base.Apply(owner, isCalledByRepeatableEvent);
        if (!owner.Exists())
            return;
        auraSettings.useCasterAsOrigin = true;
        AuraPerkInstance aura = owner.Object.Add<AuraPerkInstance>();
        aura.auraSettings = auraSettings;
        aura.Init(owner);
    }
}
