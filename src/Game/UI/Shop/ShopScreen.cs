namespace Game.UI2;

public static class ShopScreen
{
    public static void FocusChest() => GameUI.OpenScreen(UIScreens.ShopScreen);
}

public static class ShopScreenMainTab
{
    public static void OpenAndShow(EShopCategory category) => GameUI.OpenScreen(UIScreens.ShopScreen);
}

public static class SkinsScreen
{
    public static void Open(HeroData hero, WeaponData weapon) { }
}

public static class EquipmentScreen
{
    public static void Open(HeroData hero, int slot) { }
}

public static class SettingsScreen
{
    public static void Open() => GameUI.OpenScreen(UIScreens.SettingsScreen);
}
