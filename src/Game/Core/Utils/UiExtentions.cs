namespace Tovlin.Core.Utils;

/// <summary>Sets up the controls of views. Controls that don't exist are ignored.</summary>
public static class UiExtentions
{
    /// <summary>Makes this the only action of a click, and removes what code has bound before.</summary>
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
