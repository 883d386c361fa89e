namespace Game.UI2;

/// <summary>UI elements of a card for a chest's content. Its owner fills them.</summary>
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

/// <summary>A card with a rendered model.</summary>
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

/// <summary>A card for hero shards.</summary>
public sealed class LootBoxHeroCardItem : LootBoxItem
{
    [Authored]
    public Image Class = null!;

    [Authored]
    public HeroCard HeroCard = null!;
}
