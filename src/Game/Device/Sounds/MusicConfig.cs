namespace Tovlin.Device.Sounds;

/// <summary>Which music is played where.</summary>
public sealed class MusicConfig
{
    public List<TrackData> MainWindow = [];

    /// <summary>Only the first one is played.</summary>
    public List<TrackData> MoneyGun = [];
}

public sealed class TrackData
{
    /// <summary>The name of the piece.</summary>
    public string Path = "";
    public float Volume = 1;
}

public static class MusicContainer
{
    public sealed class Static
    {
        public MusicConfig? Config;
    }
}
