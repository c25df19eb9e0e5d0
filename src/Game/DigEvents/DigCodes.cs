namespace Tovlin.DigEvents;

/// <summary>
/// The numbers that a level is written with. The same number stands for a kind of cell, its picture and the resource in it.
/// </summary>
public static class DigCodes
{
    public const int Empty = 0;
    public const int HardRock = 1;
    public const int Ground = 2;

    /// <summary>The lowest number of a cell that can contain something.</summary>
    public const int FirstFind = 3;
    public const int Knife = 5;
    public const int Bomb = 6;
    public const int Harpoon = 7;
    public const int Pearl = 9;
    public const int Chest = 10;
    public const int HardRockHit = 11;
    public const int ChestHit = 12;
}
