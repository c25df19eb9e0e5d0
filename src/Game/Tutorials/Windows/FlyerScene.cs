namespace Tovlin.Tutorials.Windows;

/// <summary>A short scene in the street, in which a passer-by reacts to a flyer. It plays once when it is activated.</summary>
public sealed class FlyerScene : Behaviour
{
    public string Sound = "";

    /// <summary>Milliseconds until the sound.</summary>
    public int SoundAfter;

    /// <summary>The movement with which the guest beside the hero reacts.</summary>
    public string GuestMove = "";

    /// <summary>Milliseconds between the sound and that movement.</summary>
    public int GuestAfter;
}
