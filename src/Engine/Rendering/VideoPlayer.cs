using SkiaSharp;

namespace Engine;

/// <summary>Plays a video once, without sound. Videos are animated WebP images.</summary>
public sealed class VideoPlayer : Component
{
    private const int MaxSide = 4096;

    private SKCodec? _codec;
    private SKCodecFrameInfo[] _frames = [];
    private Film? _output;
    private double _time;

    /// <summary>The full path of the file.</summary>
    public string Source { get; set; } = "";

    public bool IsPrepared => _codec != null;

    /// <summary>The reason if <see cref="Prepare"/> has failed.</summary>
    public string? Error { get; private set; }

    /// <summary>True until the last frame has been shown for its duration.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The current frame; null before <see cref="Prepare"/>.</summary>
    public Texture? Output => _output;

    public void Prepare()
    {
        Stop();
        Error = null;
        if (!File.Exists(Source))
        {
            Error = "there is no such file";
            return;
        }
        SKCodec codec = SKCodec.Create(Source);
        if (codec is not { FrameCount: > 0 } || Math.Max(codec.Info.Width, codec.Info.Height) > MaxSide)
        {
            codec?.Dispose();
            Error = "it is no film";
            return;
        }
        _codec = codec;
        _frames = codec.FrameInfo;
        _output = new(codec);
    }

    public void Play()
    {
        if (!IsPrepared)
            return;
        IsPlaying = true;
        _time = 0;
        Show();
    }

    public void Stop()
    {
        IsPlaying = false;
        _codec?.Dispose();
        _codec = null;
        _output?.Dispose();
        _output = null;
    }

    protected override void OnFrame()
    {
        if (!IsPlaying)
            return;
        _time += Clock.RealDelta;
        Show();
    }

    protected override void OnDisabled() => Stop();

    /// <summary>Shows the frame for the current time, or ends the playback.</summary>
    private void Show()
    {
        double end = 0;
        for (int i = 0; i < _frames.Length; i++)
        {
            end += _frames[i].Duration / 1000.0;
            if (_time >= end)
                continue;
            if (!_output!.Show(i))
            {
                Log.Error($"{Source} is damaged at frame {i}");
                break;
            }
            return;
        }
        IsPlaying = false;
    }

    /// <summary>The texture of the current frame. Each frame is decoded on top of the previous one.</summary>
    private sealed class Film : Texture, IDisposable
    {
        private readonly SKCodec _codec;
        private readonly SKBitmap _canvas;
        private SKImage? _shown;
        private int _frame = -1;

        public Film(SKCodec codec)
        {
            _codec = codec;
            (Width, Height) = (codec.Info.Width, codec.Info.Height);
            _canvas = new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        }

        internal override SKImage? Image => _shown;

        /// <returns>False if the file is damaged.</returns>
        public bool Show(int frame)
        {
            if (frame == _frame)
                return true;
            while (_frame < frame)
            {
                _frame++;
                SKCodecOptions options = new(_frame, _frame - 1);
                if (_codec.GetPixels(_canvas.Info, _canvas.GetPixels(), options) != SKCodecResult.Success)
                    return false;
            }
            _canvas.NotifyPixelsChanged();
            _shown?.Dispose();
            _shown = SKImage.FromBitmap(_canvas);
            return true;
        }

        public void Dispose()
        {
            _shown?.Dispose();
            _shown = null;
            _canvas.Dispose();
        }
    }
}
