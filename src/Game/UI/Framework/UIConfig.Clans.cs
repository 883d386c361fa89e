namespace Game;

public sealed partial class UIConfig
{
    /// <summary>How the state of a hero's clan mission is displayed.</summary>
    public sealed class ClanMissionHeroStatusSet
    {
        public enum MissionState
        {
            Ready,
            OnRest,
            OnOtherMission,
            OnCurrentMission,
        }

        public MissionState missionState;
        public Color color = Color.White;
        public Sprite? sprite;
        public string localizationKey = "";
        public string actionLocalizationKey = "";
    }

    /// <summary>The icon of a clan rank.</summary>
    public sealed class ClanMemberRoleSet
    {
        public Meta.ClanMember.Role role;
        public Sprite? icon;
        public Color color = Color.White;
    }

    public ClanMemberRoleSet[] clanMemberRoleSets = [];
    public ClanMissionHeroStatusSet[] clanMissionHeroStatusSets = [];
    public Color goldFXColor = Color.White;
    public Color eventFXColor = Color.White;

    public ClanMemberRoleSet GetClanMemberRoleSet(Meta.ClanMember.Role role) =>
        Array.Find(clanMemberRoleSets, set => set.role == role)
        ?? clanMemberRoleSets.FirstOrDefault()
        ?? new();

    public ClanMissionHeroStatusSet GetClanMissionHeroStatusSet(
        ClanMissionHeroStatusSet.MissionState missionState
    ) =>
        Array.Find(clanMissionHeroStatusSets, set => set.missionState == missionState)
        ?? clanMissionHeroStatusSets.FirstOrDefault()
        ?? new();

    public static string FormatClanMissionProgress(long value) =>
        $"<color={Instance.ClanMissionProgressColorHex}>{Delimit(value)}{Instance.clanMissionProgressSign}</color>";

    public static string FormatClanMissionDoublers(long value) =>
        $"<color={Instance.ClanMissionDoublerColorHex}>{Delimit(value)}{Instance.clanMissionDoublerSign}</color>";
}
