using System.Runtime.InteropServices;
using System.Threading;
using Tovlin.Engine.Windowing;

namespace Tovlin.Desktop;

/// <summary>Ends the game in the ordinary way, with a save, when the system tells the program to end or its terminal closes.</summary>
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

    /// <summary>
    /// Called when everything is saved. The waiting handlers go on first, because Windows removes no registration while its handler runs.
    /// </summary>
    public void Dispose()
    {
        saved.Set();
        foreach (var registration in registrations)
            registration.Dispose();
    }
}
