/*
 * Shows one of two canvas groups by passing them opposite flags, with the same timing and check
 * options, so they swap together.
 */
namespace Game.UI;

/// <summary>A button with two states.</summary>
public sealed class LoadoutButton : Component
{
    [Authored]
    private CustomCanvasGroup _enabledGroup = null!;

    [Authored]
    private CustomCanvasGroup _disabledGroup = null!;

    public void SetActive(bool flag, bool immediately = false, bool check = true)
    {
        _enabledGroup.SetActive(flag, immediately, check);
        _disabledGroup.SetActive(!flag, immediately, check);
    }
}
