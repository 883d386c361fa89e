namespace Game;

public sealed partial class ClanIconData
{
    public ClanIconId id;
}
