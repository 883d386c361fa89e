namespace Game.UI2;

/// <summary>The parts of a card for something out of a chest. Whoever shows it fills them.</summary>
public class LootBoxItem : Component
{
    [Authored]
    public LocalizationText Title = null!;

    [Authored]
    public Text Subitle = null!;

    [Authored]
    public Image Image = null!;

    [Authored]
    public Text Value = null!;
}

/// <summary>With room for a drawn model.</summary>
public class LootBoxSkinItem : LootBoxItem
{
    [Authored]
    public Picture Skin = null!;
}

public sealed class LootBoxHeroItem : LootBoxSkinItem
{
    [Authored]
    public List<SceneObject> Stats = [];
}

/// <summary>Shards of a hero.</summary>
public sealed class LootBoxHeroCardItem : LootBoxItem
{
    [Authored]
    public Image Class = null!;

    [Authored]
    public HeroCard HeroCard = null!;
}
