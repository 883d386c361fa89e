namespace Game.UI;

/// <summary>A page of an older screen, with the toggle that opens it.</summary>
public abstract class AbstractScreenTab : Component
{
    [Authored]
    protected CustomToggle? _toggle;

    [Authored]
    protected bool _showBurgerMenu = true;

    public CustomToggle? Toggle => _toggle;
    public bool ShowBurgerMenu => _showBurgerMenu;
    public bool Enabled { get; protected set; }
    public virtual bool IsBusy => false;
    public virtual bool HasNewData => false;

    public virtual void Init() { }

    public virtual void MandatoryInit() { }

    public virtual void Enable(int dataId) => Enabled = true;

    public virtual void Disable(bool immediately, Action? callback)
    {
        Enabled = false;
        callback?.Invoke();
    }

    public virtual void OnScreenEnable() { }

    public virtual void OnScreenDisable() { }

    public virtual void UpdateTab() { }

    public virtual void OnDataChanged() { }

    public virtual IEnumerator<Wait> Show(Action? callback)
    {
        callback?.Invoke();
        yield break;
    }
}
