using KNet;

namespace Game;

public sealed partial class BattleManager
{
    /// <summary>Null if there is no character or it is a monster.</summary>
    public static Player? GetPlayer(Character? character) => character.OrNull()?.Player;

    /// <summary>The local player's record in an offline battle.</summary>
    public static Player? GetOfflinePlayer() =>
        NetworkEnviroment.IsOffline
            ? Instance.OrNull()?._players.Find(p => p.id == Account.Instance.PlayerId)
            : null;

    /// <summary>Selects the preset for the next respawn, on this client.</summary>
    public void ChangePreset(int presetIndex)
    {
        if (
            GetOfflinePlayer() is { } player
            && presetIndex >= 0
            && presetIndex < player.presets.Length
            && !player.isPresetBlocked[presetIndex]
        )
            player.activePreset = presetIndex;
    }
}
