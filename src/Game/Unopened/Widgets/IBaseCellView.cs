namespace Tovlin.Unopened.Widgets;

/// <summary>Something that a table keeps when it leaves the sight, to show something else in it.</summary>
public interface IReusableView
{
    SceneObject Object { get; }

    Placement Placement { get; }

    /// <summary>Only views of the same identifier stand in for each other.</summary>
    string Identifier { get; set; }
}

public interface IBaseCellView : IReusableView;

/// <summary>The heading of a section.</summary>
public interface IBaseSectionView : IReusableView;

/// <summary>For delegates that keep their templates in a list.</summary>
public sealed record RowPrefab(string Identifier, IBaseCellView CellView);

public sealed record SectionPrefab(string Identifier, IBaseSectionView SectionView);
