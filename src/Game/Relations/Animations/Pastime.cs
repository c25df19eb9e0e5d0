namespace Tovlin.Relations.Animations;

/// <summary>A condition for what the hero and his partner do while nothing else happens.</summary>
public enum Circumstance
{
    /// <summary>The hero is neither sad nor ill nor short of money.</summary>
    Well,
    Glad,
    Sad,
    Ill,

    /// <summary>The hero will soon run out of money.</summary>
    Poor,
    Alone,
    Together,
    Employed,
    Driver,
}

/// <summary>Something small that the hero, his partner or both do while nothing else happens.</summary>
public sealed class Pastime
{
    /// <summary>
    /// The hero's animation. <see cref="HeroHolds"/> is what he holds: a <see cref="PropertyType"/> for his thing of that kind, or the
    /// address of a picture.
    /// </summary>
    public string Hero = "";
    public string HeroHolds = "";

    /// <summary>The animation of the hero's partner, if he has one, and what she holds.</summary>
    public string Partner = "";
    public string PartnerHolds = "";

    /// <summary>The conditions, all of which must be met.</summary>
    public List<Circumstance> When = [];
    public float Weight = 1;
}
