namespace Game.UI2;

/// <summary>A player of a match with name, avatar and flags.</summary>
public sealed class MatchPlayerInfo : Component
{
    private static readonly Color OwnSide = new(61 / 255f, 171 / 255f, 201 / 255f);
    private static readonly Color OtherSide = new(213 / 255f, 90 / 255f, 66 / 255f);

    [Authored]
    private Text? _playerName;

    [Authored]
    private Text? _clanName;

    [Authored]
    private Image? _avatar;

    [Authored]
    private Image? _flag;

    [Authored]
    private Image? _clanFlag;

    /// <summary>Marks the local player.</summary>
    [Authored]
    private Image? _selector;

    /// <param name="clan">The clan of a remote player; ignored for the local one.</param>
    public void SetData(
        string playerName,
        bool isLocal,
        string clan,
        AvatarData? avatar,
        CountryCodes.LocalizationData? country,
        ClanFlagData? clanFlag
    )
    {
        UiElements.WriteName(_playerName, playerName);
        if (isLocal)
            clan = Clan.IsEmpty ? "" : Clan.ClanInfo?.name ?? "";
        bool hasClan = clan != "";
        UiElements.Write(
            _clanName,
            hasClan ? ClansConfig.FixString(clan) : TextsManager.GetText("profile_noclan")
        );
        if (_avatar.Exists())
            _avatar.Sprite = avatar?.icon;
        if (_flag.Exists())
            _flag.Sprite = country?.flagSprite;
        if (_clanFlag.Exists())
        {
            _clanFlag.Object.IsActive = hasClan && clanFlag != null;
            _clanFlag.Sprite = clanFlag?.Sprite;
        }
        if (_selector.Exists())
            _selector.IsEnabled = isLocal;
    }

    /// <param name="isLeft">Whether the player is in the column of the local player's team.</param>
    public void SetData(
        string playerName,
        bool isLocal,
        string clan,
        AvatarData? avatar,
        CountryCodes.LocalizationData? country,
        bool isLeft,
        ClanFlagData? clanFlag
    )
    {
        SetData(playerName, isLocal, clan, avatar, country, clanFlag);
        if (!isLocal && _playerName.Exists())
            _playerName.Color = isLeft ? OwnSide : OtherSide;
    }
}
