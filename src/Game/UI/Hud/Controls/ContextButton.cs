namespace Game.UI;

/// <summary>Enters and leaves vehicles and mounted guns.</summary>
public sealed class ContextButton : ActionButton
{
    public enum ContextType
    {
        Default,
        Enter,
        Exit,
    }

    /// <summary>Indexed by the button's current function.</summary>
    [Authored]
    private Sprite[] _sprites = [];

    [Authored]
    private ContextType _context;

    /// <summary>This is the second of two such buttons.</summary>
    [Authored]
    private bool _alternative;

    public override void UpdateState(Character target, bool immediately)
    {
        base.UpdateState(target, immediately);
        if (target.IsInsideVehicle())
        {
            if (target.CurrentControllable?.ContextButtonIcon is { } icon)
                _icon.Sprite = icon;
            bool isLeft = _context == ContextType.Exit;
            bool isWrong = LocalSettings.Instance.AlternativeCarControls
                ? GameplayConfig.Instance.IsControllableDriverSeat(target.ControllableType) != isLeft
                : isLeft;
            _shouldHide |= _alternative && isWrong || _context == ContextType.Enter;
        }
        else
        {
            _icon.Sprite = _sprites.ElementAtOrDefault((int)_context);
            _shouldHide |= _context == ContextType.Exit || !CanEnter(target.controllable.OrNull());
        }
        _shouldHide |= IsSpectator;
        SetActive(!_shouldHide);
    }

    private bool CanEnter(ControllableLogic? seats) =>
        seats != null
        && (_alternative && _context == ContextType.Enter ? seats.sync.altEntrances : seats.sync.canEnter);
}
