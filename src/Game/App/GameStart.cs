namespace Tovlin.App;

/// <summary>What the program calls to play: hands the game to the engine and starts it.</summary>
public static class GameStart
{
    /// <summary>Ends when the start-up is over; the game then runs by itself.</summary>
    public static Task Run(World world)
    {
        world.Views.Register(typeof(GameStart).Assembly);
        world.Preferences.BeginTrial();

        // No life may run on unseen behind the message that stands in for the scene.
        if (world.Views.CreateScene().Get<BrokenView>() is not null)
            return Task.FromException(new InvalidDataException("The scene can't be built"));
        return new ApplicationRoot().Run();
    }
}
