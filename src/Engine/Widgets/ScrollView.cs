using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>Shows a part of something larger, which the player drags, flicks or turns the wheel over.</summary>
public sealed class ScrollView : Behaviour
{
    /// <summary>Tells <see cref="Position"/> whenever the content has moved or changed its size.</summary>
    public event Action<Vector2>? ValueChanged;

    public SceneObject? Content { get; set; }

    /// <summary>The part through which the content is seen; this object itself when nothing else is set.</summary>
    public SceneObject Viewport
    {
        get => field ?? Object;
        set;
    } = null!;

    public bool Horizontal { get; set; } = true;

    public bool Vertical { get; set; } = true;

    /// <summary>About how many seconds the content takes to come back from beyond its end; 0 stops it at the end.</summary>
    public float Elasticity { get; set; } = 0.1f;

    public bool HasInertia { get; set; } = true;

    /// <summary>The part of its speed that a gliding content keeps for each second.</summary>
    public float Deceleration { get; set; } = 0.135f;

    /// <summary>How far one notch of the wheel goes, as a multiple of the usual way.</summary>
    public float Sensitivity { get; set; } = 1;

    /// <summary>How far the content goes for each unit of the pointer's way.</summary>
    public float DragFactor { get; set; } = 1;

    /// <summary>How quickly the speed kept for the glide follows the drag.</summary>
    public float FollowRate { get; set; } = 10;

    /// <summary>Canvas units a second, y up.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragged { get; private set; }

    /// <summary>What is seen of the content: x from 0 (left end) to 1, y from 0 (bottom end) to 1 (top).</summary>
    public Vector2 Position { get; set; }

    public float HorizontalPosition { get; set; }

    public float VerticalPosition { get; set; } = 1;

    public void StopMovement()
    {
        Velocity = Vector2.Zero;
        IsDragged = false;
        ValueChanged?.Invoke(Position);
    }
}
