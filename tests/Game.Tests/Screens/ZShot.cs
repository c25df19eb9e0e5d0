/*
 * Fills the main screen with several boosts, low health and low joy, opens the list of boosts and
 * saves it at three window sizes. It compares nothing, so it fails only when a step throws.
 */
using Tovlin.Game.Tests.Support;
using Tovlin.Engine.Headless;
using Tovlin.Simulation.Boosts;
using Tovlin.Simulation.Triggers;
using Tovlin.Simulation.Dates;

namespace Tovlin.Game.Tests.Screens;

public class ZShot
{
    [Fact]
    public void Shot()
    {
        using var game = new WholeGame().UntilReady();
        game.World.Run(2);
        // The names get the prefix "s-", so "small" becomes s-small.png.
        void Save(string n) => game.World.Renderer.ToPng($"/tmp/mainscreen-shots/s-{n}.png");
        var s = game.Context.Services;
        s.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.Context.Services.TimeManagement.MakeTimedAvailable(3700);
        // The boosts are written straight into the data, with ends 300 and 900 seconds from now,
        // so both still run when the pictures are taken.
        game.Context.DynamicData.Modifiers.All[ModifierType.SalaryX2] = [new() { Id = "a", End = Tovlin.Engine.Timing.Time.LocalNow.AddSeconds(300), Value = 2, Type = ModifierType.SalaryX2 }];
        game.Context.DynamicData.Modifiers.All[ModifierType.AutoTap] = [new() { Id = "b", End = Tovlin.Engine.Timing.Time.LocalNow.AddSeconds(900), Value = 2, Type = ModifierType.AutoTap }];
        s.TimeManagement.SetTimeSpeed(TimeState.SpeedUp);
        game.Context.DynamicData.Health.Value.Value = 22;
        game.Context.DynamicData.Joy.Value.Value = 41;
        game.World.Run(2);
        game.World.Tap("TimedModifiersPanel/GridView");
        game.World.Run(1);
        Save("boosts");
        // Half a second after each change of size lets the layout follow before the picture.
        game.World.PixelSize = new(400, 711); game.World.Run(0.5); Save("small");
        game.World.PixelSize = new(1440, 2560); game.World.Run(0.5); Save("large");
    }
}
