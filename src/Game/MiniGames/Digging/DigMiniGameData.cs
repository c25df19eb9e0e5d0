using System.Globalization;

namespace Tovlin.MiniGames.Digging;

public enum EDigMiniGameCellState
{
    Closed = 0,
    Opened = 1,
}

/// <summary>A place on the board, counted from the lower left.</summary>
public readonly record struct DigCell(int X, int Y)
{
    /// <summary>Reads "2,3".</summary>
    public static DigCell Parse(string text) => text.Split(',') is [var x, var y]
        ? new(int.Parse(x, CultureInfo.InvariantCulture), int.Parse(y, CultureInfo.InvariantCulture))
        : throw new FormatException($"\"{text}\" is no cell of a board");
}

/// <summary>A find, and the cells that lie above it.</summary>
public sealed record CrystalInfo(string Id, string Key, float Rotation, List<DigCell> Cells);

/// <summary>A level as it is played. Made from its row, and never saved.</summary>
public sealed record DigMiniGameLevelData(string Id, string Key, DigCell Size, List<CrystalInfo> Crystals, DigLevelPrototype Prototype);

/// <summary>A run of levels. Dates are seconds since 1970.</summary>
public sealed class DigMiniGameCurrentEventData
{
    public string[] LevelIds = [];
    public DigMiniGameCurrentLevel CurrentLevel = new();
    public long StartDate;
    public long EndDate;
}

/// <summary>How far a level has been dug.</summary>
public sealed class DigMiniGameCurrentLevel
{
    public string Id = "";
    public int Index;

    /// <summary>An <see cref="EDigMiniGameCellState"/> for each [x, y].</summary>
    public int[,] Cells = new int[0, 0];
    public List<string> CollectedKeys = [];

    public bool IsClosed(DigCell cell) => Cells[cell.X, cell.Y] == (int)EDigMiniGameCellState.Closed;

    public void Open(DigCell cell) => Cells[cell.X, cell.Y] = (int)EDigMiniGameCellState.Opened;
}
