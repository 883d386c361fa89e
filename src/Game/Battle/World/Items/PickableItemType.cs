namespace Game;

public enum PickableItemType
{
    None = 0,
    MoneyCase = 2,
    Backpack = 2,
    Flag = 3,
}
