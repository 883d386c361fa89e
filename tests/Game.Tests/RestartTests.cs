using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Game.Tests.KNet;

namespace Game.Tests;

/// <summary>
/// The game's state is static, and tests, the benchmark and servers restart the engine in one process. So each class
/// has to restore its static fields in <see cref="App.Resetting"/>.
/// </summary>
public sealed class RestartTests : GameTest
{
    private const BindingFlags OwnStatic =
        BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const BindingFlags OfInstances =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Fields that may differ after a restart, by the reason.</summary>
    private static readonly (string Reason, string[] Fields)[] Kept =
    [
        (
            "caches that stay valid",
            [
                "AbilityButton._numbers",
                "AuthoredType.Known",
                "ClipEvents.Calls",
                "ClonePlan.Plans",
                "FontFace.Own",
                "HookTable.Tables",
                "Material.Ids",
                "PlayerPatchState._badges",
                "TextValues.Parsers",
                "TypeNames.Found",
                "TypeNames._byName",
                "UiKit.Sprites",
                "ValueCloner.Boxed",
                "ValueCloner.Shared",
            ]
        ),
        (
            "pools of reusable buffers",
            [
                "AnimatorPose.Parts",
                "CloneMap.Free",
                "ComponentBatch.Free",
                "Explodable.FreeBuffers",
                "Layout.Pool",
            ]
        ),
        (
            "counters that only grow",
            [
                "Mixer._takes",
                "Mixer._version",
                "ParsedFiles._runs",
                "SceneObject.ParentVersion",
                "SceneObject.TreeVersion",
            ]
        ),
        ("set at the start of each battle", ["NetworkEnviroment.TimeManager", "NetworkEnviroment.World"]),
        ("set once in a process", ["AbstractEnum._instances", "DamageTypeExtensions._isInited"]),
        ("depend on real time", ["DevMatchMaking.DMData", "LogRepeats.Lines"]),
        ("set before each use", ["Overlay._pointer"]),
        ("the subscriptions themselves", ["App.Resetting"]),
        ("the test uses two folders", ["Files.Data"]),
    ];

    [Fact]
    public void A_restart_restores_all_static_fields()
    {
        // Loads the game's assemblies anew, because earlier tests have already changed the fields of the loaded ones.
        Func<string, string[]> play = new SecondGame().Get<Func<string, string[]>>(
            typeof(RestartTests),
            nameof(PlayTwice)
        );
        HashSet<string> kept = [.. Kept.SelectMany(group => group.Fields)];
        string[] changed = [.. play(Data).Where(line => !kept.Contains(line.Split(':')[0]))];
        Assert.True(changed.Length == 0, string.Join('\n', changed));
    }

    /// <summary>Visits the menus and a battle, restarts, and returns the static fields that differ.</summary>
    public static string[] PlayTwice(string data)
    {
        RuntimeHelpers.RunModuleConstructor(typeof(AbstractEnum).Module.ModuleHandle);
        AppOptions options = new() { Seed = 1, Desktop = new TestDesktop() };
        App.Start(options with { Data = Path.Combine(data, "first") });
        Dictionary<string, string> before = ReadFields();
        Scenes.Load("Lobby");
        Run(0.5f);
        foreach (UIScreens screen in Enum.GetValues<UIScreens>().Where(s => GameUI.GetScreen(s).Exists()))
        {
            GameUI.OpenScreen(screen);
            Run(0.2f);
        }
        QuickMatch.Start("Deathmatch", null, isBot: true, isSeen: true);
        QuickMatch.Play(20);
        App.Start(options with { Data = Path.Combine(data, "second") });
        return
        [
            .. ReadFields()
                .Where(field => before[field.Key] != field.Value)
                .Select(field => $"{field.Key}: {before[field.Key]} → {field.Value}"),
        ];
    }

    private static Dictionary<string, string> ReadFields()
    {
        Dictionary<string, string> fields = [];
        foreach (
            Type type in typeof(App).Assembly.GetTypes().Concat(typeof(AbstractEnum).Assembly.GetTypes())
        )
        {
            // Classes with a name like <PrivateImplementationDetails> are made by the compiler.
            if (type.ContainsGenericParameters || type.Name.StartsWith('<'))
                continue;
            foreach (FieldInfo field in type.GetFields(OwnStatic))
                if (!field.IsLiteral)
                    fields[$"{type.Name}.{NameOf(field)}"] = Describe(field.GetValue(null), isField: true);
        }
        return fields;
    }

    /// <summary>The property's name if the compiler made the field for it.</summary>
    private static string NameOf(FieldInfo field) =>
        field.Name.Split('<', '>') is [_, var name, ..] ? name : field.Name;

    private static string Describe(object? value, bool isField)
    {
        switch (value)
        {
            case null:
            case EngineObject { IsDestroyed: true }:
                return "null";
            case Delegate handlers:
                return $"{handlers.GetInvocationList().Length} handlers";
            case ICollection list:
                return $"{list.Count} items";
        }
        Type type = value.GetType();
        bool isOurs = type.Assembly == typeof(App).Assembly || type.Assembly == typeof(AbstractEnum).Assembly;
        if (!isField || !isOurs || type.IsEnum)
            return value.ToString() ?? "";
        IEnumerable<string> parts = type.GetFields(OfInstances)
            .Select(f => $"{NameOf(f)} = {Describe(f.GetValue(value), false)}");
        return $"{type.Name}({string.Join(", ", parts)})";
    }
}
