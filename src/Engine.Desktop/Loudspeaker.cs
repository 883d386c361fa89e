using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>Plays what the mixer mixes. A machine without a sound device stays silent.</summary>
sealed unsafe class Loudspeaker : IDisposable
{
    readonly bool _works;
    readonly AudioStream _stream;

    public Loudspeaker(bool silent)
    {
        if (silent)
            return;
        InitAudioDevice();
        _works = IsAudioDeviceReady();
        if (!_works)
        {
            Log.Info("There is no sound device: playing silently");
            return;
        }
        SetAudioStreamBufferSizeDefault(1024);
        _stream = LoadAudioStream(Mixer.Rate, 32, 2);
        SetAudioStreamCallback(_stream, &Fill);
        PlayAudioStream(_stream);
    }

    public void Dispose()
    {
        if (!_works)
            return;
        StopAudioStream(_stream);
        UnloadAudioStream(_stream);
        CloseAudioDevice();
    }

    /// <summary>Runs on the device's thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        var samples = new Span<float>(buffer, (int)frames * 2);
        try
        {
            Mixer.Render(samples);
        }
        catch (Exception e)
        {
            // An exception must not leave through the device's own code.
            samples.Clear();
            Log.Exception(e);
        }
    }
}
