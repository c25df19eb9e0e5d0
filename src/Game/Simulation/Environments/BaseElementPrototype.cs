namespace Tovlin.Simulation.Environments;

/// <summary>The root of everything that can be bought in a life. <see cref="Title"/> and <see cref="Description"/> are text keys.</summary>
public abstract class BaseElementPrototype : IId
{
    public virtual PropertyType Type { get; set; }

    public virtual string ID { get; set; } = "";

    /// <summary>Picks the picture, and what the hero looks like with it.</summary>
    public string Key { get; set; } = "";

    public string Title { get; set; } = "";

    public string Description { get; set; } = "";

    public float Cost { get; set; }

    /// <summary>The rank among things of its kind; higher is better.</summary>
    public int Level { get; set; }
}

/// <summary>What jobs, courses and belongings have in common.</summary>
public abstract class EduEnvWorkPrototype : BaseElementPrototype;
