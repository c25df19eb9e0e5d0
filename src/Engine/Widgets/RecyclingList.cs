using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// A long list that has cells only for the rows in sight. Rows may differ in length and look; cells that leave are used again.
/// </summary>
public sealed class RecyclingList : Behaviour
{
    /// <summary>Setting it shows the new rows from the start.</summary>
    public IListSource? Source { get; set; }

    public Insets Padding { get; set; }

    public float Gap { get; set; }

    public bool IsHorizontal { get; set; }

    /// <summary>Called with each cell that stops showing its row.</summary>
    public Action<IListCell>? CellWillRecycle { get; set; }

    /// <summary>Where the list stands: 0 is the start, 1 the end.</summary>
    public float NormalizedPosition { get; set; }

    /// <summary>Canvas units between the start of the list and the start of the visible area.</summary>
    public float ScrollPosition { get; set; }

    /// <summary>Cells that show a row, from the first to the last. The array is the caller's own.</summary>
    public IListCell[] ActiveCells => [];

    /// <summary>Asks for all rows anew and shows them from a place between 0 (start) and 1 (end).</summary>
    public void Reload(float normalizedPosition = 0)
    {
    }

    /// <summary>Asks for all rows anew; the row at the start of the visible area stays where it is.</summary>
    public void ReloadInPlace()
    {
    }

    /// <summary>Asks each cell in sight to show its row again.</summary>
    public void RefreshActiveCells()
    {
    }

    /// <summary>Takes all cells away; they come back with the next reload.</summary>
    public void RecycleAll()
    {
    }

    /// <summary>A spare cell made from this template, or a new copy of it.</summary>
    public T TakeCell<T>(T template)
        where T : class, IListCell => template;

    /// <summary>
    /// Scrolls so that a point of a row lies at a point of the visible area, as near as the ends of the list allow.
    /// Both points are fractions: 0 is the start, 1 the end.
    /// </summary>
    public void JumpTo(int dataIndex, float scrollerOffset = 0, float cellOffset = 0)
    {
    }
}
