namespace Game.Tests;

/// <summary>The engine is one a process, so tests that start it run one after the other.</summary>
[CollectionDefinition("App", DisableParallelization = true)]
public sealed class AppCollection;
