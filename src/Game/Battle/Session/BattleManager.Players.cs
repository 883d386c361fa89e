using KNet;

namespace Game;

public sealed partial class BattleManager
{
    /// <summary>Nobody for no character and for monsters.</summary>
    public static Player? GetPlayer(Character? character) => character.OrNull()?.Player;

    /// <summary>The local account's record in an offline battle.</summary>
    public static Player? GetOfflinePlayer() =>
        NetworkEnviroment.IsOffline
            ? Instance.OrNull()?._players.Find(p => p.id == Account.Instance.PlayerId)
            : null;

    /// <summary>The preset to return with, chosen on this device.</summary>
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
