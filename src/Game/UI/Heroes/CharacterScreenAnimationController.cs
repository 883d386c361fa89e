namespace Game.UI2;

/// <summary>Animates the hero screen.</summary>
public sealed class CharacterScreenAnimationController : AbstractContentAnimation
{
    public static event Action? OnMoveLeft;

    protected override void OnEnabled()
    {
        CharacterCustomizationScreenNew.ActionUpdateChildCharaters += RunScreenAnimation;
        CharacterCustomizationScreenNew.RunUpdateAnimation += MoveRightContent;
        CharacterCustomizationScreenNew.ClosedUpdateAnimation += MoveLeftContent;
    }

    protected override void OnDisabled()
    {
        CharacterCustomizationScreenNew.ActionUpdateChildCharaters -= RunScreenAnimation;
        CharacterCustomizationScreenNew.RunUpdateAnimation -= MoveRightContent;
        CharacterCustomizationScreenNew.ClosedUpdateAnimation -= MoveLeftContent;
    }

    protected override void UpdateScreen() => CharacterCustomizationScreenNew.RaiseUpdateStatsUi();

    protected override void RaiseMoveLeft() => OnMoveLeft?.Invoke();
}
