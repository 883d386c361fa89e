using System.Numerics;
using System.Reflection;
using Engine;
using Game.UI;
using Game.UI.GameScreenComponents;

namespace Game.Tests;

/// <summary>Kills, badges and other notifications on the HUD.</summary>
public sealed class HudNewsTests : BattleScreenTest
{
    private static bool Hears(string sound)
    {
        List<SoundSource> sources = [];
        Scenes.FindAll(sources);
        return sources.Exists(s => s.IsPlaying && s.Sound?.AssetName == sound);
    }

    [Fact]
    public void The_end_of_a_battle_shows_no_empty_notice()
    {
        StartAlone();
        KillStreakInfo notice = Part<KillStreakInfo>();
        notice.OnGameOver();
        for (int frame = 0; frame < 10; frame++)
        {
            App.Frame(0.01f);
            Assert.Equal(0, notice.Object.Get<CustomCanvasGroup>()!.Alpha);
        }
    }

    [Fact]
    public void The_fifth_kill_in_a_row_is_celebrated_and_who_ends_such_a_row_gets_a_badge()
    {
        Game.Character hero = StartAlone();
        TeamId own = hero.GetTeamId(),
            other = own == TeamId.GANG ? TeamId.SWAT : TeamId.GANG;
        for (int kill = 1; kill <= 6; kill++)
        {
            // They are shown one at a time.
            RunUntil(() => !Hears("Kill"), 5);
            Run(0.1f);
            Kill(Living(other), hero);
            RunUntil(() => Hears("Kill"), 0.3f);
            Run(0.3f);
            Assert.Contains(
                TextsManager.GetText($"gamescreen_streak_{Math.Min(kill, 5)}"),
                Words(Part<KillStreakInfo>())
            );
        }

        Game.Character champion = Living(other);
        for (int kill = 0; kill < 5; kill++)
        {
            Kill(Living(own), champion);
            Run(0.1f);
        }
        Kill(champion, hero);
        string badge = TextsManager.GetText("badge_dismissal");
        RunUntil(() => Words(Part<PatchInfo>()).Contains(badge), 8);

        // Dead characters respawn after a while.
        Game.Character Living(TeamId team)
        {
            Game.Character? found = null;
            RunUntil(
                () =>
                    (
                        found = BattleManager.Instance.Characters.FirstOrDefault(c =>
                            c != hero
                            && c.GetTeamId() == team
                            && c.battleLogic.sync.isActiveAvatar
                            && !c.IsDead
                        )
                    ) != null,
                30
            );
            return found!;
        }
    }

    [Fact]
    public void The_feed_and_the_badges_make_room_for_what_matters_more()
    {
        Game.Character hero = StartAlone();
        UiRect feed = Part<BattleLog>().Object.Get<UiRect>()!,
            badges = Part<PatchInfo>().Object.Get<UiRect>()!;
        Vector2 feedRest = feed.AnchoredPosition,
            badgesRest = badges.AnchoredPosition;
        // The first kill of a match also earns a badge.
        Kill(BattleManager.Instance.GetEnemies(hero.GetTeamId())[0], hero);
        Run(0.9f);
        Assert.NotEqual(feedRest, feed.AnchoredPosition);
        Assert.NotEqual(badgesRest, badges.AnchoredPosition);
        Run(6);
        Assert.Equal(0, Vector2.Distance(feedRest, feed.AnchoredPosition), 0.5f);
        Assert.Equal(0, Vector2.Distance(badgesRest, badges.AnchoredPosition), 0.5f);
    }

    private sealed class PopUp : GameScreenComponent
    {
        public string Told = "";

        public override void OnScreenEnable(Game.Character? target) => Told += "+";

        public override void OnScreenDisable() => Told += "-";

        public void Show() => RaiseShowStarted();

        public void Hide() => RaiseShowEnded();
    }

    [Fact]
    public void Of_a_group_the_lowest_number_shows_and_the_next_goes_on_after_it()
    {
        PopUp first = new SceneObject("First").Add<PopUp>(),
            second = new SceneObject("Second").Add<PopUp>(),
            equal = new SceneObject("Equal").Add<PopUp>();
        SceneObject group = new("Group") { IsActive = false };
        typeof(PriorityGroup)
            .GetField("_components", BindingFlags.Instance | BindingFlags.NonPublic)!
            .SetValue(
                group.Add<PriorityGroup>(),
                (PriorityGroup.PriorityGroupElement[])
                    [
                        new() { component = first, priority = 1 },
                        new() { component = second, priority = 2 },
                        new() { component = equal, priority = 2 },
                    ]
            );
        group.IsActive = true;

        second.Show();
        equal.Show();
        Assert.Equal(("", "", ""), (first.Told, second.Told, equal.Told));
        first.Show();
        Assert.Equal(("", "-", "-"), (first.Told, second.Told, equal.Told));
        first.Hide();
        Assert.Equal(("", "-+", "-+"), (first.Told, second.Told, equal.Told));
        second.Hide();
        Assert.Equal(("", "-+", "-+"), (first.Told, second.Told, equal.Told));
    }

    [Fact]
    public void Who_has_delivered_supplies_is_told_before_the_next_ones_are_announced()
    {
        Game.Character hero = StartAlone("Scavenging");
        ScavengingGameLogic rules = BattleManager.GetGameModeLogic<ScavengingGameLogic>()!;
        RunUntil(() => rules.LastDroppedSupply != null, 60);
        Run(3);
        Assert.NotEmpty(Shown<CompassIndicator>());
        PickableItem supply = rules.LastDroppedSupply!;
        Game.Character carrier = BattleManager.Instance.GetAllies(hero.GetTeamId()).First(c => c != hero);
        carrier.picker.Pick(supply, true);
        Run(4);
        Assert.Contains(TextsManager.GetText("gameinfo_message_scavenging_helpdeliversupplies"), Notices());

        // Delays the notification of the delivery.
        GameUI.Instance.ShowDebugWarning("Something else");
        rules.OnDelivered(carrier, supply);
        string delivered = TextsManager.GetText("gameinfo_message_scavenging_delivered"),
            next = TextsManager.GetText("gameinfo_message_scavenging_awaitdelivery");
        float shown = 0;
        for (float time = 0; time < 8; time += 0.03f)
        {
            App.Frame(0.03f);
            if (Notices().Contains(delivered))
                shown += 0.03f;
            else if (shown == 0)
                Assert.DoesNotContain(next, Notices());
        }
        Assert.InRange(shown, 1, 4);
        Assert.Equal([next], Notices());
        Assert.Empty(Shown<CompassIndicator>());

        // The texts of all visible notifications.
        static string[] Notices()
        {
            List<LocalizationText> lines = [];
            Part<InGameInfo>().Object.GetAll(lines, Search.Below);
            return
            [
                .. lines
                    .Where(line => line.Value != "" && IsSeen(line.Object))
                    .Select(line => line.Value)
                    .Distinct(),
            ];
        }

        static bool IsSeen(SceneObject part)
        {
            for (SceneObject? at = part; at != null; at = at.Parent)
                if (at.Get<CanvasGroup>() is { Alpha: < 0.5f })
                    return false;
            return true;
        }
    }
}
