namespace Tovlin.Ui.Windows;

/// <summary>Builds views from their templates.</summary>
public sealed class TovlinTypedViewFactory
{
    /// <summary>
    /// None when there is no such template, or when it can't be built; then a broken view that says why stands in its place until it is
    /// tapped, and the log has the reason, too.
    /// </summary>
    public TypedView? Create(ViewType viewType, Placement parent)
    {
        parent.Object.Children.FirstOrDefault(child => child.Name == viewType.Name && child.Get<BrokenView>() is not null)?.Destroy();
        var built = World.Current.Views.Create(viewType.Name, parent.Object);
        if (built.Get<TypedView>() is { } view)
            return view;
        if (built.Get<BrokenView>() is not null)
            return null;
        Log.Error($"The template of {viewType} has no component that is a view");
        built.Destroy();
        return null;
    }
}
