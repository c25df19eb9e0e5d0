using System.Runtime;
using System.Runtime.InteropServices;
using Tovlin.App;
using Tovlin.Desktop;
using Tovlin.Engine;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Services;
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

// What had to be compiled during the last start is compiled beside this one, before it is needed.
ProfileOptimization.SetProfileRoot(options.DataFolder);
ProfileOptimization.StartProfile("start.cache");

using var log = new LogFile(options.DataFolder);
TovlinBootstrapInstaller.LogUnhandledFailures();

World? world = null;
try
{
    try
    {
        world = new(new() { DataFolder = options.DataFolder, Clock = new SystemDeviceClock(), IsManual = false });
        HeadStart.Begin();
        world.Device.IsDevelopment = options.IsDevelop;
        using var window = new GameWindow(world, new() { Size = options.Size, Drawing = options.Drawing, Icon = "icons/tovlin" });

        world.Links.LaunchLink = options.Link;
        if (options.Notification is { } number && world.Outside.Notifications is LocalNotifications reminders)
            reminders.OpenThrough(number);

        // Being told to end is an ordinary end, and so is a terminal that closes: the life is saved first.
        using var ended = CloseOn(PosixSignal.SIGTERM, window);
        using var interrupted = CloseOn(PosixSignal.SIGINT, window);
        using var hungUp = CloseOn(PosixSignal.SIGHUP, window);
        Play(world, window, options.Picture);
        while (world.NextTry is { } next)
        {
            world.Dispose();
            window.Show(world = new(next));
            Play(world, window, options.Picture);
        }
    }
    finally
    {
        world?.Dispose();
    }

    if (!world.IsUnsaved)
        return 0;
    Log.Error($"The life could not be saved in {options.DataFolder}; the save before stays.");
    return 4;
}
catch (Exception e)
{
    Log.Exception(e, "the game ended");
    Console.Error.WriteLine($"The game could not go on: {e.Message}\nMore stands in {log.Path}");
    return 1;
}

static void Play(World world, GameWindow window, string? picturePath)
{
    if (picturePath is not null)
    {
        var picture = new FreshPicture(world, picturePath);
        window.Drawn += picture.AfterDrawing;
        world.FrameEnded += picture.AfterFrame;
    }

    world.Renderer.Wallpaper = world.Sprites.Find("ui/wallpaper");
    TovlinBootstrapInstaller.Run(world).Forget("the start of the game");
    window.Run();
}

static PosixSignalRegistration CloseOn(PosixSignal signal, GameWindow window) => PosixSignalRegistration.Create(signal, context =>
{
    context.Cancel = true;
    window.Close();
});
