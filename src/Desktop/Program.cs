using System.Runtime.InteropServices;
using Tovlin.App;
using Tovlin.Desktop;
using Tovlin.Engine;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Storage;
using Tovlin.Engine.Timing;
using Tovlin.Engine.Windowing;

if (!Options.TryRead(args, out var options))
    return 2;

// Asked before anything is written, the log included.
using (var folder = new DataFolder(options.DataFolder))
{
    if (folder.IsHeldElsewhere)
    {
        Console.Error.WriteLine($"This life is being played already: another game uses {options.DataFolder}");
        return 3;
    }
}

using var log = new LogFile(options.DataFolder);
AppDomain.CurrentDomain.UnhandledException += (_, e) => Log.Error($"something outside the game failed: {e.ExceptionObject}");
TaskScheduler.UnobservedTaskException += (_, e) => Log.Exception(e.Exception, "a task that nobody awaits failed");

try
{
    using var world = new World(new()
    {
        DataFolder = options.DataFolder,
        Clock = new SystemDeviceClock(),
        IsManual = false,
    });
    using var window = new GameWindow(world, new() { Size = options.Size, ForceMemory = options.ForceMemory });
    if (options.Picture is { } path)
    {
        var picture = new FreshPicture(world, path);
        window.Drawn += picture.AfterDrawing;
        world.FrameEnded += picture.AfterFrame;
    }

    // Being told to end is an ordinary end: the life is saved first.
    using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
    using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
    GameStart.Run(world).Forget("the start of the game");
    window.Run();
    return 0;

    void Close(PosixSignalContext signal)
    {
        signal.Cancel = true;
        window.Close();
    }
}
catch (Exception e)
{
    Log.Exception(e, "the game ended");
    Console.Error.WriteLine($"The game could not go on: {e.Message}\nMore stands in {log.Path}");
    return 1;
}
