/*
 * Runs loading and showing as coroutines that wait a random time and then call the delegate. Three
 * flags keep the order: load, show, then load again.
 */
namespace Ostrel.Fake;

/// <summary>Simulates advertisements, to test the code before and after them.</summary>
public sealed class OstrelAdvertisingFake : OstrelAdvertising
{
    private bool _loaded;
    private bool _loadRequested;
    private bool _showRequested;

    public override void loadContent()
    {
        // Calls during a load are ignored, so it ends in a single callback.
        if (_loadRequested)
            return;
        _loadRequested = true;
        OstrelDoOnMainThread.Execute(Load());
    }

    private IEnumerator<Wait> Load()
    {
        yield return Wait.Seconds(RandomUtils.Next(1f, 5f));
        _loaded = true;
        _loadRequested = false;
        LoadDelegate?.onAdvertisingLoaded();
    }

    public override bool canShowContent() => _loaded && !_showRequested;

    public override void showContent(bool fullscreen, string payload)
    {
        if (_showRequested)
            return;
        _showRequested = true;
        OstrelDoOnMainThread.Execute(Show());
    }

    private IEnumerator<Wait> Show()
    {
        yield return Wait.Seconds(RandomUtils.Next(0.5f, 1f));
        // Showing uses up the content. The flags are cleared before the callback, so the delegate
        // can request the next load at once.
        _showRequested = _loaded = false;
        ShowDelegate?.onAdvertisingFinished(false);
    }
}
