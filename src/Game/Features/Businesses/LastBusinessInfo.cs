namespace Tovlin.Features.Businesses;

public enum BusinessState
{
    Locked = 0,
    ReadyToOpen = 1,
    Opening = 2,
    Active = 3,
}

/// <summary>The newest business of a category, and how far its opening has come.</summary>
public sealed class LastBusinessInfo
{
    public int Category;

    /// <summary>The level of that business; beyond the last row of the category when all its businesses are open.</summary>
    public int Level = 1;
    public BusinessState State;

    /// <summary>When the business opens, on the game's clock.</summary>
    public DateTime OpenTimeEnd;
}
