using System.Numerics;
using R3;

namespace Tovlin.MiniGames.Digging;

/// <summary>The board of the digging game: the finds, and a cover over each closed cell.</summary>
public sealed class DigGameBoardView : ReactiveBehavior
{
    public DigCrystalView CrystalPrefab = null!;
    public DigCellView CellPrefab = null!;
    public float CellSize = 150;
    public UiTapArea TapArea = null!;

    private readonly List<DigCrystalView> _crystals = [];
    private readonly Dictionary<DigCell, DigCellView> _cells = [];

    [Wired]
    private List<CrystalSprite> _crystalSprites = [];

    public Placement RectTransform => Placement;

    public LayoutItem LayoutElement => Object.GetOrAdd<LayoutItem>();

    public Subject<DigCell> OnCellClicked { get; } = new();

    /// <summary>Builds the board of a level. Returns whether all its finds are collected.</summary>
    public bool Setup(DigMiniGameLevelData data, DigMiniGameCurrentLevel level)
    {
        ClearViews();
        LayoutElement.PreferredWidth = LayoutElement.MinWidth = CellSize * data.Size.X;
        LayoutElement.PreferredHeight = LayoutElement.MinHeight = CellSize * data.Size.Y;
        Object.LayoutChanged();
        var cells = from x in Enumerable.Range(0, data.Size.X) from y in Enumerable.Range(0, data.Size.Y) select new DigCell(x, y);
        foreach (var cell in cells.Where(level.IsClosed))
            AddCover(cell);
        foreach (var crystal in data.Crystals.Where(crystal => !level.CollectedKeys.Contains(crystal.Id)))
            AddCrystal(crystal, level);
        return _crystals.Count == 0;
    }

    public void ClearViews()
    {
        foreach (var view in _cells.Values.Concat<Component>(_crystals))
            view.Object.Destroy();
        _cells.Clear();
        _crystals.Clear();
    }

    /// <summary>
    /// Removes the cover of a cell. Returns whether there was one, the find if this was its last closed cell, and the position of the
    /// cell's lower left corner.
    /// </summary>
    public (bool IsOpened, DigCrystalView? Completed, Vector3 Position) OpenCell(DigCell cell)
    {
        if (!_cells.Remove(cell, out var cover))
            return (false, null, Vector3.Zero);
        var position = cover.RectTransform.Position;
        cover.Object.Destroy();
        var completed = _crystals.Find(crystal => crystal.Cells.Remove(cell) && crystal.Cells.Count == 0);
        if (completed is not null)
            _crystals.Remove(completed);
        return (true, completed, position);
    }

    public void OnTap()
    {
        var place = (RectTransform.FromCanvas(World.Input.Position) - RectTransform.Rect.Min) / CellSize;
        var cell = new DigCell((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        if (_cells.ContainsKey(cell))
            OnCellClicked.OnNext(cell);
    }

    protected override void OnWake()
    {
        Collector.Add(OnCellClicked);
        TapArea.OnDown = OnTap;
    }

    private Rect AreaOf(DigCell cell) => new(CellSize * cell.X, CellSize * cell.Y, CellSize, CellSize);

    private void AddCover(DigCell cell)
    {
        var cover = _cells[cell] = World.Views.Copy(CellPrefab, Object);
        cover.RectTransform.AnchoredPosition = AreaOf(cell).Min;
        cover.RectTransform.SizeDelta = new(CellSize);
        cover.Object.SetActive(true);
    }

    private void AddCrystal(CrystalInfo crystal, DigMiniGameCurrentLevel level)
    {
        var view = World.Views.Copy(CrystalPrefab, Object);
        view.Cells.UnionWith(crystal.Cells.Where(level.IsClosed));
        var area = crystal.Cells.Select(AreaOf).Aggregate((all, next) => all.Union(next));
        view.SetupForCells(_crystalSprites.FindLast(art => art.Id == crystal.Key)?.Sprite ?? World.Sprites.Missing, area, crystal);
        view.Object.SetActive(true);
        _crystals.Add(view);
    }
}

/// <summary>The picture for one kind of find.</summary>
public sealed class CrystalSprite : Component
{
    public string Id = "";
    public Sprite? Sprite;
}

/// <summary>The cover of a closed cell.</summary>
public sealed class DigCellView : Component
{
    public Placement RectTransform => Placement;
}

/// <summary>A find in the ground.</summary>
public sealed class DigCrystalView : Component
{
    /// <summary>The find's cells that are still closed.</summary>
    public readonly HashSet<DigCell> Cells = [];

    public Image CrystalImage = null!;

    /// <summary>The space between the picture and the edge of the find's cells.</summary>
    public float Bounds = 15;

    public CrystalInfo? CrystalInfo { get; private set; }

    public void SetupForCells(Sprite sprite, Rect area, CrystalInfo info)
    {
        (CrystalInfo, CrystalImage.Sprite) = (info, sprite);
        (Placement.AnchoredPosition, Placement.SizeDelta) = (area.Center, area.Size);

        // The pictures are upright; the rotation turns those of lying finds.
        var imageRect = CrystalImage.Placement;
        imageRect.SizeDelta = new(Math.Min(area.Width, area.Height) - 2 * Bounds, Math.Max(area.Width, area.Height) - 2 * Bounds);
        imageRect.LocalRotation = new(0, 0, info.Rotation);
        Object.MoveFirst();
    }
}
