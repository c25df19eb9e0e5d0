namespace Tovlin.Simulation.PlayerInfo;

/// <summary>
/// The first value and the maximum of health or joy, and the formulas for its monthly change. They can use {age}, {joy} and {health}.
/// </summary>
public sealed class PersonalPropertyPrototype : BaseElementPrototype
{
    /// <summary>Unused.</summary>
    public float StartValue { get; set; }

    public float MaxValue { get; set; }

    public List<ExpressionPrototype> Expressions { get; set; } = [];
}
