/*
 * Use hides the owner through the base class in a coroutine that doesn't run on clients. It checks
 * once per frame whether the synced cooldown has ended or isActive was cleared, which DropAbility
 * does on damage or disabling.
 */
using KNet;

namespace Game;

/// <summary>Makes its owner invisible and unable to shoot until the cooldown is over or he takes damage.</summary>
public sealed class InvisibilityAbility : StealthAbility
{
    public override float Duration => _cooldown;

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient)
            Run(StayHidden(owner));
    }

    private IEnumerator<Wait> StayHidden(Character owner)
    {
        syncData.isActive = true;
        // Read once, so later changes of cooldownEndTime don't move the end of this use.
        int end = syncData.cooldownEndTime;
        Hide(owner);
        while (syncData.isActive && NetworkEnviroment.TimeManager.CurrentTime < end)
            yield return Wait.Frame;
        DropAbility();
    }

    protected override void DropAbility()
    {
        if (NetworkEnviroment.IsClient)
            return;
        syncData.isActive = false;
        Show();
    }
}
