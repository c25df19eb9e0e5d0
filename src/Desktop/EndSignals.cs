using System.Runtime.InteropServices;
using System.Threading;
using Tovlin.Engine.Windowing;

namespace Tovlin.Desktop;

/// <summary>Being told to end is an ordinary end, and so is a terminal that closes: the life is saved first.</summary>
internal sealed class EndSignals : IDisposable
{
    private readonly ManualResetEventSlim saved = new();
    private readonly PosixSignalRegistration[] registrations;

    public EndSignals(GameWindow window) =>
        registrations = [.. ((PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP])
            .Select(signal => PosixSignalRegistration.Create(signal, context =>
            {
                context.Cancel = true;
                window.Close();

                // Windows ends the program as soon as this returns.
                saved.Wait();
            }))];

    /// <summary>Everything is saved. Whoever waits is let go first: Windows takes no registration back meanwhile.</summary>
    public void Dispose()
    {
        saved.Set();
        foreach (var registration in registrations)
            registration.Dispose();
    }
}
