namespace Tarnwick.Codec.Lerps;

/// <summary>
/// The data that a group of linked values shares in a frame, above all the portion: the share of the remaining way that the slowest one
/// allows.
/// </summary>
public sealed partial class LerpData(bool unscaledTime) : IGotName, IGotCount
{
    private int _lerpChangeVersion = -1;
    private float _linkedPortion = 1;
    private int _resets;

    public bool UnscaledTime { get; } = unscaledTime;

    /// <summary>The name of the value that has slowed down the group last.</summary>
    public string? dominantParameter { get; set; } = "None";

    /// <summary>The smallest portion in this frame. Setting a larger value has no effect.</summary>
    public float MinPortion
    {
        get => _linkedPortion;
        set => _linkedPortion = MathF.Min(_linkedPortion, value);
    }

    /// <summary>Whether all values reach their targets in this frame.</summary>
    public bool Done => LerpUtils.Approximately(_linkedPortion, 1);

    public string? NameForInspector
    {
        get => dominantParameter;
        set => dominantParameter = value;
    }

    /// <summary>Begins a new frame.</summary>
    public void Reset()
    {
        _linkedPortion = 1;
        _resets++;
    }

    public float Portion(bool skipLerp = false) => skipLerp ? 1 : _linkedPortion;

    public void AddPortion(float value, ILinkedLerping lerp)
    {
        if (value < _linkedPortion)
            (dominantParameter, _linkedPortion) = (tavi.GetNameForInspector(lerp), value);
    }

    public void OnValueLerped() => _lerpChangeVersion++;

    public ChangesToken StartChangeTrack() => new(this);

    public int GetCount() => _resets;

    /// <summary>Tells whether any value has moved since this token was created.</summary>
    public sealed class ChangesToken(LerpData data)
    {
        private readonly int _originalVersion = data._lerpChangeVersion;

        public bool Changed => data._lerpChangeVersion != _originalVersion;

        public static implicit operator bool(ChangesToken token) => token.Changed;
    }
}
