namespace Game.UI;

/// <summary>Enters and leaves vehicles and guns.</summary>
public sealed class ContextButton : ActionButton
{
    public enum ContextType
    {
        Default,
        Enter,
        Exit,
    }

    /// <summary>By what the button is for.</summary>
    [Authored]
    private Sprite[] _sprites = [];

    [Authored]
    private ContextType _context;

    /// <summary>The second of two.</summary>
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
