namespace Tovlin.Relations.Animations;

/// <summary>How things stand with the hero, for what he does by himself.</summary>
public enum Circumstance
{
    /// <summary>Nothing is wrong.</summary>
    Well,
    Glad,
    Sad,
    Ill,

    /// <summary>His money won't last.</summary>
    Poor,
    Alone,
    Together,
    Employed,
    Driver,
}

/// <summary>Something small that he does by himself, or she does, or both together.</summary>
public sealed class Pastime
{
    /// <summary>His move, and what he has in his hands: a kind of thing of his, or the key of any picture.</summary>
    public string Hero = "";
    public string HeroHolds = "";

    /// <summary>Hers, if she is there.</summary>
    public string Partner = "";
    public string PartnerHolds = "";

    /// <summary>All of this must be true.</summary>
    public List<Circumstance> When = [];
    public float Weight = 1;
}
