namespace Game;

public sealed class BuffFamilyData
{
    public BuffData.Family family;
    public BuffData.Family[] deactivatedFamilies = [];
}
