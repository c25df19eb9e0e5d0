using System.Globalization;

namespace Tovlin.App;

/// <summary>What the program calls to play: hands the game to the engine and starts it.</summary>
public static class TovlinBootstrapInstaller
{
    /// <summary>Once in a process: what fails where nobody looks comes into the log.</summary>
    public static void LogUnhandledFailures()
    {
        TaskScheduler.UnobservedTaskException += (_, e) => Log.Exception(e.Exception, "a task that nobody awaits failed");
        AppDomain.CurrentDomain.UnhandledException += TaskException;
    }

    /// <summary>Ends when the start-up is over; the game then runs by itself. The caller logs what it fails with.</summary>
    public static Task Run(World world)
    {
        StartupTrace.BeginRun(Time.UtcNow.ToString("yyyyMMdd_HHmmss_fff", CultureInfo.InvariantCulture));
        StartupTrace.Mark("Bootstrap.Start");
        world.Views.Register(typeof(TovlinBootstrapInstaller).Assembly);
        world.Preferences.BeginTrial();

        // No life may run on unseen behind the message that stands in for the scene.
        if (world.Views.CreateScene().Get<BrokenView>() is not null)
            return Task.FromException(new InvalidDataException("The scene can't be built"));
        return new ApplicationRoot().Run();
    }

    private static void TaskException(object sender, UnhandledExceptionEventArgs e) =>
        Log.Exception(e.ExceptionObject as Exception ?? new($"{e.ExceptionObject}"), "something outside the game failed");
}
