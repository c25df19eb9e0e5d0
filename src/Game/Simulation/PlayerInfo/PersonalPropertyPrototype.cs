namespace Tovlin.Simulation.PlayerInfo;

/// <summary>How health or joy begins, how far it goes, and how it changes by {age}, {joy} and {health}.</summary>
public sealed class PersonalPropertyPrototype : BaseElementPrototype
{
    public float StartValue { get; set; }

    public float MaxValue { get; set; }

    public List<ExpressionPrototype> Expressions { get; set; } = [];
}
