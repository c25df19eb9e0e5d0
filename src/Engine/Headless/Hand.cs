using System.Numerics;
using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Headless;

/// <summary>
/// Operates a manually stepped world as a player does: through pointer and keys, while time passes. Throws an exception with the reason if
/// a player couldn't do the same.
/// </summary>
public static class Hand
{
    /// <summary>
    /// Taps the middle of an object, given by its name or by names along its path: <c>"BankView/CloseButton"</c>. Waits up to
    /// <paramref name="patience"/> seconds if the object isn't there yet or is covered.
    /// </summary>
    public static void Tap(this World world, string path, double patience = 2) =>
        world.TapFirst(() => Reach.Named(world, path), $"there is no \"{path}\" in the scene", patience);

    public static void Tap(this World world, SceneObject target, double patience = 2) =>
        world.TapFirst(() => target.Exists() ? [target] : [], $"{target.Name} is gone", patience);

    /// <summary>Whether a player could tap this object now: it is on the screen, enabled, and nothing covers its middle.</summary>
    public static bool CanTap(this World world, SceneObject target)
    {
        world.Layout.Run();
        return target.Exists() && Reach.WhyNot(target) is null;
    }

    /// <summary>Presses and releases at a canvas point, whatever is there.</summary>
    public static void TapAt(this World world, Vector2 point)
    {
        world.Input.ReportMove(point);
        world.Input.ReportDown(point);
        world.Step();
        world.Input.ReportUp(point);
        world.Step();
    }

    /// <summary>Presses at one canvas point and releases at another, moving evenly between.</summary>
    public static void Drag(this World world, Vector2 from, Vector2 to, double seconds = 0.3, double frame = 1.0 / 24)
    {
        world.Input.ReportDown(from);
        world.Step(frame);
        var moves = Math.Max(1, (int)Math.Round(seconds / frame));
        for (var i = 1; i <= moves; i++)
        {
            world.Input.ReportMove(Vector2.Lerp(from, to, (float)i / moves));
            world.Step(frame);
        }

        world.Input.ReportUp(to);
        world.Step(frame);
    }

    /// <summary>Drags from the middle of a named object, by <paramref name="way"/> in canvas units.</summary>
    public static void DragFrom(this World world, string path, Vector2 way, double seconds = 0.3)
    {
        var target = Reach.Named(world, path).FirstOrDefault(o => o.IsActive)
            ?? throw new InvalidOperationException($"Can't drag: there is no \"{path}\" on the screen.");
        var from = Reach.MiddleOf(target);
        world.Drag(from, from + way, seconds);
    }

    /// <summary>Types a text at the caret; a line break presses the return key.</summary>
    public static void Type(this World world, string text)
    {
        if (world.Input.TextTarget is null)
            throw new InvalidOperationException($"Can't type \"{text}\": no text field has the caret.");
        foreach (var line in text.Split('\n').Select((value, index) => (value, index)))
        {
            if (line.index > 0)
                world.Strike(Key.Return);
            if (line.value.Length > 0)
                world.Input.ReportText(line.value);
        }

        world.Step();
    }

    /// <summary>Presses and releases a key.</summary>
    public static void Strike(this World world, Key key)
    {
        world.Input.ReportKey(key, true);
        world.Step();
        world.Input.ReportKey(key, false);
        world.Step();
    }

    /// <summary>Steps the world until the condition holds.</summary>
    /// <param name="world">The world.</param>
    /// <param name="condition">Checked before each frame.</param>
    /// <param name="seconds">The most game time to wait; then an exception is thrown.</param>
    /// <param name="what">A description of the condition for the error message.</param>
    public static void WaitFor(this World world, Func<bool> condition, double seconds = 10, string what = "what was waited for")
    {
        if (!world.PassUntil(condition, seconds))
            throw new TimeoutException($"In {seconds:0.##} seconds, {what} didn't happen.");
    }

    private static void TapFirst(this World world, Func<IEnumerable<SceneObject>> find, string missing, double patience)
    {
        SceneObject? found = null;
        var reason = missing;
        if (!world.PassUntil(IsReady, patience))
            throw new InvalidOperationException($"Can't tap: {reason}.");
        world.TapAt(Reach.MiddleOf(found!));

        bool IsReady()
        {
            world.Layout.Run();
            reason = missing;
            foreach (var candidate in find())
            {
                if (Reach.WhyNot(candidate) is not { } why)
                {
                    found = candidate;
                    return true;
                }

                reason = why;
            }

            return false;
        }
    }

    private static bool PassUntil(this World world, Func<bool> condition, double seconds)
    {
        const double Frame = 1.0 / 24;
        for (var left = seconds; !condition(); left -= Frame)
        {
            if (left <= 0)
                return false;
            world.Step(Frame);
        }

        return true;
    }
}
