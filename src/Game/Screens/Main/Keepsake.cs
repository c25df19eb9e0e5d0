using System.Numerics;

namespace Tovlin.Screens.Main;

/// <summary>A thing from his job, which he has brought home. It stays until there is a new job.</summary>
public sealed class Keepsake : Component
{
    private const float DropHeight = 420;
    private const float DropTime = 0.5f;
    private const float LeaveTime = 0.2f;

    /// <summary>After so many chapters he can afford a better place for it.</summary>
    private const int ChaptersOfStand = 3;

    public Image Stand = null!;
    public Image Thing = null!;

    private string _shown = "";

    /// <summary>The new one drops into its place; without a job there is none. Returns whether there was another one before.</summary>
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
        Stand.Sprite = World.Sprites.Find($"stands/{1 + ((int)work.Category - 1) / ChaptersOfStand}");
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
