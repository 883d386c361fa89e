namespace Game.UI2;

/// <summary>What a tab is opened with. Tabs add fields in kinds of their own.</summary>
public class UiTabData;
