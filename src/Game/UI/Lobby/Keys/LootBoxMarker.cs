namespace Game.UI2;

/// <summary>Marks a chest on the key progress bar, with the number of keys it requires.</summary>
public sealed class LootBoxMarker : Component
{
    [Authored]
    public Text Keys = null!;

    [Authored]
    public Image Image = null!;

    /// <summary>Text colours for chests that aren't reached yet, and for those that are.</summary>
    [Authored]
    private Color[] _colors = [Color.White, Color.White];

    public void SetData(ChestRoadmapConfig.ChestInfo box)
    {
        Keys.Value = box.numKeys.ToString();
        Keys.Color = _colors[Account.Instance.Keys >= box.numKeys ? 1 : 0];
        Image.Sprite = ChestRoadmapConfig.Instance.GetChestRarityInfo(box)?.chestImage;
    }
}
