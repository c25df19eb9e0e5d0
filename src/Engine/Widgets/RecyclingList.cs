using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// A long list that has cells only for the rows in sight. Rows may differ in length and look; cells that leave are used again.
/// It works with the <see cref="ScrollView"/> on its object. What is asked of it inside its own callbacks is done late in the
/// same frame.
/// </summary>
public sealed partial class RecyclingList : Behaviour, IArranged
{
    private readonly ListRows rows = new();
    private readonly Queue<Action> waiting = new();
    private IListSource? source;
    private ScrollView? scroll;
    private bool isBusy;

    /// <summary>Setting it shows the new rows from the start.</summary>
    public IListSource? Source
    {
        get => source;
        set => Load(value);
    }

    public Insets Padding { get; set; }

    /// <summary>Room between two rows.</summary>
    public float Gap { get; set; }

    /// <summary>Runs from left to right instead of from top to bottom, as its scroll view does.</summary>
    public bool IsHorizontal
    {
        get => Scroll.Horizontal;
        set => Orient(Scroll, value);
    }

    private ScrollView Scroll => scroll ??= FindScroll();

    private Placement Content => Scroll.Content!.Placement;

    /// <summary>Shows other rows, from a place between 0 (start) and 1 (end).</summary>
    public void Load(IListSource? newSource, float normalizedPosition = 0)
    {
        source = newSource;
        Reload(normalizedPosition);
    }

    /// <summary>Asks for all rows anew and shows them from a place between 0 (start) and 1 (end).</summary>
    public void Reload(float normalizedPosition = 0) => Do(() =>
    {
        ReadRows();
        StandAt(Spot.Part(normalizedPosition));
    });

    /// <summary>Asks for all rows anew. The row at the start of the visible area stays where it is, whatever grew before it.</summary>
    public void ReloadInPlace() => Do(() =>
    {
        var top = rows.Count > 0 ? rows.At(ScrollPosition) : 0;
        var into = rows.Count > 0 ? ScrollPosition - rows.StartOf(top) : 0;
        ReadRows();
        StandAt(new(top, 0, top < rows.Count && rows.LengthOf(top) > 0 ? into / rows.LengthOf(top) : 0));
    });

    /// <summary>
    /// Asks for all rows anew, because this one has got another length. If it has grown, its start stays where it is, and if it has shrunk,
    /// its end: what a finger rests on doesn't move away below it.
    /// </summary>
    public void ReloadAround(int dataIndex) => Do(() =>
    {
        var (start, length) = (rows.StartOf(dataIndex) - ScrollPosition, rows.LengthOf(dataIndex));
        ReadRows();
        var edge = rows.LengthOf(dataIndex) < length || start + length <= 0 ? 1 : 0;
        StandAt(new(dataIndex, (start + length * edge) / ViewLength, edge));
    });

    /// <summary>Asks each cell in sight to show its row again.</summary>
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

    /// <summary>Takes all cells away; they come back with the next reload.</summary>
    public void RecycleAll() => Do(() =>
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

    /// <summary>A list that can't be seen has no cells yet.</summary>
    protected override void OnEnabled() => Object.LayoutChanged();

    protected internal override void OnLateFrame()
    {
        for (var count = waiting.Count; count > 0; count--)
            Do(waiting.Dequeue());
    }

    /// <summary>
    /// Does something now, or late in the frame when the list is in the middle of something; then shows what is in sight.
    /// </summary>
    private void Do(Action work)
    {
        if (isBusy)
        {
            waiting.Enqueue(work);
            return;
        }

        // Whatever is done needs to know how much of the list can be seen.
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
        if (source is { } asked)
            rows.Read(asked.GetNumberOfCells(this), i => asked.GetCellViewSize(this, i), before, Gap, after);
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
