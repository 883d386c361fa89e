namespace Game.UI2;

/// <summary>The data that a tab is opened with. Tabs add fields in subclasses.</summary>
public class UiTabData;
