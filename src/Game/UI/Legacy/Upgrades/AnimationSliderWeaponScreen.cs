namespace Game.UI2;

/// <summary>Animates the fill of its image from 0 when the legacy weapon page opens.</summary>
public sealed class AnimationSliderWeaponScreen : Component
{
    private const float PartsInSecond = 0.5f;

    private Coroutine? _filling;

    protected override void OnEnabled() => WeaponScreen.ActionUpdateChildCharaters += UpdateAnimation;

    protected override void OnDisabled() => WeaponScreen.ActionUpdateChildCharaters -= UpdateAnimation;

    public void UpdateAnimation()
    {
        if (!Object.IsActiveInTree || Object.Get<Image>() is not { } image || _filling is { IsDone: false })
            return;
        _filling = Run(Fill(image, image.FillAmount));
    }

    private static IEnumerator<Wait> Fill(Image image, float whole)
    {
        for (double start = Clock.Now; ; )
        {
            float filled = (float)(Clock.Now - start) * PartsInSecond;
            image.FillAmount = Math.Min(filled, whole);
            if (filled >= whole)
                yield break;
            yield return Wait.Frame;
        }
    }
}
