using KNet;

namespace Game;

/// <summary>Player data that the client sends to a game server without access to accounts.</summary>
public sealed class AuthExtraData : IRecord, ISerializable
{
    private const int MaxPresets = 10;

    public BattleManager.Player.Gear[] presets = [];

    /// <summary>Preset that is selected at the start.</summary>
    public int activePreset;

    public void List(Fields f)
    {
        int count = presets.Length;
        f.Int(ref count, 0, MaxPresets);
        if (f.Fills)
            presets = new BattleManager.Player.Gear[count];
        for (int i = 0; i < Math.Min(count, presets.Length); i++)
            presets[i].List(f);
        f.Int(ref activePreset, 0, Math.Max(0, count - 1));
    }

    public bool Serialize(BinaryStream stream) => Records.Serialize(this, stream);

    public void Deserialize(BinaryStream stream) => Records.Deserialize(this, stream);
}
