namespace Game.UI2;

/// <summary>The lobby.</summary>
public sealed partial class MainScreen : AbstractScreen2
{
    public override UIScreens GetScreenType() => UIScreens.MainScreen;
}
