namespace Tovlin.Core.Utils;

/// <summary>What views do to their controls at every fill. What is gone is passed over in silence.</summary>
public static class UiExtentions
{
    /// <summary>Makes this the only thing that a click does, whatever the game has bound before.</summary>
    public static void ReBind(this Button? button, Action? action)
    {
        if (!button.Exists())
            return;
        button.ClearClicked();
        button.Clicked += action;
    }

    public static void ReBind(this Slider? slider, Action<float>? action)
    {
        if (!slider.Exists())
            return;
        slider.ClearValueChanged();
        slider.ValueChanged += action;
    }

    public static Placement RectTransform(this Component component) => component.Placement;

    public static Placement RectTransform(this SceneObject target) => target.Placement;

    public static void SetAlpha(this Graphic? graphic, float alpha)
    {
        if (graphic.Exists())
            graphic.Alpha = alpha;
    }

    public static void SetAlpha(this Group? group, float alpha)
    {
        if (group.Exists())
            group.Alpha = alpha;
    }
}
