namespace Tovlin.Core.Views;

/// <summary>Where views come from that the scene doesn't have.</summary>
public interface ITypedViewFactory
{
    /// <summary>None when it can't be made; the log says why.</summary>
    Task<TypedView?> Create(ViewType viewType, Placement parent);

    /// <summary>Lets go of the template.</summary>
    void UnloadPrefab(ViewType viewType);
}
