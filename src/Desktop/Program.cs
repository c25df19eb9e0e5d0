/*
 * Runs the game from the command line to the exit code. Once the options, the data folder and the
 * log are settled, it creates a world and a window, and Play holds the thread in window.Run. While
 * the world that ended names a NextTry, a new world takes its place in the same window. The exit
 * code is 1 after an exception, 3 if the folder is in use and 4 if saving failed.
 */
using System.Runtime;
using Tovlin.App;
using Tovlin.Desktop;
using Tovlin.Engine;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Services;
using Tovlin.Engine.Storage;
using Tovlin.Engine.Timing;
using Tovlin.Engine.Windowing;

if (Options.Read(args, out var exitCode) is not { } options)
    return exitCode;

// Another running game may be using the data folder. This is checked before anything is written to it, even the log.
using (var folder = new DataFolder(options.DataFolder))
{
    if (folder.IsHeldElsewhere)
    {
        Notice.ShowError($"This life is being played already: another game uses {options.DataFolder}");
        return 3;
    }
}

// Methods that had to be compiled during the last start are now compiled in the background, before they are needed.
ProfileOptimization.SetProfileRoot(options.DataFolder);
ProfileOptimization.StartProfile("start.cache");

using var log = new LogFile(options.DataFolder);
TovlinBootstrapInstaller.LogUnhandledFailures();

World? world = null;
EndSignals? signals = null;
try
{
    try
    {
        world = new(new() { DataFolder = options.DataFolder, Clock = new SystemDeviceClock(), IsManual = false });
        HeadStart.Begin();
        using var window = new GameWindow(world, new() { Size = options.Size, Drawing = options.Drawing, Icon = "icons/tovlin" });

        world.Links.LaunchLink = options.Link;
        if (options.Notification is { } number && world.Outside.Notifications is LocalNotifications reminders)
            reminders.OpenThrough(number);

        // Created after the window, which its handlers close, and before Play, which doesn't
        // return until window.Run does.
        signals = new(window);
        Play(world, window, options);
        while (world.NextTry is { } next)
        {
            world.Dispose();
            window.Show(world = new(next));
            Play(world, window, options);
        }
    }
    finally
    {
        // The world goes first, because disposing the signals releases a waiting handler, and
        // Windows may then end the program at once.
        world?.Dispose();
        signals?.Dispose();
    }

    // Asked only after the disposal above, and of the last world, since the loop reassigns the
    // variable.
    if (!world.IsUnsaved)
        return 0;
    Log.Error($"The life could not be saved in {options.DataFolder}; the save before stays.");
    return 4;
}
catch (Exception e)
{
    Log.Exception(e, "the game ended");
    Notice.ShowError($"The game could not go on: {e.Message}\nMore stands in {log.Path}");
    return 1;
}

static void Play(World world, GameWindow window, Options options)
{
    world.Device.IsDevelopment = options.IsDevelop;
    if (options.Picture is { } picturePath)
    {
        var picture = new FreshPicture(world, picturePath);
        window.Drawn += picture.AfterDrawing;
        world.FrameEnded += picture.AfterFrame;
    }

    world.Renderer.Wallpaper = world.Sprites.Find("ui/wallpaper");
    TovlinBootstrapInstaller.Run(world).Forget("the start of the game");
    window.Run();
}
