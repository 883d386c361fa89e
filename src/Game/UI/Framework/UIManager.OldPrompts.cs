using Game.Meta;

namespace Game;

// Prompts of the older screens that newer ones have replaced. Old views still ask for them, and nothing opens.
public sealed partial class UIManager
{
    public void ShowEquipNowMessage(UI.EquipNowMessage.EquipData data) { }

    public void ShowFoldoutActionListDialog(
        UI.FoldoutActionListDialogButton.Data[] buttonsData,
        string header,
        bool immediately
    ) { }

    public void ShowClanMissionSelectHeroDialog(HeroData hero, ClanMissionData? mission, bool fromClans) { }

    public void ActivateLoadoutCustomizationScreen() { }

    public void ActivateRouletteScreen(MatchDoneEvent data, UI.GameResultRewardsView rewardsView) { }

    public void TryShowCalendarMessages() { }

    /// <summary>Nothing can be ticked any more: the player is told that it didn't work.</summary>
    public void ShowTogglesMessage(
        string message,
        UI.DialogToggleElement.ElementData[] toggles,
        Action<bool[]> confirmed
    ) => UI2.DialogMessageScreen.ShowOkPrompt("ERROR", "Work in progress", Ok);

    /// <returns>Whether there is something to accept.</returns>
    public bool ShowLevelUpMessage(int level, Action accepted) => false;

    public void HideLevelUpMessage() { }
}
