namespace Tovlin.Simulation.Banking;

public sealed class BankDepositPrototype : IId
{
    public string ID { get; set; } = "";

    public string Title { get; set; } = "";

    /// <summary>How many seconds the deposit runs.</summary>
    public int SecondsInterval { get; set; } = 24000;

    /// <summary>Unused. A cooldown always ends at midnight.</summary>
    public int Cooldown { get; set; }

    /// <summary>How many deposits of this kind the player can open a day; 0 for any number.</summary>
    public int Tries { get; set; }

    /// <summary>Interest in percent.</summary>
    public int Rate { get; set; }

    /// <summary>Interest in percent when an advert opens the deposit during its cooldown.</summary>
    public int PremiumRate { get; set; }

    public string Key { get; set; } = "";
}
