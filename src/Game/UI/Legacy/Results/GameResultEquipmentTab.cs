using Game.Meta;
using Element = Game.UI.LeaderEquipmentScrollItemView.GameResultEquipmentElement;

namespace Game.UI;

/// <summary>Shows the equipment of one of the best players.</summary>
public sealed class GameResultEquipmentTab : GameResultTab
{
    [Authored]
    private Button _backButton = null!;

    [Authored]
    private InfiniteScrollContent _content = null!;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _backButton.Clicked.Add(() => UIManager.Instance.ActivateGameResultScreen(null, 0, false));
    }

    public override void UpdateTab() => _content.UpdateContent();

    public override void SetData(MatchDoneEvent data) { }

    public void SetData(PlayerData.Preset? preset)
    {
        if (preset == null)
            Logger.LogError("GameResultEquipmentTab: SetData: preset is NULL!");
        else
            _content.SetData(GetElements(preset));
    }

    internal static List<Element> GetElements(PlayerData.Preset preset)
    {
        List<Element> elements = [];
        if (preset.Hero is { Id: not 0 } hero)
            elements.Add(new(hero));
        foreach (
            PlayerData.Weapon? item in (PlayerData.Weapon?[])[preset.PrimaryWeapon, preset.SecondaryWeapon]
        )
            if (item is { Id: not 0 } weapon)
                elements.Add(new(weapon));
        foreach (
            PlayerData.Ability? item in (PlayerData.Ability?[])[preset.FirstAbility, preset.SecondAbility]
        )
            if (item is { Id: not 0 } ability)
                elements.Add(new(ability));
        return elements;
    }
}
