namespace Tovlin.Ui.Windows;

/// <summary>Builds views from their templates.</summary>
public sealed class TovlinTypedViewFactory : ITypedViewFactory
{
    private readonly LoadingResourceRepository _repository = new();

    /// <summary>
    /// None when there is no such template, or when it can't be built; then a broken view that says why stands in its place until it is
    /// tapped, and the log has the reason, too.
    /// </summary>
    public async Task<TypedView?> Create(ViewType viewType, Placement parent) =>
        Build(viewType, await _repository.LoadPrefab(viewType), parent);

    public void UnloadPrefab(ViewType viewType) => _repository.UnloadPrefab(viewType);

    internal static TypedView? Build(ViewType viewType, ViewTemplate? template, Placement parent)
    {
        parent.Object.Children.FirstOrDefault(child => child.Name == viewType.Name && child.Get<BrokenView>() is not null)?.Destroy();

        // Asked for a name that it doesn't know, the library makes the broken view.
        var built = template?.Create(parent.Object) ?? World.Current.Views.Create(viewType.Name, parent.Object);
        if (built.Get<TypedView>() is { } view)
            return view;
        if (built.Get<BrokenView>() is not null)
            return null;
        Log.Error($"The template of {viewType} has no component that is a view");
        built.Destroy();
        return null;
    }
}
