using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Placing;

/// <summary>Something with a size of its own: a text, a picture, a row of things.</summary>
public interface IMeasured
{
    /// <summary>The size it would like, at most <paramref name="maxWidth"/> wide where it can wrap.</summary>
    Vector2 Measure(float maxWidth);
}

/// <summary>Finds out which rows, columns and grids must be arranged anew, and does it once a frame.</summary>
public sealed class LayoutSystem
{
    /// <summary>The size of this object, of a child or of its content may have changed.</summary>
    public void Invalidate(SceneObject changed)
    {
    }

    /// <summary>Arranges this object and all below it within the frame.</summary>
    public void RebuildNow(SceneObject root)
    {
    }

    internal void Run()
    {
    }
}
