using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Headless;

/// <summary>Thrown when a player could not have done what was asked for; the text says why.</summary>
public sealed class UnreachableException(string message) : Exception(message);

/// <summary>Plays a hand-stepped world as a player does: through the pointer and the keys, while time passes.</summary>
public static class Hand
{
    /// <summary>
    /// Presses and releases in the middle of an object, given by its name or a path like <c>"BankView/CloseButton"</c>.
    /// Waits for a moment when it isn't there yet or something lies over it.
    /// </summary>
    public static void Tap(this World world, string path, double patience = 2) => throw new NotImplementedException();

    public static void Tap(this World world, SceneObject target, double patience = 2) => throw new NotImplementedException();

    /// <summary>Presses, moves and releases within that time, in canvas points.</summary>
    public static void Drag(this World world, Vector2 from, Vector2 to, double seconds = 0.3) => throw new NotImplementedException();

    /// <summary>Lets time pass until the condition holds.</summary>
    public static void WaitFor(this World world, Func<bool> condition, double seconds = 10, string what = "") => throw new NotImplementedException();

    /// <summary>Types a text, as with a keyboard.</summary>
    public static void Type(this World world, string text) => throw new NotImplementedException();
}
