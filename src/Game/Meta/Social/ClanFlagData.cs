namespace Game;

public sealed partial class ClanFlagData
{
    public ClanFlagId id;
}
