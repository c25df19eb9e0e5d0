using System.Numerics;

namespace Tovlin.Core.Utils;

/// <content>
/// Switches and places objects of the scene, and finds points between them. Switching an object that doesn't exist does nothing.
/// </content>
public static partial class Extensions
{
    public static void Activate(this SceneObject? target) => target.ToggleActivity(true);

    public static void Deactivate(this SceneObject? target) => target.ToggleActivity(false);

    public static void ToggleActivity(this SceneObject? target, bool isActivate) => target.OrNull()?.SetActive(isActivate);

    public static void Activate(this Component? target) => target.OrNull()?.Object.SetActive(true);

    public static void Deactivate(this Component? target) => target.OrNull()?.Object.SetActive(false);

    public static void Activate(this SceneObject?[] targets) => Array.ForEach(targets, Activate);

    public static void Deactivate(this SceneObject?[] targets) => Array.ForEach(targets, Deactivate);

    public static void SetInteractable(this Button button, bool value) => button.Interactable = value;

    /// <summary>Also sets the value "_Enabled" of the button's face, which is 1 for a disabled button and greys it out.</summary>
    public static void SetInteractableWithShader(this Button button, bool value)
    {
        button.SetInteractable(value);
        button.Face?.Material?.Set(ValueNames.IdOf("_Enabled"), value ? 0f : 1f);
    }

    /// <summary>Replaces everything that the trigger does by these actions.</summary>
    public static void SetPointerListeners(
        this EventTrigger trigger, Action<PointerEvent>? onDown = null, Action<PointerEvent>? onClick = null,
        Action<PointerEvent>? onUp = null)
    {
        trigger.Triggers.Clear();
        Listen(EventTriggerType.PointerDown, onDown);
        Listen(EventTriggerType.PointerClick, onClick);
        Listen(EventTriggerType.PointerUp, onUp);

        void Listen(EventTriggerType type, Action<PointerEvent>? callback)
        {
            if (callback is not null)
                trigger.Triggers.Add(new(type, callback));
        }
    }

    public static void SetUniformScale(this Placement target, float value) => target.LocalScale = new(value, value, 1);

    public static void SetPosition(this Placement target, Vector2 position) => target.AnchoredPosition = position;

    public static void SetPosition(this Placement target, float x, float y) => target.SetPosition(new(x, y));

    public static void SetColor(this Placement target, Color color) => TwEngine.TrySetColor_RGBA(target.Object.Get<Graphic>(), color);

    /// <summary>A scale that is too small to be seen. It isn't zero, because nothing can be measured at that scale.</summary>
    public static Vector3 MinScaleForLayout(this Vector3 scale) => new(0.001f);

    public static Color ChangeAlpha(this Color color, float newAlpha) => color.WithAlpha(newAlpha);

    /// <summary>Puts the object back to the middle of its parent, at full size. Its rotation stays.</summary>
    public static void Reset(this Placement? target)
    {
        if (target is null)
            return;
        target.LocalScale = Vector3.One;
        target.LocalPosition = Vector3.Zero;
    }

    /// <summary>The direction at a right angle to this one, one unit long.</summary>
    public static Vector2 Orthogonal(this Vector2 input) =>
        MathF.Abs(input.Y) < 1e-6f ? Vector2.UnitY : Vector2.Normalize(new(1, -input.X / input.Y));

    /// <summary>The point that bends a flight from one place to another.</summary>
    /// <param name="first">Where the flight begins.</param>
    /// <param name="second">Where the flight ends.</param>
    /// <param name="linearFactor">How far along the way the point lies, as a part of the way.</param>
    /// <param name="orthoFactor">How far beside the way the point lies, as a part of the way.</param>
    /// <param name="side">Negative if the point lies on the other side.</param>
    public static Vector2 ControlPoint(Vector2 first, Vector2 second, float linearFactor, float orthoFactor, int side)
    {
        var way = second - first;
        var across = side < 0 ? -way.Orthogonal() : way.Orthogonal();
        return first + way * linearFactor + across * way.Length() * orthoFactor;
    }
}
