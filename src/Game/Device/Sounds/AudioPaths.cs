namespace Tovlin.Device.Sounds;

/// <summary>Names of clips that any game may have. This game's own are <see cref="TVAudioPaths"/>.</summary>
public static class AudioPaths
{
    public static class MusicGroup
    {
        public const string JazzAmbientClip = "JazzAmbientClip";
        public const string PianoAmbientClip = "PianoAmbientClip";
    }

    public static class UIGroup
    {
        public const string ClickCLip = "ClickClip";
        public const string CancelClip = "CancelClip";
    }
}
