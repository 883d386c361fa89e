/*
 * Loads the renderer with tinted texture copies and object copies, and measures the frame rate
 * meanwhile. The overlay panel edits the wanted totals and starts two coroutines, one for textures
 * and one for objects, which spread the work over frames and are each guarded by a flag against a
 * second run. In automatic mode OnFrame raises the object total once a second and starts the same
 * object coroutine, which pauses while the frame rate is low. Textures and objects are only added,
 * so a total below the present number has no effect.
 */
using System.Globalization;
using Game;

/// <summary>Adds objects with unique textures while the frame rate is high enough.</summary>
public sealed class RenderPerformanceTest : Component
{
    private const float LowestFps = 30;

    [Authored]
    private SceneObject PerfObjectTemplate = null!;

    [Authored]
    private Texture SourceTexture = null!;

    /// <summary>
    /// The wanted total, not a number to add: with 30 here and 12 copies present, a run spawns 18.
    /// </summary>
    [Authored]
    private int numObjectsToSpawn = 30;

    /// <summary>Radius around this object in metres.</summary>
    [Authored]
    private float objectSpawnRadius = 10;

    [Authored]
    private bool spawnOnlyInUpperSpherePart;

    /// <summary>Space above the panel.</summary>
    [Authored]
    private int debugGuiHeight = 120;

    [Authored]
    private int numTexturesToUse = 10;

    /// <summary>Spawn rate in automatic mode.</summary>
    [Authored]
    private int objectsToAddPerSecond = 20;

    private readonly List<Texture> NewTextures = [];
    private readonly List<SceneObject> NewObjects = [];
    private bool generatingTextures;
    private bool spawningObjects;
    private bool autoSpawnPausedDueToFPS;
    private bool autoGenerateObjects;
    private float objAddTimeout;
    /// <summary>
    /// The text fields return their edited text in each overlay pass, so it is kept here until a
    /// button applies it.
    /// </summary>
    private string numTex = "";
    private string numObj = "";
    /// <summary>
    /// Measured at the end of each overlay pass and used by the next one, so 100 only serves the
    /// first pass.
    /// </summary>
    private float guiHeight = 100;
    private float _deltaTime;

    /// <summary>
    /// Gives 0 until a frame time has been measured, which counts as too slow for automatic
    /// spawning.
    /// </summary>
    private float Fps => _deltaTime > 0 ? 1 / _deltaTime : 0;

    protected override void OnStart()
    {
        numTex = numTexturesToUse.ToString();
        numObj = numObjectsToSpawn.ToString();
    }

    protected override void OnFrame()
    {
        _deltaTime += (Clock.RealDelta - _deltaTime) * 0.1f;
        if (!autoGenerateObjects)
            return;
        objAddTimeout -= Clock.Delta;
        if (objAddTimeout > 0)
            return;
        // Adds a second instead of setting the timer to 1, so an overshoot is carried over and the
        // average rate holds: -0.02 becomes 0.98.
        objAddTimeout++;
        numObjectsToSpawn += objectsToAddPerSecond;
        // Keeps the text field in step with the raised total. Otherwise a click on the button
        // would apply the old number.
        numObj = numObjectsToSpawn.ToString();
        ApplyObjectCount();
    }

    private void ApplyTextureCount()
    {
        if (!generatingTextures)
            Run(GenerateTextures());
    }

    private void ApplyObjectCount()
    {
        if (!spawningObjects)
            Run(SpawnObjects());
    }

    /// <summary>
    /// Creates one texture per frame so that the game does not freeze during a large batch. The
    /// number of missing textures is taken once at the start, so a total changed during the run has
    /// to wait for another run.
    /// </summary>
    private IEnumerator<Wait> GenerateTextures()
    {
        generatingTextures = true;
        for (int left = numTexturesToUse - NewTextures.Count; left > 0; left--)
        {
            PrepareTexture();
            yield return Wait.EndOfFrame;
        }
        generatingTextures = false;
    }

    /// <summary>
    /// Copies the pixels of the source into a new texture, so that each copy takes up its own
    /// memory. The channels of the tint start at 0.1, which keeps a copy from turning fully black
    /// by chance.
    /// </summary>
    private void PrepareTexture()
    {
        Color tint = new(RandomUtils.Next(0.1f, 1), RandomUtils.Next(0.1f, 1), RandomUtils.Next(0.1f, 1));
        NewTextures.Add(
            new(SourceTexture.Width, SourceTexture.Height)
            {
                Pixels = Array.ConvertAll(SourceTexture.Pixels, pixel => pixel * tint),
            }
        );
    }

    /// <summary>
    /// Spawns at most one object per frame. Only automatic mode looks at the frame rate: below the
    /// limit a pass waits a second instead of spawning, whereas a manual run goes on at any rate.
    /// </summary>
    private IEnumerator<Wait> SpawnObjects()
    {
        spawningObjects = true;
        for (int left = numObjectsToSpawn - NewObjects.Count; left > 0; left--)
        {
            autoSpawnPausedDueToFPS = autoGenerateObjects && Fps < LowestFps;
            if (autoSpawnPausedDueToFPS)
                yield return Wait.Seconds(1);
            else
                SpawnObject();
            yield return Wait.EndOfFrame;
        }
        spawningObjects = false;
    }

