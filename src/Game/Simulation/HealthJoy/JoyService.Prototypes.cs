namespace Tovlin.Simulation.HealthJoy;

public sealed partial class JoyService
{
    /// <summary>What one should own after so many months; living below it costs joy.</summary>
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
