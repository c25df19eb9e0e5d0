namespace Tovlin.Simulation.Banking;

public sealed class BankDepositPrototype : IId
{
    public string ID { get; set; } = "";

    public string Title { get; set; } = "";

    /// <summary>How long it runs.</summary>
    public int SecondsInterval { get; set; } = 24000;

    public int Cooldown { get; set; }

    /// <summary>Deposits a day; 0 for as many as one likes.</summary>
    public int Tries { get; set; }

    /// <summary>Interest in percent.</summary>
    public int Rate { get; set; }

    /// <summary>Interest in percent while it rests and is offered for an advert.</summary>
    public int PremiumRate { get; set; }

    public string Key { get; set; } = "";
}
