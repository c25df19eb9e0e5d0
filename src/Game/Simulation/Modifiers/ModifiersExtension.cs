/*
 * Skips boosts whose End has passed, because ModifierService removes them only when its Update
 * runs.
 */
namespace Tovlin.Simulation.Modifiers;

/// <summary>The combined value of all boosts of one kind, or the default if the player has none.</summary>
public static class ModifiersExtension
{
    public static float Sum(this ModifierContainer.Dynamic modifiers, ModifierType type, float defaultValue)
    {
        // The default only replaces a missing entry and isn't added: boosts of 0.5 and 0.25 give
        // 0.75, whatever the default.
        if (!modifiers.All.TryGetValue(type, out var list))
            return defaultValue;
        var sum = 0f;
        var now = GameClock.Now;
        foreach (var modifier in list)
            sum += modifier.End > now ? modifier.Value : 0;
        return sum;
    }

    public static float Multiply(this ModifierContainer.Dynamic modifiers, ModifierType type, float defaultValue)
    {
        if (!modifiers.All.TryGetValue(type, out var list))
            return defaultValue;
        // Here the default is also the first factor: with 10, boosts of 2 and 3 give 60.
        var product = defaultValue;
        var now = GameClock.Now;
        foreach (var modifier in list)
            product *= modifier.End > now ? modifier.Value : 1;
        return product;
    }
}
