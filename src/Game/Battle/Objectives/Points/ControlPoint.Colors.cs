/*
 * Picks the colours of a point from its current and previous state, as seen by the viewer's side.
 * GetUiColors passes the main palette to GetSceneColors and drops the glow, so interface and scene
 * follow the same rules.
 */
using static Game.ScenePaletteConfig;

namespace Game;

// Colours relative to the viewer's team.
public partial class ControlPoint
{
    /// <summary>
    /// False in the neutral and inactive states, whichever team is watching.
    /// </summary>
    protected bool IsOurs =>
        IsCapturedByAllies(SpectatorManager.GetFriendlyTeam(BattleManager.Instance.OrNull()?.LocalCharacter));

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
        // The fill has the colour of the team that could capture the point.
        fill = plain.GetEnemyOrAllyColor(!isOurs);
        glow = background = glowing.GetEnemyOrAllyColor(isOurs);
        // Coming straight from neutral, a team is still filling the bar: the base stays neutral
        // and the fill takes the colour of the capturing team, not of its opponent.
        if (syncData.prevState == State.Neutral)
        {
            background = glow = neutral;
            fill = plain.GetEnemyOrAllyColor(isOurs);
        }
        // Copied last so that the letter follows the neutral background set just above.
        letter = background;
    }
}
