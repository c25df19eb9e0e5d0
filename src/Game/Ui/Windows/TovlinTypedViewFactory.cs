namespace Tovlin.Ui.Windows;

/// <summary>Builds views from their templates.</summary>
public sealed class TovlinTypedViewFactory : ITypedViewFactory
{
    private readonly LoadingResourceRepository _repository = new();

    /// <summary>
    /// Creates a view. Returns null if there is no template or it can't be built. Then a placeholder with the reason is visible until the
    /// player taps it, and the log has the reason, too.
    /// </summary>
    public async Task<TypedView?> Create(ViewType viewType, Placement parent) =>
        Build(viewType, await _repository.LoadPrefab(viewType), parent);

    public void UnloadPrefab(ViewType viewType) => _repository.UnloadPrefab(viewType);

    internal static TypedView? Build(ViewType viewType, ViewTemplate? template, Placement parent)
    {
        parent.Object.Children.FirstOrDefault(child => child.Name == viewType.Name && child.Get<BrokenView>() is not null)?.Destroy();

        // For a name without a template, Create returns the placeholder.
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
