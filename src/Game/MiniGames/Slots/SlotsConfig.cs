namespace Tovlin.MiniGames.Slots;

/// <summary>The symbols of the slot machine, its outcomes and their probabilities.</summary>
public sealed class SlotsConfig
{
    /// <summary>The factors that the player can choose for his bet.</summary>
    public float[] Multipliers = [0.2f, 0.5f, 1, 2, 3, 4, 5];
    public int ColumnsCount = 3;

    /// <summary>The share of a lost bet that is added to the jackpot.</summary>
    public double IncreaseJackpotMultiplier = 0.5;
    public long StartJackpot = 30000;
    public List<SlotData> SlotsData = [];
    public List<SlotsRollChance> Rolls = [];

    /// <summary>The outcomes of spins that the player has got for an advert.</summary>
    public List<SlotsRollChance> AdRolls = [];

    /// <summary>The picture of an outcome, which is that of its first symbol.</summary>
    public Sprite PictureOf(SlotsRollChance roll) =>
        World.Current.Sprites.Get(SlotsData.Find(symbol => symbol.ID == roll.ResultValues.FirstOrDefault())?.Sprite ?? "icons/slots");
}

/// <summary>A symbol of the reels.</summary>
public sealed class SlotData : IWeighted
{
    public string ID = "";

    /// <summary>The address of the symbol's picture.</summary>
    public string Sprite = "";

    /// <summary>The index of the symbol on the strip, from the top.</summary>
    public int SheetIndex;
    public double SlotWeight;

    public double WeightIndex { get; set; }

    double IWeighted.Weight => SlotWeight;
}

/// <summary>A possible outcome of a spin.</summary>
public sealed class SlotsRollChance : IWeighted
{
    public string ID = "";
    public float RollWeight;

    /// <summary>The symbols that the reels show. If empty, the reels show random ones, but never three of a kind.</summary>
    public string[] ResultValues = [];

    /// <summary>The win as a multiple of the bet.</summary>
    public double Multiplier;
    public bool IsJackpot;
    public bool ShowInInfo = true;

    /// <summary>The index of the last effect that plays for the win; all effects before it play, too.</summary>
    public int WinEffect;

    public double WeightIndex { get; set; }

    public bool IsWin => Multiplier > 0 || IsJackpot;

    double IWeighted.Weight => RollWeight;

    public SlotsRollChance Copy() => (SlotsRollChance)MemberwiseClone();
}
