/*
 * Measures all headings and rows of its delegate once, and gives views only to those in sight.
 * Reload hides the views, forgets what was seen and has UpdateSize compute all positions. The next
 * OnFrame then calls UpdateItems, which turns the scroll position into ranges of sections and
 * rows, and the two pools show or hide views to match. Later frames only do this when the content
 * has moved. Delegate must be set before Reload, and its counts and heights must stay the same
 * until the next one.
 */
using System.Numerics;

namespace Tovlin.Unopened.Widgets;

/// <summary>
/// A long list with sections, which have headings and rows of any height. Only visible rows have a view. The content must be anchored at
/// the top and fill the width; positions are counted downwards from its top.
/// </summary>
public sealed partial class TableSectionsCellsScroller : Behaviour
{
    private static readonly Range NoRange = 0..0;
    private static readonly Vector2 UpperLeft = Vector2.UnitY;

    public Insets Insets;

    /// <summary>The space between two rows of a section.</summary>
    public float Space = 25;

    [NotWired]
    public ITableSectionsCellsScrollerDelegate? Delegate;

    private readonly ReusedViews<IndexPath, IBaseCellView> _rows = new();
    private readonly ReusedViews<int, IBaseSectionView> _sections = new();
    private readonly List<float> _sectionsPosition = [];
    /// <summary>
    /// Has the same order and length as _paths, so a range found in one is valid in the other.
    /// </summary>
    private readonly List<float> _rowsPosition = [];
    private readonly List<IndexPath> _paths = [];
    private readonly Dictionary<IndexPath, (float Top, float Height)> _rowPlaces = [];

    [Wired]
    private ScrollView? _scrollRect;

    private Range _seenSections = NoRange;
    private Range _seenRows = NoRange;
    private Vector2? _updatedPosition;

    private ScrollView Scroll => _scrollRect ??= Object.GetOrAdd<ScrollView>();

    private Placement Content => Scroll.Content?.Placement ?? throw new InvalidOperationException($"{this} has no content");

    private ITableSectionsCellsScrollerDelegate Source => Delegate ?? throw new InvalidOperationException($"{this} has no delegate");

    /// <summary>Loads all data again. The changes are visible from the next frame on.</summary>
    public void Reload()
    {
        // ShowOnly doesn't fill a view that is already live, so all views must go back to their
        // pools to get new data.
        _rows.Keep([]);
        _sections.Keep([]);
        (_seenSections, _seenRows, _updatedPosition) = (NoRange, NoRange, null);
        UpdateSize();
    }

    /// <summary>Fills the visible rows and headings again.</summary>
    public void ReloadVisible()
    {
        foreach (var (path, row) in _rows.Live.OrderBy(live => live.Key))
            Source.FillRow(path, row);
        foreach (var (section, heading) in _sections.Live.OrderBy(live => live.Key))
            Source.FillSection(section, heading);
    }

    /// <summary>Scrolls to a row. For the first row of a section, scrolls to its heading.</summary>
    public void ScrollToIndexPath(IndexPath path)
    {
        // The row itself isn't looked up, so this also works for a section without rows. Other
        // paths that don't exist are ignored.
        if (path.Row == 0 && path.Section >= 0 && path.Section < _sectionsPosition.Count)
            Scroll.ScrollToTop(new Vector2(0, -_sectionsPosition[path.Section]));
        else if (_rowPlaces.TryGetValue(path, out var place))
            Scroll.ScrollToTop(new Vector2(0, -place.Top));
    }

    public IBaseCellView GetRowFromPool(string identifier) => _rows.Take(identifier, () => Source.CreateCell(identifier, Content));

    public IBaseSectionView GetSectionFromPool(string identifier) =>
        _sections.Take(identifier, () => Source.CreateSection(identifier, Content));

    /// <summary>
    /// Only for views that aren't live: Return leaves the entry in Live, so the same view could be
    /// given out for a second row.
    /// </summary>
    public void ReturnToPool(IBaseCellView view) => _rows.Return(view);

    public void ReturnToPool(IBaseSectionView view) => _sections.Return(view);

