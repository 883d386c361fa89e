namespace Engine;

internal sealed class UiBrush;