    private void SpawnObject()
    {
        SceneObject copy = PerfObjectTemplate.Clone();
        // A copy without the component keeps its own look, but it is still placed and counted.
        if (copy.Get<PerformanceTestObject>() is not { } marked)
            Logger.LogWarning("Perf object has no PerformanceTestObject script!");
        else if (NewTextures.Count > 0)
            marked.Show(NewTextures[NewObjects.Count % NewTextures.Count]);
        Vector3 way = new(RandomUtils.Next(-1f, 1), RandomUtils.Next(-1f, 1), RandomUtils.Next(-1f, 1));
        // A zero vector cannot be normalized, so that rare case points straight up.
        way = way == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(way);
        if (spawnOnlyInUpperSpherePart)
            way.Y = MathF.Abs(way.Y);
        copy.Position = Object.Position + way * RandomUtils.Next(objectSpawnRadius);
        copy.IsActive = true;
        // Added last, because the count before it is the index of this copy: with 10 textures, the
        // copy at index 22 takes texture 2.
        NewObjects.Add(copy);
    }

    // Click handlers of the scene's buttons.

    [CalledByContent]
    public void OnClickButtonFps30() => Quality.FrameCap = 30;

    [CalledByContent]
    public void OnClickButtonFps45() => Quality.FrameCap = 45;

    [CalledByContent]
    public void OnClickButtonFps60() => Quality.FrameCap = 60;

    [CalledByContent]
    public void OnClickButtonFps120() => Quality.FrameCap = 120;

    [CalledByContent]
    public void OnClickButtonVSyncDisabled() => Quality.VerticalSync = 0;

    [CalledByContent]
    public void OnClickButtonVSyncEveryVBlank() => Quality.VerticalSync = 1;

    [CalledByContent]
    public void OnClickButtonVSyncEverySecondVBlank() => Quality.VerticalSync = 2;

    protected override void OnOverlay()
    {
        if (!UIManager.EnableDebugUI)
            return;
        if (generatingTextures)
            DebugHUD.ShadowLabel(32, 32, $"Generating textures... {NewTextures.Count}/{numTexturesToUse}");
        if (spawningObjects)
            DebugHUD.ShadowLabel(32, 57, $"Spawning objects... {NewObjects.Count}/{numObjectsToSpawn}");
        if (spawningObjects && autoSpawnPausedDueToFPS)
            DebugHUD.ShadowLabel(32, 82, "Auto-spawn paused due to low FPS");
        // Scales the panel so that its height and margins fit the screen. At a screen height of
        // 1080, the first pass gives 1080 / (120 + 100 + 80) = 3.6, and the top is 120 / 3.6,
        // rounded up to 34 units.
        float scale = App.ScreenSize.Y / (debugGuiHeight + guiHeight + 80);
        Overlay.Scale = scale;
        float top = MathF.Ceiling(debugGuiHeight / scale),
            y = top;
        Overlay.Box(new(27, top, 210, guiHeight + 10));
        Label("PERF TEST");
        Overlay.TextColor = HudFpsMeter.ChooseColor(Fps);
        Label(string.Format(CultureInfo.InvariantCulture, "{0:0.0} ms ({1:0.} fps)", _deltaTime * 1000, Fps));
        Overlay.TextColor = Color.White;
        // Mipmaps add a third.
        int bytes = SourceTexture.Width * SourceTexture.Height * 4;
        // One whole, a quarter and a twelfth make four thirds. A texture of 1024x1024 gives 4096 +
        // 1024 + 341 = 5461 KB.
        int size = bytes / 1024 + bytes / 4096 + bytes / 12288;
        Label($"TEXTURE SIZE (KB): {size}");
        Label($"TEXTURE MEM (MB): {size * NewTextures.Count / 1024}");
        Label($"NUM TEXTURES (current = {NewTextures.Count}):");
        numTex = Field(numTex);
        // The button comes first in the condition because the call also draws it. Text that is not
        // a whole number makes the click do nothing.
        if (
            Button("Generate textures")
            && int.TryParse(numTex, CultureInfo.InvariantCulture, out int textures)
        )
        {
            numTexturesToUse = textures;
            ApplyTextureCount();
        }
        Label($"NUM OBJECTS (current = {NewObjects.Count}):");
        numObj = Field(numObj);
        // The button for objects is replaced by a hint until textures are ready. Automatic mode
        // has no such condition and can spawn copies without a new texture.
        if (NewTextures.Count == 0 || generatingTextures)
            Label(generatingTextures ? "(waiting for textures)" : "Generate textures first");
        else if (
            Button("Generate objects") && int.TryParse(numObj, CultureInfo.InvariantCulture, out int objects)
        )
        {
            numObjectsToSpawn = objects;
            ApplyObjectCount();
        }
        if (Button(autoGenerateObjects ? "Auto-spawn: ON" : "Auto-spawn: OFF"))
            autoGenerateObjects = !autoGenerateObjects;
        Label($"auto-spawn: {objectsToAddPerSecond} obj/sec");
        guiHeight = y - top;

        // The three helpers draw at y and then move it down, so the order of the calls is the
        // layout.
        void Label(string text)
        {
            Overlay.Label(new(32, y, 200, 23), text);
            y += 25;
        }

        string Field(string text)
        {
            string edited = Overlay.TextField(new(32, y, 100, 25), text);
            y += 30;
            return edited;
        }

        bool Button(string text)
        {
            bool pressed = Overlay.Button(new(32, y, 200, 30), text);
            y += 40;
            return pressed;
        }
    }
}
