namespace Game;

/// <summary>A hat to wear.</summary>
public sealed class HatSkinData : VanityItemSkinData<HatSkinIdEnum, HatSkinId>;
