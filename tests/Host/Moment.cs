using System.Numerics;

namespace Host;

/// <summary>The state at one battle time that host and client must agree on.</summary>
/// <param name="Things">Active objects that move or have health.</param>
/// <param name="Records">A checksum for each of <see cref="RecordTypes"/>.</param>
public sealed record Moment(
    int Time,
    int GangScore,
    int SwatScore,
    TeamId Winner,
    Moment.Thing[] Things,
    int[] Records
)
{
    /// <summary>State types that consist of integers only, and so are transferred without loss of precision.</summary>
    public static readonly int[] RecordTypes =
    [
        GameMessageType.SyncCharacterBasic,
        GameMessageType.SyncCharacterControllable,
        GameMessageType.SyncCharacterWeapon,
        GameMessageType.SyncPickableItem,
        GameMessageType.SyncAbstractAbility,
        GameMessageType.SyncDropOffZone,
        GameMessageType.SyncSupplyArea,
        GameMessageType.SyncTeamMovableObject,
        GameMessageType.SyncDestructibleObject,
    ];

    private static readonly BinaryStream Record = new(new byte[128]);

    /// <param name="Jumps">Changes with each teleport.</param>
    /// <param name="Gait">The forward speed of a character's walking animation.</param>
    public readonly record struct Thing(
        int Id,
        bool IsCharacter,
        Vector3 Place,
        bool Jumps,
        int Health,
        float Gait
    );

    public static Moment Take(int time)
    {
        BattleManager battle = BattleManager.Instance;
        WorldState world = NetworkEnviroment.World;
        HashSet<NetworkIdentity> identities = [];
        foreach (int type in (int[])[MessageType.SyncTransform, GameMessageType.SyncHealth])
            for (int i = 0; i < world.GetSyncMappingLength(type); i++)
                if (world.GetSyncComponent(type, i) is { Object.IsActiveInTree: true } component)
                    identities.Add(component.NetworkIdentity);
        return new(
            time,
            battle.GangScore,
            battle.SwatScore,
            battle.IsGameFinished ? battle.WinnerTeam : TeamId.NONE,
            [.. identities.OrderBy(identity => identity.objectId).Select(Describe)],
            Array.ConvertAll(RecordTypes, Checksum)
        );
    }

    public Thing? Find(int id) =>
        Array.FindIndex(Things, t => t.Id == id) is >= 0 and var at ? Things[at] : null;

    private static Thing Describe(NetworkIdentity identity)
    {
        Character? character = identity.Object.Get<Character>();
        return new(
            identity.objectId,
            character != null,
            identity.Object.Position,
            identity.Object.Get<SyncTransformComponent>() is { ServerTeleporatationBit: true },
            identity.Object.Get<Health>()?.GetValue() ?? 0,
            character?.Animator.GetFloat(character.animatorLogic.speedParam.Id) ?? 0
        );
    }

    /// <summary>Computed from the objects themselves, not from sent or received data.</summary>
    private static int Checksum(int type)
    {
        WorldState world = NetworkEnviroment.World;
        int sum = 0;
        for (int i = 0; i < world.GetSyncMappingLength(type); i++)
        {
            if (world.GetSyncComponent(type, i) is not { } component)
                continue;
            AbstractSyncMessage state = component.GetEmptyMessage();
            state.connectionId = -1;
            component.ApplyCurrentState(state, true, new bool[component.GetSyncPartsCount()]);
            Record.Reset();
            component.Serialize(state, Record);
            state.Release();
            for (int bit = 0; bit < Record.Offset; bit++)
                sum = sum * 31 + (Record.GetBit(bit) ? 2 : 1);
        }
        return sum;
    }
}
