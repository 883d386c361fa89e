/*
 * Collects the common properties of an event at construction and turns them into JSON text in
 * ToString, which KinesisHelper uploads. Some keys are present only under a condition:
 * "session_id" if a session was given, "clientState" outside a server once a ClientManager exists,
 * "install" once an Account exists. StreamName is a property and not an entry of the dictionary,
 * so it is passed on separately.
 */
using System.Globalization;
using Game;
using KNet;

namespace Utils.RemoteLogger;

/// <summary>An event with the properties that all events have.</summary>
public sealed class LogMessage : Dictionary<string, object?>
{
    private static readonly string Platform = System
        .Runtime
        .InteropServices
        .RuntimeInformation
        .RuntimeIdentifier;
    private static readonly string Os = App.Device.System;

    public string StreamName { get; }

    public LogMessage(string sourceId, string streamName, string? sessionId = null)
    {
        StreamName = streamName;
        this["source_id"] = sourceId;
        if (sessionId != null)
            this["session_id"] = sessionId;
        this["ver"] = VersionsConfig.gameVersion;
        this["timestamp"] = Clock.Utc.UtcDateTime.ToString("o", CultureInfo.InvariantCulture);
        this["platform"] = Platform;
        this["os"] = Os;
        if (!NetworkEnviroment.IsServer && ClientManager.IsCreated)
        {
            ClientManager client = ClientManager.Instance;
            // An offline match is marked only while playing; otherwise the text is the plain state
            // name.
            this["clientState"] = client is { IsOfflineMatch: true, State: ClientState.Playing }
                ? "PlayingOffline"
                : $"{client.State}";
        }
        if (Account.IsInstanceCreated)
            this["install"] = Account.Instance.InstallTime;
        this["commitHash"] = VersionsConfig.Instance.commitHash;
    }

    public override string ToString() => Ostrel.JSON.Json.Serialize(this);
}
