using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Core.Views;

/// <summary>The templates that are available for the whole game and never unloaded.</summary>
public sealed class ViewsScriptableObject
{
    /// <summary>The names of the view types to which the templates belong.</summary>
    public List<string?> Prefabs = [];

    public bool TryGet(ViewType viewType, [NotNullWhen(true)] out ViewTemplate? view) =>
        (view = Prefabs.Contains(viewType.Name) ? World.Current.Views.Find(viewType.Name) : null) is not null;
}
