namespace Tovlin.Simulation.Environments;

/// <summary>
/// The base of all table rows that the hero can buy or get. <see cref="Title"/> and <see cref="Description"/> are text keys.
/// </summary>
public abstract class BaseElementPrototype : IId
{
    public virtual PropertyType Type { get; set; }

    public virtual string ID { get; set; } = "";

    /// <summary>Names the picture, and the hero's looks with the thing.</summary>
    public string Key { get; set; } = "";

    public string Title { get; set; } = "";

    public string Description { get; set; } = "";

    public float Cost { get; set; }

    /// <summary>The rank among things of the same kind; higher is better.</summary>
    public int Level { get; set; }
}

/// <summary>The base of jobs, courses and belongings.</summary>
public abstract class EduEnvWorkPrototype : BaseElementPrototype;
