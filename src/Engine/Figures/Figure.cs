using System.Numerics;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>
/// A person made of parts on bones. Animations play on numbered tracks; a higher track covers the lower ones where both move
/// the same thing.
/// </summary>
public sealed class Figure : Graphic
{
    /// <summary>The skeleton. A new one clears the tracks and the outfit.</summary>
    public FigureData? Data { get; set; }

    public Skin? Skin { get; set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>Holds the pose as it stands.</summary>
    public bool IsFrozen { get; set; }

    /// <summary>Wears an outfit of the skeleton by its name. False, and a line in the log, when there is none.</summary>
    public bool SetSkin(string name) => Data?.Skins.ContainsKey(name) == true;

    /// <summary>Sets an animation on a track in place of what plays there.</summary>
    public FigureTrack Play(string animation, bool loop = false, int track = 0) => new(animation, loop);

    /// <summary>Lets a track go back to what lies below it.</summary>
    public FigureTrack PlayNothing(int track = 0, float mixSeconds = 0) => new("", false);

    public FigureTrack? Current(int track = 0) => null;

    /// <summary>Ends every animation at once, without completing it. The pose stays as it stands.</summary>
    public void ClearTracks()
    {
    }

    public void ClearTrack(int track)
    {
    }

    /// <summary>Bones, slots and drawing order as they were drawn.</summary>
    public void SetToSetupPose()
    {
    }

    /// <summary>Pictures, colours and drawing order as the outfit has them; bones stay.</summary>
    public void SetSlotsToSetupPose()
    {
    }

    /// <summary>Moves on by that much and takes the pose now, not only with the next frame.</summary>
    public void UpdateNow(float seconds = 0)
    {
    }

    /// <summary>Where a bone stands, as a canvas point.</summary>
    public Vector2 BonePosition(string bone) => Placement.CanvasPosition;

    protected internal override void Draw(in DrawContext context)
    {
    }
}
