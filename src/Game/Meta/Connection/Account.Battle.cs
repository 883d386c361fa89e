namespace Game;

public partial class Account
{
    public string PlayerId { get; set; } = "";
    public string Name { get; set; } = "";
    public int Rating { get; set; }

    [Pending("what the account has equipped on a hero")]
    public List<EquipItemId> GetHeroEquippedItems(HeroId hero) => [];
}
