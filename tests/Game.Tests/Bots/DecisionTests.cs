/*
 * Builds small agents from hand-made actions and considerations and checks which action wins and
 * with what score. Action, Flat and Reason fill private fields by reflection, Agent puts the
 * actions into an AIAgent, and Decide runs one round of choice. Agents within a test share one
 * properties container and one context, so a test changes the context and decides again to see the
 * effect. The last test turns to the configured roster of bots instead.
 */
using System.Reflection;
using Engine;
using Game.AI;

namespace Game.Tests.Bots;

/// <summary>Utility scores with which bots choose their actions.</summary>
public class DecisionTests : GameTest
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so neither properties nor context
    /// carry over from one test to the next.
    /// </summary>
    private readonly AIPropertiesContainer _properties = new();

    // The tests set the aggression; no consideration here reads anything else of the owner.
    private readonly AIContext _context = new() { scanRadius = 10 };

    private static AIAction Action(AIAction.Type type, float inertia, params AIConsideration[] considerations)
    {
        AIAction action = new();
        Set(action, "_type", type);
        Set(action, "_actionInertia", inertia);
        Set(action, "_considerations", considerations);
        return action;
    }

    /// <summary>
    /// Fields are looked up by name at run time. Renaming one in the game still compiles, but
    /// GetField then returns null and the tests that set it throw.
    /// </summary>
    private static void Set(object target, string field, object value) =>
        target
            .GetType()
            .GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!
            .SetValue(target, value);

    /// <summary>A consideration with a constant score.</summary>
    private static AIConsideration Flat(float score, float weight = 1) =>
        Reason(
            AIPropertyType.Aggression,
            ("_utilityCurve", Curve.Linear(0, score, 1, score)),
            ("_weight", weight)
        );

    /// <summary>
    /// Settings name private fields of AIConsideration; those not given keep their defaults. With
    /// the default curve and weight, an aggression of 0.2 scores 0.2.
    /// </summary>
    private static AIConsideration Reason(
        AIPropertyType property,
        params (string Field, object Value)[] settings
    )
    {
        AIConsideration reason = new();
        Set(reason, "_propertyType", property);
        foreach ((string field, object value) in settings)
            Set(reason, field, value);
        return reason;
    }

    private AIAgent Agent(params AIAction[] actions)
    {
        AIAgent agent = new SceneObject("agent").Add<AIAgent>();
        Set(agent, "_actions", actions);
        agent.Init(_properties);
        return agent;
    }

    /// <summary>
    /// Properties must be evaluated before the agent updates, or it would score the context of the
    /// previous round. The result is null if no action is chosen.
    /// </summary>
    private AIAction.Type? Decide(AIAgent agent)
    {
        _properties.EvaluateProperties(_context);
        agent.UpdateAgent(_context);
        return agent.TopAction?.ActionType;
    }

    [Fact]
    public void A_bot_goes_on_with_what_it_does_until_something_is_clearly_better()
    {
        // Both moves share this consideration, so their scores are equal at any aggression.
        AIConsideration mood = Reason(AIPropertyType.Aggression);
        AIAgent agent = Agent(
            Action(AIAction.Type.StandAttacking, 0.1f, Flat(0.5f)),
            Action(AIAction.Type.MoveToBase, 0, mood),
            Action(AIAction.Type.MoveToSelectedEnemy, 0, mood)
        );
        Assert.Equal(AIAction.Type.StandAttacking, Decide(agent));
        // The current action scores 0.5 plus its inertia of 0.1, which makes 0.6: a rival at 0.59
        // isn't enough to replace it, one at 0.61 is.
        _context.aggression = 0.59f;
        Assert.Equal(AIAction.Type.StandAttacking, Decide(agent));
        // Among equal scores the first action wins.
        _context.aggression = 0.61f;
        Assert.Equal(AIAction.Type.MoveToBase, Decide(agent));
        Assert.True(agent.ActionIsNew);
    }

    [Fact]
    public void Gates_forbid_and_weights_lift()
    {
        AIConsideration gate = Reason(
            AIPropertyType.MoneyBagOnGround,
            ("_type", AIConsideration.Type.Boolean)
        );
        AIConsideration veto = Reason(AIPropertyType.HavePathToObjective, ("_canVeto", true));
        AIAgent agent = Agent(
            Action(AIAction.Type.MoveToBase, 0, Flat(1, 2), Flat(1), gate),
            Action(AIAction.Type.MoveAwayFromEnemy, 0, Flat(1), veto),
            Action(AIAction.Type.StandIdleOnBase, 0, gate)
        );
        // The objective is neither active nor reachable yet, so the gate and the veto rule out all
        // three actions.
        Assert.Null(Decide(agent));
        _context.objectiveIsActive = _context.objectiveIsReachable = true;
        Assert.Equal(AIAction.Type.MoveToBase, Decide(agent));
        // The weighted scores are averaged over their number, not over the sum of weights: (1 * 2
        // + 1) / 2 = 1.5. The gate counts in neither part.
        Assert.Equal(1.5f, agent.GetActionScore(AIAction.Type.MoveToBase));
        Assert.Equal(1, agent.GetActionScore(AIAction.Type.MoveAwayFromEnemy));
        // An action that is only allowed, without any score, isn't chosen.
        Assert.Equal(0, agent.GetActionScore(AIAction.Type.StandIdleOnBase));
    }

    [Fact]
    public void Developers_see_why_an_action_was_chosen_and_notes_while_they_last()
    {
        AIAgent agent = Agent(
            Action(AIAction.Type.MoveToBase, 0.1f, Flat(0.25f, 2)),
            Action(
                AIAction.Type.MoveToBase,
                0.1f,
                Reason(AIPropertyType.HavePathToObjective, ("_canVeto", true)),
                Flat(1)
            )
        );
        Decide(agent);
        IReadOnlyList<ListAction> view = agent.EvaluateListActions();
        // The first action scores 0.25 * 2 = 0.5 plus inertia 0.1. The second is vetoed for lack
        // of a path and shows 0, despite its flat score of 1 and its inertia.
        Assert.Equal(["MoveToBase - 0.60", "MoveToBase - 0.00"], view.Select(action => action.EditorName));
        Assert.Equal("0.50 - Aggression", Assert.Single(view[0].Properties).EditorName);
        // Considerations that veto an action are highlighted.
        Assert.Equal([false, true], view[1].Properties.Select(reason => reason.propertyColor == Color.White));

        // A note of 0.01 seconds is over after one frame of 0.03. The other outlasts the frame
        // with the default duration and, though set twice, is listed once.
        _context.SetDebugFlag("short", 0.01f);
        _context.SetDebugFlag("long");
        _context.SetDebugFlag("long");
        App.Frame(0.03f);
        Assert.Equal(["long"], _context.DebugNotes);
    }

    [Fact]
    public void Each_bot_has_scores_of_its_own()
    {
        // Both agents hold the same action object. If scores were kept in it, the second decision
        // would overwrite 0.2 with 0.9 for both.
        AIAction action = Action(AIAction.Type.Reload, 0, Reason(AIPropertyType.Aggression));
        AIAgent calm = Agent(action);
        _context.aggression = 0.2f;
        Decide(calm);
        AIAgent wild = Agent(action);
        _context.aggression = 0.9f;
        Decide(wild);
        Assert.Equal(
            (0.2f, 0.9f),
            (calm.GetActionScore(AIAction.Type.Reload), wild.GetActionScore(AIAction.Type.Reload))
        );
    }

    [Fact]
    public void Every_row_of_the_roster_can_play()
    {
        foreach (AIConfig.BotData row in AIConfig.Instance.bots)
        {
            AIConfig.BotData bot = Assert.Single(row.GetBotDeck(0));
            Assert.True(
                bot.ai.Exists() && bot.hero.skinId.value != 0 && bot.hero.id == bot.weaponryHero,
                row.GetDebugId()
            );
        }
        // This has to come before the broken row below, which logs an error on purpose.
        Assert.DoesNotContain(Logged, line => line.Kind >= LogKind.Error);
        for (int rating = 0; rating < 10000; rating += 250)
            Assert.True(AIConfig.Instance.aISettings.GetAimSettings(rating).worstTargetPositionAccuracy > 0);

        // A row without a hero still yields one bot, with the default hero, and the error is
        // logged.
        AIConfig.BotData broken = new() { heroLevel = 5 };
        Assert.Equal(AIConfig.Instance.defaultHeroForAi, Assert.Single(broken.GetBotDeck(0)).hero);
        ExpectError("less than 1 chars in deck");
    }
}
