namespace Tovlin.Simulation.Work;

/// <summary>The chapters of the hero's career. The numbers are saved.</summary>
public enum WorkCategory
{
    None = 0,
    GasStation = 1,
    Workshop = 2,
    Journal = 3,
    Advertisement = 4,
    Auditing = 5,
    Consulting = 6,
    Bank = 7,
    Accounting = 8,
    Insurance = 9,
    Government = 10,
    Boss = 11,
    Tutorial = 12,
}
