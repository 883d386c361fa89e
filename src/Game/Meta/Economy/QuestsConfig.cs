/*
 * Holds quest pools, clan mission pools and OVM lists; all three collections start out empty
 * rather than null.
 */
namespace Game;

/// <summary>The catalogue of quests and clan missions.</summary>
public sealed partial class QuestsConfig : ConfigSingleton<QuestsConfig>
{
    public QuestsPoolData[] questsPools = [];
    public ClanMissionsPoolData[] clanMissionsPools = [];
    public List<OVMListData> ovmLists = [];

    [Pending("builds the look-ups anew after a patch")]
    public void RebuildCaches() { }
}
