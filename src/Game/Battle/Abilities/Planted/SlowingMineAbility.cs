namespace Game;

/// <summary>A mine that slows whom it catches.</summary>
public abstract class SlowingMineAbility : MineAbility
{
    /// <summary>Bots plant so long after their last return, with nobody in so many metres.</summary>
    [Authored]
    private float _timeSinceRespawn = 10,
        _noEnemiesRange = 20;

    [Authored]
    public BuffData SlowdownDebuff = new();

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        FillFromTable(SlowdownDebuff);
        base.OnSpawn(owner, ref freeNetworkId, skins);
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.IsTimePassedSinceRespawn(owner, _timeSinceRespawn)
        && !BotUtil.IsThereAnyEnemyInRange(owner, -1, _noEnemiesRange);
}
