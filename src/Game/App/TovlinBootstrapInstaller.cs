using System.Globalization;

// Templates and developer pages find the components of both.
[assembly: BuildsOn(typeof(TwUtils))]

namespace Tovlin.App;

/// <summary>Stands in the scene and starts the game. The program calls <see cref="Run(World)"/> to play.</summary>
public sealed class TovlinBootstrapInstaller : Component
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

        // No life may run on unseen behind the message that stands in for a broken scene.
        return world.Views.CreateScene().Get<BrokenView>() is null && world.Registry.Find<TovlinBootstrapInstaller>() is { } installer
            ? installer.Run()
            : Task.FromException(new InvalidDataException("The scene can't be built"));
    }

    public Task Run() => new ApplicationRoot().Run();

    private static void TaskException(object sender, UnhandledExceptionEventArgs e) =>
        Log.Exception(e.ExceptionObject as Exception ?? new($"{e.ExceptionObject}"), "something outside the game failed");
}
