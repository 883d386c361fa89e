/*
 * Shows a text that may be clickable and an image given as a sprite or an address. For an address,
 * SetImage checks it and starts Load, which passes the decoded sprite, or the error sprite, to the
 * other overload. _loading belongs to the current download; StopLoading cancels it, so that a late
 * answer cannot replace newer content.
 */
namespace Game.UI;

/// <summary>A text with an optional link and an image, which can be downloaded.</summary>
public sealed class InfoDialogParagraph : Component
{
    /// <summary>
    /// Shared by all paragraphs. Redirects are not followed, because IsPublic checks only the
    /// address given; such an answer counts as a failed download. So does one that takes over 15
    /// seconds or exceeds 8 MiB (8 &lt;&lt; 20 bytes).
    /// </summary>
    private static readonly HttpClient Http = new(new HttpClientHandler { AllowAutoRedirect = false })
    {
        Timeout = TimeSpan.FromSeconds(15),
        MaxResponseContentBufferSize = 8 << 20,
    };

    [Authored]
    private Text _text = null!;

    [Authored]
    private Button _button = null!;

    [Authored]
    private Image _image = null!;

    /// <summary>Loading indicator of the image.</summary>
    [Authored]
    private SceneObject? _loadingFX;

    [Authored]
    private Color _imageLoadingColor = Color.White;

    [Authored]
    private Sprite? _loadingErrorSprite;

    [Authored]
    private UiRect _rectTransform = null!;

    private CancellationTokenSource? _loading;

    public UiRect RectTransform => _rectTransform;
    /// <summary>
    /// Adds the image's vertical offset twice, as a gap above and below: height 200 at Y -10 gives
    /// 220.
    /// </summary>
    public float ImageHeight => _image.Rect.Height + Math.Abs(2 * _image.Rect.Y);
    public float Height => _rectTransform.Rect.Height + (_image.Object.IsActive ? ImageHeight : 0);

    protected override void OnDestroyed() => StopLoading();

    public void Reset()
    {
        StopLoading();
        _image.Object.IsActive = false;
    }

    public void SetText(string text, Action? onClick)
    {
        _text.Value = text;
        _text.IsTarget = onClick != null;
        _button.Clicked.Clear();
        if (onClick != null)
            _button.Clicked.Add(onClick);
    }

    public void SetImage(Sprite? sprite)
    {
        StopLoading();
        _image.Sprite = sprite;
        _image.Color = Color.White;
        _image.Object.IsActive = sprite.Exists();
    }

    public void SetImage(string address)
    {
        StopLoading();
        // Plain HTTP, a bare IP address and localhost are all refused here, before any request is
        // made.
        if (!IsPublic(address, out Uri? uri))
        {
            Logger.LogErrorFormat("Image address is not allowed: {0}", address);
            SetImage(_loadingErrorSprite);
            return;
        }
        UiElements.Show(_loadingFX, true);
        _image.Object.IsActive = true;
        _image.Color = _imageLoadingColor;
        _loading = new();
        // Load gets its own token because _loading may already belong to a newer download when the
        // answer arrives.
        Run(Load(uri, _loading.Token));
    }

    public void StopLoading()
    {
        _loading?.Cancel();
        _loading = null;
        UiElements.Show(_loadingFX, false);
    }

    /// <summary>Addresses come from downloaded data, so only HTTPS with a public host name is allowed.</summary>
    internal static bool IsPublic(
        string address,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Uri? uri
    ) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri)
        && uri is { Scheme: "https", HostNameType: UriHostNameType.Dns, IsLoopback: false };

    private IEnumerator<Wait> Load(Uri address, CancellationToken stop)
    {
        Task<byte[]> answer = Http.GetByteArrayAsync(address, stop);
        // Also ends on failure or cancellation, so the wait cannot hang on a failed request.
        yield return Wait.Until(() => answer.IsCompleted);
        if (!stop.IsCancellationRequested)
            SetImage(Read(answer) ?? _loadingErrorSprite);
    }

    private static Sprite? Read(Task<byte[]> answer)
    {
        try
        {
            // The task has completed, so this does not block. GetResult rethrows the original
            // exception, where Result would wrap it in an AggregateException that the filter below
            // does not match.
            return new Sprite(Texture.Decode(answer.GetAwaiter().GetResult()), pivot: Vector2.Zero);
        }
        catch (Exception e)
            when (e is HttpRequestException or OperationCanceledException or InvalidDataException)
        {
            Logger.LogWarning($"Image download failed: {e.Message}");
            return null;
        }
    }
}