    protected override void OnFrame()
    {
        // After a reload the stored position is null, which differs from every position, so the
        // items are updated even if the content didn't move.
        if (Delegate is null || Content.AnchoredPosition == _updatedPosition)
            return;
        _updatedPosition = Content.AnchoredPosition;
        UpdateItems();
    }

    private void UpdateSize()
    {
        _sectionsPosition.Clear();
        _rowsPosition.Clear();
        _paths.Clear();
        _rowPlaces.Clear();
        var y = Insets.Top;
        for (var section = 0; section < Source.NumberOfSections(); section++)
        {
            _sectionsPosition.Add(y);
            // With a top inset of 10, a heading of 40, two rows of 100 and a space of 25, the
            // heading is at 10, the rows are at 50 and 175, and the next section starts at 275.
            y = PlaceRows(section, y + Source.SectionHeight(section));
        }

        Content.SizeDelta = new(0, y + Insets.Bottom);
    }

    /// <summary>Sets the positions of the section's rows, and returns the end of the section.</summary>
    private float PlaceRows(int section, float y)
    {
        for (var row = 0; row < Source.NumberOfRows(section); row++)
        {
            var path = new IndexPath(section, row);
            var (top, height) = (row > 0 ? y + Space : y, Source.RowHeight(path));
            _paths.Add(path);
            _rowsPosition.Add(top);
            _rowPlaces[path] = (top, height);
            y = top + height;
        }

        return y;
    }

    private void UpdateItems()
    {
        var (sections, rows) = (InSight(_sectionsPosition), InSight(_rowsPosition));
        var headings = 0;
        if (!sections.Equals(_seenSections))
        {
            _seenSections = sections;
            headings = sections.End.Value - sections.Start.Value;
            _sections.ShowOnly([.. Enumerable.Range(sections.Start.Value, headings)], ShowSection);
        }

        // An empty table gives 0..0, as stored by Reload, and returns here, so paths[0] below
        // isn't read without rows.
        if (rows.Equals(_seenRows))
            return;
        _seenRows = rows;
        var paths = _paths[rows];
        Log.Info($"START: {paths[0]}, END: {paths[^1]}");
        _rows.ShowOnly(paths, ShowRow, headings);
        Log.Info($"END ITERATE: {paths[^1] with { Row = paths[^1].Row + 1 }}");
    }

    private Range InSight(List<float> tops)
    {
        // After scrolling to a row, the position may be slightly above it.
        var upper = Content.AnchoredPosition.Y + 0.01f;
        // The first item is the last one that starts at or above the upper edge, as it may reach
        // into view. With tops 50, 175 and 300, position 100 and a height of 200, the range is
        // 0..3; its end is exclusive.
        return tops.Count == 0 ? NoRange : At(upper)..(At(upper + Scroll.Viewport.Placement.Height) + 1);

        // Above the first top the search gives -1, which becomes 0.
        int At(float y) => Math.Max(SearchHelper.BinaryNearestLower(tops, y, Comparer<float>.Default), 0);
    }

    private IBaseSectionView ShowSection(int section)
    {
        var view = GetSectionFromPool(Source.SectionIdentifier(section));
        // The height is requested again here, while rows use the stored one. It must still match
        // the space that UpdateSize left for the heading.
        Place(view.Placement, _sectionsPosition[section], Source.SectionHeight(section));
        Source.FillSection(section, view);
        return view;
    }

    private IBaseCellView ShowRow(IndexPath path)
    {
        var view = GetRowFromPool(Source.RowIdentifier(path));
        Place(view.Placement, _rowPlaces[path].Top, _rowPlaces[path].Height);
        Source.FillRow(path, view);
        return view;
    }

    private void Place(Placement view, float top, float height)
    {
        // With both anchors at one point, SizeDelta is the full size of the view. The top is
        // negated because y grows upwards.
        view.AnchorMin = view.AnchorMax = view.Pivot = UpperLeft;
        view.SizeDelta = new(Content.Width - Insets.Horizontal, height);
        view.AnchoredPosition = new(Insets.Left, -top);
    }
}
