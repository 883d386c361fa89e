using KNet;

namespace Game;

/// <summary>Assigns an object to a team and makes it targetable.</summary>
public sealed class BattleEntity : Component, ISerializable
{
    [Authored]
    public TeamId teamId;

    public HeroId heroId;

    [Authored]
    public SceneObject[] aimTargets = [];

    [Authored]
    public SceneObject? meleeTarget;

    /// <summary>False while the object is invisible or was spawned hidden.</summary>
    public bool isTarget = true;
    public bool isImmune;

    private Character? _character;
    private NetworkIdentity? _networkIdentity;

    public NetworkIdentity? NetworkIdentity => _networkIdentity ??= Object.Get<NetworkIdentity>();

    /// <summary>Null for team objects that aren't characters.</summary>
    public Character? GetCharacter() => _character ??= Object.Get<Character>();

    public HeroId GetHeroId() => heroId;

    public void SetHeroId(HeroId id) => heroId = id;

    /// <param name="all">Includes the targets of hidden or immune entities.</param>
    public int GetAimTargetsCount(bool all) => all || isTarget && !isImmune ? aimTargets.Length : 0;

    public SceneObject GetAimTarget(int index) => aimTargets[index];

    /// <summary>
    /// Whether a collider is a wall of this object, as those of a bunker. Such walls don't hide the points behind them.
    /// </summary>
    public bool HasWall(Collider collider) =>
        collider.GetMaterial()?.Health is { } health && health == Object.GetAbove<Health>();

    public bool Serialize(BinaryStream stream) => stream.WriteInt((int)teamId, -1, 2);

    public void Deserialize(BinaryStream stream) => teamId = (TeamId)stream.ReadInt(-1, 2);
}
