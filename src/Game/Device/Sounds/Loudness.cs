namespace Tovlin.Device.Sounds;

/// <summary>How loud the whole game is. It belongs to the machine: no life and no lost save changes it.</summary>
public static class Loudness
{
    private const string Key = "loudness";

    /// <summary>Percent. Silence is a matter of the switches.</summary>
    private static readonly int[] Steps = [100, 75, 50, 25];

    public static int Percent => Steps.Contains(Saved) ? Saved : Steps[0];

    private static int Saved => World.Current.Preferences.GetInt(Key);

    /// <summary>The next softer one, and after the softest the loudest.</summary>
    public static void Change()
    {
        World.Current.Preferences.SetInt(Key, Steps[(Array.IndexOf(Steps, Percent) + 1) % Steps.Length]);
        Apply();
    }

    /// <summary>Half as loud to the ear is far less than half as strong.</summary>
    public static void Apply() => World.Current.Audio.Volume = MathF.Pow(Percent / 100f, 2);
}
