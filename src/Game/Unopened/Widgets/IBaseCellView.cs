namespace Tovlin.Unopened.Widgets;

/// <summary>A view that a table keeps and uses again after it was scrolled out of sight.</summary>
public interface IReusableView
{
    SceneObject Object { get; }

    Placement Placement { get; }

    /// <summary>The kind of view. A view is only used again for the same kind.</summary>
    string Identifier { get; set; }
}

public interface IBaseCellView : IReusableView;

/// <summary>The heading of a section.</summary>
public interface IBaseSectionView : IReusableView;

/// <summary>A template with its identifier, for delegates that keep their templates in a list.</summary>
public sealed record RowPrefab(string Identifier, IBaseCellView CellView);

public sealed record SectionPrefab(string Identifier, IBaseSectionView SectionView);
