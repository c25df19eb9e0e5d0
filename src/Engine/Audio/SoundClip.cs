namespace Tovlin.Engine.Audio;

/// <summary>A sound that sources play. Its samples are made from its score when they are first needed.</summary>
public sealed class SoundClip
{
    /// <summary>A silent clip of that many seconds; handy for tests.</summary>
    public SoundClip(string name, double length)
    {
        Name = name;
        Length = length;
    }

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public double Length { get; }

    public override string ToString() => Name;
}
