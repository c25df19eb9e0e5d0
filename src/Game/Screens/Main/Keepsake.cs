using System.Numerics;

namespace Tovlin.Screens.Main;

/// <summary>A thing from the hero's job that stands in his room. It stays until he has a new job.</summary>
public sealed class Keepsake : Component
{
    private const float DropHeight = 420;
    private const float DropTime = 0.5f;
    private const float LeaveTime = 0.2f;

    /// <summary>How many chapters of the career share a stand. Then the hero can afford a better one.</summary>
    private const int ChaptersPerStand = 3;

    public Image Stand = null!;
    public Image Thing = null!;

    private string _shown = "";

    /// <summary>
    /// Shows the thing of a job, which drops into its place. Without a job there is none. Returns whether it replaces another one.
    /// </summary>
    public async Task<bool> Show(WorkPropertyPrototype? work)
    {
        var key = work?.Key ?? "";
        if (key == _shown)
            return false;
        _shown = key;
        var isSecond = Object.ActiveSelf;
        if (isSecond)
            await Thing.Placement.ScaleTo(0, LeaveTime, Ease.InBack).Ended;
        if (!this.Exists() || _shown != key)
            return false;
        Object.SetActive(work is not null);
        if (work is null)
            return false;
        Stand.Sprite = World.Sprites.Find($"stands/{1 + ((int)work.Category - 1) / ChaptersPerStand}");
        Thing.Sprite = World.Sprites.Find(PictureKeys.AddressOf(key));
        var thing = Thing.Placement;
        thing.StopAnimations();
        var place = thing.AnchoredPosition with { Y = 0 };
        thing.LocalScale = Vector3.One;
        thing.AnchoredPosition = place with { Y = DropHeight };
        thing.MoveTo(place, DropTime, Ease.OutBounce);
        return isSecond;
    }
}
