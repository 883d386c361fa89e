using System.Numerics;

namespace Host;

/// <summary>What host and client must agree on, as this process has it at one battle time.</summary>
/// <param name="Things">What is switched on and moves or can be hurt.</param>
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
    /// <summary>Kinds of state that are made of whole numbers, and so arrive exactly.</summary>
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

    private static readonly BinaryStream s_record = new(new byte[128]);

    /// <param name="Jumps">Changes whenever it is put somewhere else.</param>
    /// <param name="Gait">How fast the legs of a character go forward.</param>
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

    /// <summary>Of the objects as they are here, not of what was sent or received.</summary>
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
            s_record.Reset();
            component.Serialize(state, s_record);
            state.Release();
            for (int bit = 0; bit < s_record.Offset; bit++)
                sum = sum * 31 + (s_record.GetBit(bit) ? 2 : 1);
        }
        return sum;
    }
}
