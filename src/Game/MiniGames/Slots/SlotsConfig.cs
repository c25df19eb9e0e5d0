namespace Tovlin.MiniGames.Slots;

/// <summary>The symbols of the slot machine, what it pays and how often.</summary>
public sealed class SlotsConfig
{
    /// <summary>What the bet can be multiplied with.</summary>
    public float[] Multipliers = [0.2f, 0.5f, 1, 2, 3, 4, 5];
    public int ColumnsCount = 3;

    /// <summary>The share of a lost bet that goes into the jackpot.</summary>
    public double IncreaseJackpotMultiplier = 0.5;
    public long StartJackpot = 30000;
    public List<SlotData> SlotsData = [];
    public List<SlotsRollChance> Rolls = [];

    /// <summary>The outcomes of spins that an advert gave.</summary>
    public List<SlotsRollChance> AdRolls = [];

    /// <summary>The first symbol of an outcome stands for it.</summary>
    public Sprite PictureOf(SlotsRollChance roll) =>
        World.Current.Sprites.Get(SlotsData.Find(symbol => symbol.ID == roll.ResultValues.FirstOrDefault())?.Sprite ?? "icons/slots");
}

/// <summary>A symbol of the reels.</summary>
public sealed class SlotData : IWeighted
{
    public string ID = "";

    /// <summary>The address of its picture.</summary>
    public string Sprite = "";

    /// <summary>Its place on the strip, from the top.</summary>
    public int SheetIndex;
    public double SlotWeight;

    public double WeightIndex { get; set; }

    double IWeighted.Weight => SlotWeight;
}

/// <summary>An outcome of a spin.</summary>
public sealed class SlotsRollChance : IWeighted
{
    public string ID = "";
    public float RollWeight;

    /// <summary>The symbols that the reels show; without any they show no three of a kind.</summary>
    public string[] ResultValues = [];

    /// <summary>What it pays, in bets.</summary>
    public double Multiplier;
    public bool IsJackpot;
    public bool ShowInInfo = true;

    /// <summary>How many effects light up, from 0.</summary>
    public int WinEffect;

    public double WeightIndex { get; set; }

    public bool IsWin => Multiplier > 0 || IsJackpot;

    double IWeighted.Weight => RollWeight;

    public SlotsRollChance Copy() => (SlotsRollChance)MemberwiseClone();
}
