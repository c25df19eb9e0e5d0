using System.Globalization;

// Lets templates and developer pages find the components of the library, too.
[assembly: BuildsOn(typeof(TwUtils))]

namespace Tovlin.App;

/// <summary>Stands in the scene and starts the game. The program calls <see cref="Run(World)"/> to play.</summary>
public sealed class TovlinBootstrapInstaller : Component
{
    /// <summary>Writes failures that nothing catches into the log. Called once in a process.</summary>
    public static void LogUnhandledFailures()
    {
        TaskScheduler.UnobservedTaskException += (_, e) => Log.Exception(e.Exception, "a task that nobody awaits failed");
        AppDomain.CurrentDomain.UnhandledException += TaskException;
    }

    /// <summary>
    /// Builds the scene and starts the game. Ends when the start-up is over; the game then runs by itself. The caller logs a failure.
    /// </summary>
    public static Task Run(World world)
    {
        StartupTrace.BeginRun(Time.UtcNow.ToString("yyyyMMdd_HHmmss_fff", CultureInfo.InvariantCulture));
        StartupTrace.Mark("Bootstrap.Start");
        world.Views.Register(typeof(TovlinBootstrapInstaller).Assembly);

        // A message takes the place of a broken scene. The game must not run unseen behind it.
        return world.Views.CreateScene().Get<BrokenView>() is null && world.Registry.Find<TovlinBootstrapInstaller>() is { } installer
            ? installer.Run()
            : Task.FromException(new InvalidDataException("The scene can't be built"));
    }

    public Task Run() => new ApplicationRoot().Run();

    private static void TaskException(object sender, UnhandledExceptionEventArgs e) =>
        Log.Exception(e.ExceptionObject as Exception ?? new($"{e.ExceptionObject}"), "something outside the game failed");
}
