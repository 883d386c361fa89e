namespace Game;

/// <summary>What a bot can aim at.</summary>
public abstract class AITarget : FastBehaviour
{
    public virtual SceneObject? GetTransform() => Object;

    public virtual SceneObject? GetAimTarget(int index) => null;

    /// <summary>The point that enemies aim at.</summary>
    public virtual SceneObject? GetEnemyAimTarget() => null;

    public virtual TeamId GetTeamId() => TeamId.NONE;

    public virtual string GetDebugPlayerName() => "";

    public virtual float GetHealthNormalized() => 0;

    public virtual bool GetIsValidTarget() => false;

    public virtual bool IsDead => false;
}
