/*
 * Extends the shared test tab by colouring its label: state 1 gives red, 2 green and 3 blue, and
 * other numbers leave the colour unchanged.
 */
namespace Game.UI2;

/// <summary>Also shows the number as a colour.</summary>
public sealed class UiTestScreenLineTab : UiTestScreenTab<UiTestScreenLineTab.Data>
{
    public sealed class Data : UiTestScreenTabData;

    protected override void Show(Text label, int state)
    {
        base.Show(label, state);
        if (state is >= 1 and <= 3)
            label.Color = new(state == 1 ? 1 : 0, state == 2 ? 1 : 0, state == 3 ? 1 : 0, 1);
    }
}
