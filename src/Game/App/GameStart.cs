namespace Tovlin.App;

/// <summary>What the program calls to play: hands the game to the engine and starts it.</summary>
public static class GameStart
{
    /// <summary>Ends when the start-up is over; the game then runs by itself.</summary>
    public static Task Run(World world)
    {
        world.Views.Register(typeof(GameStart).Assembly);
        world.Views.CreateScene();
        return new ApplicationRoot().Run();
    }
}
