using Game.Meta;

namespace Game.UI;

/// <summary>Shows the best player of each category.</summary>
public sealed class GameResultLeadersTab : GameResultTab
{
    public struct Leader
    {
        public Text nameLabel;
        public Text meritLabel;
        public Button equipmentButton;

        public readonly void SetButtonColor(Color color)
        {
            List<Graphic> parts = [];
            equipmentButton.Object.GetAll(parts, Search.Below, true);
            foreach (Graphic part in parts)
                part.Color = color;
        }
    }

    [Authored]
    private Picture _leadersView = null!;

    [Authored]
    private Leader[] _leaders = [];

    [Authored]
    private GameResultEquipmentTab _equipmentTab = null!;

    private readonly List<PlayerData.Preset> _leadersPresets = [];
    private CharacterRenderer.Character[] _characters = [];

    /// <summary>The entrance animation plays only once.</summary>
    private bool _useStartAnimation;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        for (int i = 0; i < _leaders.Length; i++)
        {
            int index = i;
            _leaders[i].equipmentButton.Clicked.Add(() => OnLeaderEquipmentButtonClick(index));
        }
    }

    public override void SetData(MatchDoneEvent data)
    {
        _useStartAnimation = true;
        _leadersPresets.Clear();
        foreach (MatchDoneEvent.Leader leader in data.leaders)
            if (
                _leadersPresets.Count < _leaders.Length
                && Array.Find(data.players, player => player.playerId == leader.playerId) is { } found
            )
            {
                Show(_leaders[_leadersPresets.Count], found, leader, data);
                _leadersPresets.Add(leader.preset);
            }
        for (int i = 0; i < _leaders.Length; i++)
        {
            bool isThere = i < _leadersPresets.Count;
            _leaders[i].nameLabel.IsEnabled = _leaders[i].meritLabel.IsEnabled = isThere;
            _leaders[i].equipmentButton.Object.IsActive = isThere;
        }
        _characters = [.. _leadersPresets.Select(MakeCharacter)];
    }

    private static void Show(
        Leader row,
        MatchDoneEvent.Player player,
        MatchDoneEvent.Leader leader,
        MatchDoneEvent data
    )
    {
        UIConfig config = UIConfig.Instance;
        bool isOwn = player.team == data.team,
            isLocal = isOwn && player.playerId == data.account.playerId;
        row.nameLabel.Value = ClansConfig.FormatName(player.name, player.tag, player.tagColor);
        row.nameLabel.Color =
            isLocal ? config.goldColor
            : isOwn ? config.lightBlueColor
            : config.orangeColor;
        row.SetButtonColor(isLocal ? config.goldColor : config.whiteColor);
        row.meritLabel.Value = GameResultConfig.Instance.GetLeaderMetricTitul(leader.metric);
    }

    private static CharacterRenderer.Character MakeCharacter(PlayerData.Preset preset) =>
        new()
        {
            heroId = new(preset.Hero?.Id ?? 0),
            heroSkinId = new(preset.Hero?.SkinId ?? 0),
            primaryWeaponId = new(preset.PrimaryWeapon?.Id ?? 0),
            primaryWeaponSkinId = new(preset.PrimaryWeapon?.SkinId ?? 0),
            secondaryWeaponId = new(preset.SecondaryWeapon?.Id ?? 0),
            secondaryWeaponSkinId = new(preset.SecondaryWeapon?.SkinId ?? 0),
        };

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        if (UIManager.Instance.CharacterRenderer1 is not { } renderer || !renderer.Exists())
            return;
        renderer.Init(
            () =>
            {
                renderer.PlaceCharacters([.. Enumerable.Range(0, _characters.Length)]);
                renderer.StartAnimation();
            },
            EAssetGroup.BattleUiCharacterRenderers,
            (int)_leadersView.Rect.Rect.Width,
            (int)_leadersView.Rect.Rect.Height,
            _characters,
            true,
            -1,
            _useStartAnimation ? 0 : -1
        );
    }

    public override void Disable(bool immediately, Action? callback)
    {
        base.Disable(immediately, callback);
        _useStartAnimation = false;
    }

    public override void UpdateTab()
    {
        if (!Enabled)
            return;
        _leadersView.Texture = UIManager.Instance.CharacterRenderer1.OrNull()?.UpdateRenderTexture(true);
        _leadersView.IsEnabled = _leadersView.Texture != null;
    }

    private void OnLeaderEquipmentButtonClick(int index)
    {
        _equipmentTab.SetData(_leadersPresets.ElementAtOrDefault(index));
        UIManager.Instance.ActivateGameResultScreen(null, GameResultScreen.EquipmentTab, false);
    }
}
