namespace Game.UI2;

/// <summary>Animates the panels of the legacy weapon page.</summary>
public sealed class WeaponScreenAnimationController : AbstractContentAnimation
{
    public static event Action? OnMoveLeft;

    protected override void OnEnabled()
    {
        WeaponScreen.ActionUpdateChildCharaters += RunScreenAnimation;
        WeaponScreen.RunUpdateAnimation += MoveRightContent;
        WeaponScreen.ClosedUpdateAnimation += MoveLeftContent;
    }

    protected override void OnDisabled()
    {
        WeaponScreen.ActionUpdateChildCharaters -= RunScreenAnimation;
        WeaponScreen.RunUpdateAnimation -= MoveRightContent;
        WeaponScreen.ClosedUpdateAnimation -= MoveLeftContent;
    }

    protected override void UpdateScreen() => WeaponScreen.RaiseUpdateStatsUi();

    protected override void RaiseMoveLeft() => OnMoveLeft?.Invoke();
}
