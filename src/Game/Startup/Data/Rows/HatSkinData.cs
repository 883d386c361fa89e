namespace Game;

/// <summary>A hat skin.</summary>
public sealed class HatSkinData : VanityItemSkinData<HatSkinIdEnum, HatSkinId>;
