namespace Game;

/// <summary>Contents of a new account.</summary>
public sealed class EmptyAccountConfig : ConfigSingleton<EmptyAccountConfig>
{
    public string defaultName = "";
    public AvatarId defaultAvatar;
    public ClanIconId defaultClanIcon;
    public ClanFlagId defaultClanFlag;
    public long softCurrency;
    public long hardCurrency;
    public int experience;
}
