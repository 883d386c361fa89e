namespace Game;

/// <summary>A mine that slows down its victims.</summary>
public abstract class SlowingMineAbility : MineAbility
{
    /// <summary>Bots don't plant a mine until this long after their respawn, in seconds.</summary>
    [Authored]
    private float _timeSinceRespawn = 10;

    /// <summary>Bots only plant a mine if there is no enemy within this distance, in metres.</summary>
    [Authored]
    private float _noEnemiesRange = 20;

    [Authored]
    public BuffData SlowdownDebuff = new();

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        FillFromCatalogue(SlowdownDebuff);
        base.OnSpawn(owner, ref freeNetworkId, skins);
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.IsTimePassedSinceRespawn(owner, _timeSinceRespawn)
        && !BotUtil.IsThereAnyEnemyInRange(owner, -1, _noEnemiesRange);
}
