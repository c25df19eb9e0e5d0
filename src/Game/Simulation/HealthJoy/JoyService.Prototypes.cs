namespace Tovlin.Simulation.HealthJoy;

public sealed partial class JoyService
{
    /// <summary>What the hero should own after so many months or at this age. With less, he loses joy faster.</summary>
    public sealed class JoyPenaltiesPrototype : IId
    {
        public string ID { get; set; } = "";

        public int Age { get; set; }

        public int Months { get; set; }

        public List<PenaltyPrototype> Penalties { get; set; } = [];
    }

    public sealed class PenaltyPrototype
    {
        public string ID { get; set; } = "";

        public PropertyType Type { get; set; }

        public int Level { get; set; }

        public float Penalty { get; set; }
    }
}
