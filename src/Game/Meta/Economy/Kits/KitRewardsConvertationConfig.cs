namespace Game;

/// <summary>Currency value of rewards.</summary>
public sealed class KitRewardsConvertationConfig : ConfigSingleton<KitRewardsConvertationConfig>
{
    public int abilityToCurrency;
    public int weaponToCurrency;
    public int weaponSkinToCurrency;
    public int heroToCurrency;
    public int heroSkinToCurrency;
    public int avatarToCurrency;
    public int hardToSoft;
}
