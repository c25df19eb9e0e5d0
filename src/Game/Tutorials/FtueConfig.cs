namespace Tovlin.Tutorials;

/// <summary>The contents of <c>assets/config/FtueConfig.json</c>. At present none of these settings has an effect.</summary>
public sealed class FtueConfig
{
    public bool Skip;
    public bool SkipIntro;
    public bool SkipZth;
}

/// <summary>The hero's money in the first scene. It is only shown and never becomes the player's.</summary>
public sealed class FtueMoney
{
    public float Money;
}
