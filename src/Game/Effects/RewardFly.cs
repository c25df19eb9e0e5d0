using System.Numerics;

namespace Tovlin.Effects;

/// <summary>A small picture that first springs aside and then flies to a target.</summary>
public sealed class RewardFly : Component
{
    public Image Image = null!;

    /// <summary>An object below the picture, set by the template. It moves along with the picture.</summary>
    public Placement? Child;

    /// <summary>The target of a flight whose caller gives no position.</summary>
    public Placement? Target { get; set; }

    public RewardFlyConfig Config
    {
        get => field ??= GetInParents<RewardFlyConfig>() ?? Object.Add<RewardFlyConfig>();
        set;
    }

    /// <summary>
    /// Lets the picture fly from the centre of its parent. A flight that still runs is stopped, and its callback doesn't run.
    /// </summary>
    /// <param name="targetPosition">World position. If it is null, the picture flies to <see cref="Target"/>.</param>
    /// <param name="onComplete">Runs when the picture has arrived.</param>
    /// <returns>A task that ends with the flight, also if the flight was stopped.</returns>
    public Task FlyTo(Vector3? targetPosition, Action? onComplete)
    {
        var target = targetPosition ?? Target?.Position ?? Placement.Position;
        Placement.StopAnimations();
        var origin = Placement.Position;
        var aside = new Vector3(origin.X + Rnd(Config.Radus), origin.Y + Rnd(Config.Radus), 0);
        (Placement.LocalPosition, Placement.LocalScale) = (Vector3.Zero, Vector3.Zero);
        Object.SetActive(true);

        Placement.ScaleTo(1, Config.AppearTime).Eased(Config.Scale);
        Placement.MoveWorldTo(aside, Config.AppearTime).Eased(Config.Move);
        var start = Config.AppearTime + Config.FlyTimeOffset;
        Placement.MoveWorldX(target.X, Config.FlyTime).Eased(Config.X).After(start);
        return Placement.MoveWorldY(target.Y, Config.FlyTime).Eased(Config.Y).After(start).OnComplete(() =>
        {
            Object.SetActive(false);
            onComplete?.Invoke();
        }).Ended;
    }

    /// <summary>A random distance in either direction. It is at least a tenth of the value, so that the picture visibly moves.</summary>
    public float Rnd(float value)
    {
        var chance = World.Tweens.Chance;
        var length = chance.Between(0.1f * value, value);
        return chance.Between(0, 1) > 0.5f ? -length : length;
    }
}
