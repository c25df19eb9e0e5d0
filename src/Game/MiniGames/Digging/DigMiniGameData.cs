using System.Globalization;

namespace Tovlin.MiniGames.Digging;

public enum EDigMiniGameCellState
{
    Closed = 0,
    Opened = 1,
}

/// <summary>A cell of the board; 0,0 is the lower left one.</summary>
public readonly record struct DigCell(int X, int Y)
{
    /// <summary>Reads a cell from a text such as "2,3".</summary>
    public static DigCell Parse(string text) => text.Split(',') is [var x, var y]
        ? new(int.Parse(x, CultureInfo.InvariantCulture), int.Parse(y, CultureInfo.InvariantCulture))
        : throw new FormatException($"\"{text}\" is no cell of a board");
}

/// <summary>A find and the cells that cover it.</summary>
public sealed record CrystalInfo(string Id, string Key, float Rotation, List<DigCell> Cells);

/// <summary>A level in play. It is made from the level's row and isn't saved.</summary>
public sealed record DigMiniGameLevelData(string Id, string Key, DigCell Size, List<CrystalInfo> Crystals, DigLevelPrototype Prototype);

/// <summary>A round of several levels. Its dates are seconds since 1970.</summary>
public sealed class DigMiniGameCurrentEventData
{
    public string[] LevelIds = [];
    public DigMiniGameCurrentLevel CurrentLevel = new();
    public long StartDate;
    public long EndDate;
}

/// <summary>The level of the round that is being played, and its progress.</summary>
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
