/*
 * Binds the shared test tab to its own data class.
 */
namespace Game.UI2;

public sealed class UiTestScreenDiagonalTab : UiTestScreenTab<UiTestScreenDiagonalTab.Data>
{
    public sealed class Data : UiTestScreenTabData;
}
