namespace Tovlin.Tutorials.Windows;

/// <summary>What somebody in the street makes of his flyer. It plays once, as soon as it is switched on.</summary>
public sealed class FlyerScene : Behaviour
{
    public string Sound = "";

    /// <summary>Milliseconds until it is heard.</summary>
    public int SoundAfter;

    /// <summary>What a guest beside the hero does about it.</summary>
    public string GuestMove = "";

    /// <summary>Milliseconds from the sound on.</summary>
    public int GuestAfter;
}
