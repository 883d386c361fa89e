namespace Game.UI2;

/// <summary>A chest on the way of keys, and how many it takes.</summary>
public sealed class LootBoxMarker : Component
{
    [Authored]
    public Text Keys = null!;

    [Authored]
    public Image Image = null!;

    /// <summary>Of the number: still ahead, reached.</summary>
    [Authored]
    private Color[] _colors = [Color.White, Color.White];

    public void SetData(ChestRoadmapConfig.ChestInfo box)
    {
        Keys.Value = box.numKeys.ToString();
        Keys.Color = _colors[Account.Instance.Keys >= box.numKeys ? 1 : 0];
        Image.Sprite = ChestRoadmapConfig.Instance.GetChestRarityInfo(box)?.chestImage;
    }
}
