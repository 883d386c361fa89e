/*
 * Fills one row of a player list from an ItemData. The UI elements are optional, so a layout can
 * leave some of them out. Rows are reused for other players, so Fill has to replace what the
 * previous one left.
 */
using System.Globalization;

namespace Game;

/// <summary>A player in a virtualized list.</summary>
public sealed class PlayerCardScrollItemView : UI.TypedScrollItemView<PlayerCardScrollItemView.ItemData>
{
    public sealed class ItemData
    {
        public string Name = "";
        public AvatarId AvatarId;
        public string CountryCode = "";
        /// <summary>
        /// Experience points, which Fill converts to the level shown after the name, as in "Ann
        /// [7]".
        /// </summary>
        public int Experience;
        public int Rating;
        public string Weapon = "";
        public string Character = "";
    }

    [Authored]
    private Text? _name;

    [Authored]
    private Text? _region;

    /// <summary>
    /// Shows the rating, not a position in the list.
    /// </summary>
    [Authored]
    private Text? _rank;

    [Authored]
    private Text? _weapon;

    [Authored]
    private Text? _character;

    [Authored]
    private Image? _avatar;

    [Authored]
    private Image? _flag;

    protected override void Fill(ItemData data)
    {
        UiElements.Write(
            _name,
            $"{data.Name} [{PlayerProgressionConfig.Instance.GetLevel(data.Experience)}]"
        );
        // The invariant culture keeps the format independent of the device's language.
        UiElements.Write(_rank, data.Rating.ToString(CultureInfo.InvariantCulture));
        UiElements.Write(_weapon, data.Weapon);
        UiElements.Write(_character, data.Character);
        // An unknown avatar sets the sprite to null instead of keeping the last player's.
        if (_avatar.Exists())
            _avatar.Sprite = AvatarConfig.Instance.GetAvatar(data.AvatarId)?.Icon;
        if (CountryCodes.Instance.FindByCode(data.CountryCode) is not { } country)
            return;
        UiElements.Write(_region, TextsManager.GetText(country, TextsManager.CurrentLanguage));
        if (_flag.Exists())
            _flag.Sprite = country.flagSprite;
    }
}
