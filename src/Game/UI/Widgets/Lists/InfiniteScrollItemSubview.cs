/*
 * Switches one layout of a list item on or off and passes its clicks to the view given in SetData;
 * without one, clicks do nothing.
 */
namespace Game.UI;

/// <summary>One of several layouts of a list item.</summary>
public class InfiniteScrollItemSubview : Component
{
    protected InfiniteScrollItemView? _parentView;

    public bool IsActive => Object.IsActive;

    public virtual void SetData(InfiniteScrollItemView parentView) => _parentView = parentView;

    public virtual void OnClick() => _parentView.OrNull()?.RaiseClick();

    public virtual void UpdateView() { }

    public virtual void SetActive(bool flag) => Object.IsActive = flag;
}
