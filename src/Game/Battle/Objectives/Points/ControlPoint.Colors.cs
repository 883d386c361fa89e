using static Game.ScenePaletteConfig;

namespace Game;

// The colours it shows, as the viewer's side sees it.
public partial class ControlPoint
{
    /// <summary>A spectator sides with the defenders.</summary>
    protected bool IsOurs =>
        LocalSettings.Instance.IsSpectator
            ? syncData.state is State.CapturedByDefenders or State.NeutralCapturedByDefenders
            : IsCapturedByAllies(BattleManager.Instance.OrNull()?.LocalCharacter);

    public void GetUiColors(out Color background, out Color fill, out Color letter) =>
        GetSceneColors(ScenePaletteColorSet.Main, out background, out fill, out _, out letter);

    public virtual void GetSceneColors(
        ScenePaletteColorSet set,
        out Color background,
        out Color fill,
        out Color glow,
        out Color letter
    )
    {
        ColorSet palette = ScenePaletteConfig.Instance.GetColorSet(set);
        ColorData plain = palette.DefaultColors,
            glowing = palette.DefaultGlow.Glow;
        Color neutral = _overrideNeutralColor ? _neutralColorOverride : plain.NeutralColor;
        if (syncData.state == State.Neutral)
        {
            background = fill = letter = neutral;
            glow = _overrideNeutralColor ? neutral : glowing.NeutralColor;
            return;
        }
        bool isOurs = IsOurs;
        // The fill tells who could take it.
        fill = plain.GetEnemyOrAllyColor(!isOurs);
        glow = background = glowing.GetEnemyOrAllyColor(isOurs);
        if (syncData.prevState == State.Neutral)
        {
            background = glow = neutral;
            fill = plain.GetEnemyOrAllyColor(isOurs);
        }
        letter = background;
    }
}
