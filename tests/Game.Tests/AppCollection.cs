namespace Game.Tests;

/// <summary>The engine has static state, so tests that start it must not run in parallel.</summary>
[CollectionDefinition("App", DisableParallelization = true)]
public sealed class AppCollection;
