using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// A long list that has cells only for the visible rows, and reuses them for others. Rows may differ in length and look. The list needs a
/// <see cref="ScrollView"/> on its object and adds one if it is missing. Calls from inside its own callbacks are delayed until late in the
/// same frame.
/// </summary>
public sealed partial class RecyclingList : Behaviour, IArranged
{
    private readonly ListRows rows = new();
    private readonly Queue<Action> delayedCalls = new();
    private IListSource? source;
    private ScrollView? scroll;
    private bool isBusy;

    /// <summary>The source of the rows. Setting it shows the new rows from the start.</summary>
    public IListSource? Source
    {
        get => source;
        set => Load(value);
    }

    public Insets Padding { get; set; }

    /// <summary>The space between two rows.</summary>
    public float Gap { get; set; }

    /// <summary>Whether the list runs from left to right instead of from top to bottom.</summary>
    public bool IsHorizontal
    {
        get => Scroll.Horizontal;
        set => Orient(Scroll, value);
    }

    private ScrollView Scroll => scroll ??= FindScroll();

    private Placement Content => Scroll.Content!.Placement;

    /// <summary>Shows the rows of another source, scrolled to a position from 0 (start) to 1 (end).</summary>
    public void Load(IListSource? newSource, float normalizedPosition = 0)
    {
        source = newSource;
        Reload(normalizedPosition);
    }

    /// <summary>Reads all rows again and scrolls to a position from 0 (start) to 1 (end).</summary>
    public void Reload(float normalizedPosition = 0) => RunOrDelay(() =>
    {
        ReadRows();
        StandAt(Spot.Part(normalizedPosition));
    });

    /// <summary>
    /// Reads all rows again. The row at the start of the visible area stays where it is, even if rows before it have changed their length.
    /// </summary>
    public void ReloadInPlace() => RunOrDelay(() =>
    {
        var top = rows.Count > 0 ? rows.At(ScrollPosition) : 0;
        var into = rows.Count > 0 ? ScrollPosition - rows.StartOf(top) : 0;
        ReadRows();
        StandAt(new(top, 0, top < rows.Count && rows.LengthOf(top) > 0 ? into / rows.LengthOf(top) : 0));
    });

    /// <summary>
    /// Reads all rows again after this one has changed its length. If it has grown, its start stays in place; if it has shrunk, its end
    /// does. So the part under the player's finger doesn't move away.
    /// </summary>
    public void ReloadAround(int dataIndex) => RunOrDelay(() =>
    {
        var (start, length) = (rows.StartOf(dataIndex) - ScrollPosition, rows.LengthOf(dataIndex));
        ReadRows();
        var edge = rows.LengthOf(dataIndex) < length || start + length <= 0 ? 1 : 0;
        StandAt(new(dataIndex, (start + length * edge) / ViewLength, edge));
    });

    /// <summary>Lets each visible cell show its row again.</summary>
    public void RefreshActiveCells()
    {
        foreach (var cell in ActiveCells)
        {
            try
            {
                cell.RefreshCellView();
            }
            catch (Exception e)
            {
                Log.Exception(e, $"refreshing row {cell.DataIndex} of {Object.Name}", cell.Object);
            }
        }
    }

    /// <summary>Removes all cells until the next reload.</summary>
    public void RecycleAll() => RunOrDelay(() =>
    {
        RecycleCells();
        rows.Clear();
    });

    void IArranged.OnArrange()
    {
        if (isBusy)
            return;
        if (spot is { } wanted)
            MoveTo(PositionOf(wanted));
        ShowRowsInSight();
    }

    /// <summary>Requests a layout, which creates the cells: a list that isn't visible has none.</summary>
    protected override void OnEnabled() => Object.LayoutChanged();

    protected internal override void OnLateFrame()
    {
        for (var count = delayedCalls.Count; count > 0; count--)
            RunOrDelay(delayedCalls.Dequeue());
    }

    /// <summary>Does something and then shows the visible rows. If the list is already busy, this happens late in the frame.</summary>
    private void RunOrDelay(Action work)
    {
        if (isBusy)
        {
            delayedCalls.Enqueue(work);
            return;
        }

        // The work needs to know the size of the visible area.
        World.Layout.RebuildNow(Object);
        isBusy = true;
        try
        {
            work();
        }
        finally
        {
            isBusy = false;
        }

        ShowRowsInSight();
    }

    private void ReadRows()
    {
        RecycleCells();
        rows.Clear();
        var (before, after) = IsHorizontal ? (Padding.Left, Padding.Right) : (Padding.Top, Padding.Bottom);
        if (source is { } rowSource)
            rows.Read(rowSource.GetNumberOfCells(this), i => rowSource.GetCellViewSize(this, i), before, Gap, after);
        if (rows.Count > 0 && rows.TotalLength <= before + after)
            Log.Warn($"None of the {rows.Count} rows of {Object.Name} has a length; do their templates have one?", Object);
        Content.SizeDelta = IsHorizontal ? new(rows.TotalLength, 0) : new(0, rows.TotalLength);
    }

    private ScrollView FindScroll()
    {
        var found = Object.Get<ScrollView>();
        var isHorizontal = found is { Horizontal: true };
        found ??= Object.Add<ScrollView>();
        found.Content ??= new SceneObject("Content", found.Viewport);
        found.ValueChanged += _ => OnScrolled();
        Orient(found, isHorizontal);
        return found;
    }

    private static void Orient(ScrollView view, bool isHorizontal)
    {
        (view.Horizontal, view.Vertical) = (isHorizontal, !isHorizontal);
        var place = view.Content!.Placement;
        place.AnchorMin = new(0, isHorizontal ? 0 : 1);
        place.AnchorMax = new(isHorizontal ? 0 : 1, 1);
        place.Pivot = new(0, 1);
        place.SizeDelta = new(0, 0);
        place.AnchoredPosition = new(0, 0);
    }
}
