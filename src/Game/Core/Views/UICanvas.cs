namespace Tovlin.Core.Views;

/// <summary>A layer of the scene that exists once: a second one of its kind destroys itself.</summary>
public abstract class UICanvas : Behaviour
{
    /// <summary>The place for the views.</summary>
    public Placement Content => Placement;

    protected static T? Kept<T>()
        where T : UICanvas => (T?)World.Current.Slot<Canvases>().GetValueOrDefault(typeof(T)).OrNull();

    protected override void OnWake()
    {
        var kept = World.Slot<Canvases>();
        if (kept.GetValueOrDefault(GetType()).Exists())
            Object.Destroy();
        else
            kept[GetType()] = this;
    }

    private sealed class Canvases : Dictionary<Type, UICanvas>;
}

public sealed class WindowCanvas : UICanvas
{
    public static WindowCanvas? Instance => Kept<WindowCanvas>();

    public Camera Camera => field ??= Camera.Main;

    /// <summary>The part of the world that the screen shows, in world units.</summary>
    public Rect CameraRect => Camera.View;
}

public sealed class TutorialCanvas : UICanvas;
