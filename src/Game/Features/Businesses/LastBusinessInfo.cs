namespace Tovlin.Features.Businesses;

public enum BusinessState
{
    Locked = 0,
    ReadyToOpen = 1,
    Opening = 2,
    Active = 3,
}

/// <summary>How far a category has come: its newest business, and where that stands.</summary>
public sealed class LastBusinessInfo
{
    public int Category;

    /// <summary>One beyond the category when there is nothing left to open in it.</summary>
    public int Level = 1;
    public BusinessState State;

    /// <summary>On the game's clock.</summary>
    public DateTime OpenTimeEnd;
}
