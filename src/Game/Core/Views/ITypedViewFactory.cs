namespace Tovlin.Core.Views;

/// <summary>Creates views that aren't in the scene.</summary>
public interface ITypedViewFactory
{
    /// <summary>Creates a view. Returns null if that fails; the log says why.</summary>
    Task<TypedView?> Create(ViewType viewType, Placement parent);

    /// <summary>Releases the template.</summary>
    void UnloadPrefab(ViewType viewType);
}
