using KNet;

namespace Game;

/// <summary>A flag that only one team may carry. When the other team touches it, it returns to its base.</summary>
public sealed class FlagItem : RespawnableItem
{
    [Authored]
    private TeamId _teamRestriction = TeamId.NONE;

    public TeamId TeamRestriction => _teamRestriction;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!NetworkEnviroment.IsClient)
            syncData.team = _teamRestriction;
    }

    public override void Pick(IPickableCollector collector)
    {
        base.Pick(collector);
        if (NetworkEnviroment.IsClient)
            return;
        FlagDropoffZone.SetGlowTeamDropoffZone(_teamRestriction, true);
        syncData.pickedUp = GameplayConfig.Instance.captureTheFlagSettings.showPointerToEnemyWithFlag;
    }

    public override void Drop()
    {
        if (!NetworkEnviroment.IsClient)
            syncData.pickedUp = true;
        base.Drop();
    }

    /// <summary>Returns the flag to its base.</summary>
    public void Return(Character? returning)
    {
        if (!NetworkEnviroment.IsClient && syncData.pickedUp && returning.OrNull()?.Player is { } player)
            player.patchState.CTF_FlagReturned();
        Respawn();
    }

    /// <summary>However the flag returned, its base no longer has to glow.</summary>
    public override void Respawn()
    {
        bool wasAway = syncData.pickedUp;
        base.Respawn();
        if (wasAway)
            FlagDropoffZone.SetGlowTeamDropoffZone(_teamRestriction, false);
    }
}
