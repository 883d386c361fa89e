namespace Game;

/// <summary>The passive trait of a hero.</summary>
public partial class Perk : Asset;
