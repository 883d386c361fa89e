using KNet;

namespace Game.UI.GameScreenComponents;

/// <summary>An icon that is shown while the connection is bad.</summary>
public sealed class BadConnectionUiElement : GameScreenComponent
{
    [Authored]
    private CustomCanvasGroup _badConnectionCanvasGroup = null!;

    public override void UpdateComponent(Character? target, bool immediately)
    {
        bool isClient = NetworkEnviroment.IsClient;
        _badConnectionCanvasGroup.SetActive(isClient && NetworkEnviroment.Info.BadConnection, !isClient);
    }
}
