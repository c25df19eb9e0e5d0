namespace Tovlin.Tutorials;

/// <summary><c>assets/config/FtueConfig.json</c>. It is handed to the chapters, which play the same whatever it says.</summary>
public sealed class FtueConfig
{
    public bool Skip;
    public bool SkipIntro;
    public bool SkipZth;
}

/// <summary>The fortune of the first scene. It is a number on a bar and never reaches the wallet.</summary>
public sealed class FtueMoney
{
    public float Money;
}
